/// <summary>Shows what the player gets for having learnt something. It is his already.</summary>
public sealed class GiftCommand(Reward gift) : TutorialCommand
{
    private const float ShownFor = 1.5f;

    /// <summary>What the server gives at the end of a tutorial.</summary>
    public static IEnumerable<TutorialCommand> In(NetMsg.Response reply) => Ephemeral.DeserializeResponse<Rewards>("rewards", reply).loot?.Select(gift => new GiftCommand(gift)) ?? [];

    public override void Serialize(IStreamSerializer s) { }

    public override async void Execute(Action onComplete)
    {
        await SpecialRewardPopup.RevealAsync(popup => popup.ShowReward(gift, displayTime: ShownFor, smallTextKeyOverride: "GiftForTrying"));
        onComplete();
    }
}
