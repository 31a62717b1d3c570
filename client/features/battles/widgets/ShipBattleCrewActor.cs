/// <summary>A member of the crew who steps forward and says something.</summary>
public sealed class ShipBattleCrewActor : Component
{
    private readonly WebSprite? crewSprite;
    private readonly ClipPlayer? crewAnimation;
    private readonly Text? dialogueTxt;

    private Clip? Motion => crewAnimation?.Clips.FirstOrDefault();

    public void PlayCrewAction(ImageRef? crewImg, string dialogue)
    {
        crewSprite?.ImageRef = crewImg;
        dialogueTxt?.Value = dialogue;
        if (Motion is { } motion) crewAnimation!.Play(motion);
    }

    /// <summary>Has the figure stand as it did before it came.</summary>
    public void ResetCrewAction()
    {
        if (Motion is not { } motion) return;
        crewAnimation!.Stop();
        crewAnimation.ShowFirst(motion);
    }
}
