/// <summary>What the marketing service has been told of the player, the latest last.</summary>
public sealed class MarketingMilestones : ISerializable
{
    private List<Milestone> milestones = [];

    public IReadOnlyList<Milestone> Milestones => milestones;

    public void Serialize(IStreamSerializer s) => s.SerializeList("milestones", ref milestones);

    public sealed class Milestone : ISerializable
    {
        public string name = "";
        public string payload = "";

        public void Serialize(IStreamSerializer s)
        {
            s.SerializeOrEmpty("name", ref name);
            s.SerializeOrEmpty("payload", ref payload);
        }
    }
}
