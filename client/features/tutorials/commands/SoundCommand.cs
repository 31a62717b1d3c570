/// <summary>Plays music, or has somebody speak.</summary>
[TutorialCommandType("sound")]
public sealed class SoundCommand : TutorialCommand
{
    private string? bundle;
    private UISoundMgr.ExclusiveChannel channel;

    public override void Serialize(IStreamSerializer s)
    {
        s.Serialize("bundle", ref bundle);
        s.SerializeEnum("channel", ref channel);
    }

    public override void Execute(Action onComplete)
    {
        // Without a bundle nothing is played. The command completes without waiting for the sound
        // to end, so music or speech can run on into the commands that follow.
        if (!string.IsNullOrEmpty(bundle)) UISoundMgr.PlayExclusive(bundle, channel);
        onComplete();
    }
}
