/// <summary>Somebody says something, and the player goes on.</summary>
[TutorialCommandType("modal")]
public class ModalTooltipCommand : TutorialCommand
{
    private string? text;
    private ImageRef? image;
    private string? character_name;
    private string? vo_bundle;

    public override string Info => $"{base.Info} character={character_name}";

    public override void Serialize(IStreamSerializer s)
    {
        s.Serialize("text", ref text);
        s.Serialize("image", ref image);
        s.Serialize("character_name", ref character_name);
        s.Serialize("vo_bundle", ref vo_bundle);
    }

    public sealed override void Execute(Action onComplete)
    {
        // Claims the overlay before the tooltip is shown. Execute is sealed, so subclasses keep
        // this order and change only what Build returns.
        TutorialOverlay.Claim(this);
        Build(onComplete).Show();
    }

    /// <summary>
    /// The command completes only through OnContinue, when the player goes on. An override has to
    /// pass onComplete on itself, or the command never completes.
    /// </summary>
    protected virtual TutorialTooltipPanel.Builder Build(Action onComplete) => TutorialTooltipPanel.Build().UseDialog()
        .Message(text).PlayVO(vo_bundle).CharacterPortrait(image).CharacterName(character_name).OnContinue(onComplete);
}
