/// <summary>An opened pack from which the player has yet to choose.</summary>
public sealed class OpenPack : ISerializable
{
    public int id;
    public Reward[]? choices;
    public string? bundle;

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("id", ref id);
        s.SerializeArray("choices", ref choices);
        s.Serialize("bundle", ref bundle);
    }

    /// <summary>The pack as a reward, in which form it is shown again.</summary>
    public Reward MakeRewardWrapper() => new() { type = Reward.Type.pack, quantity = 1, instance = new() { id = id } };

    public sealed class Choice : ISerializable
    {
        public string? name;
        public ImageRef? icon;
        public ImageRef? fullBody;

        public void Serialize(IStreamSerializer s)
        {
            s.Serialize("name", ref name);
            s.Serialize("icon", ref icon);
            s.Serialize("full_body", ref fullBody);
        }
    }
}
