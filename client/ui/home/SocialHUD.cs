/// <summary>Something small, such as a few lines of a talk, that its button unfolds and folds.</summary>
public sealed class SocialHUD : Component
{
    private readonly Button expandButton = null!;
    private bool isOpen;

    protected override void OnCreated() => expandButton.OnClick.Add(OnExpandClick);

    // The animator begins anew as well.
    protected override void OnDisabled() => isOpen = false;

    private void OnExpandClick()
    {
        Get<Animator>()?.SetTrigger(isOpen ? "closeMiniChat" : "openMiniChat");
        isOpen = !isOpen;
    }
}
