/// <summary>Adds to a crew card what the stasis vault knows of somebody.</summary>
[Attached]
public sealed class StasisVaultItem : Component
{
    private readonly SceneObject dismissMarker = null!;
    private readonly SceneObject bottomImmortalized = null!;
    private readonly ProgressBar bottomProgress = null!;
    private readonly SceneObject undiscoveredGroup = null!;
    private readonly WebSprite portraitImg = null!;

    public void Show(Crew crew)
    {
        var state = crew.GetStasisState();
        dismissMarker.SetActive(state == StasisState.Stored);
        // Somebody in storage counts as immortal too, so that card carries this mark together with
        // the dismiss marker, while somebody aboard gets this one alone.
        bottomImmortalized.SetActive(state is StasisState.Stored or StasisState.Immortal);
        bottomProgress.Object.SetActive(state == StasisState.InProgress);
        bottomProgress.Value = crew.ImmortalizeProgress();
        undiscoveredGroup.SetActive(state == StasisState.Undiscovered);
        // Null clears the portrait, so a card that is shown again for somebody discovered keeps
        // nothing of the one before.
        portraitImg.ImageRef = state == StasisState.Undiscovered ? crew.portrait : null;
    }
}
