/// <summary>
/// Lies over a slot for somebody or something, and says in every screen alike what is the matter with it: it is locked, and
/// cannot be used, or what is in it will not do.
/// </summary>
public sealed class SlotNotice : Component, IPointerClick
{
    private readonly SceneObject lockedGroup = null!;
    private readonly Text lockedText = null!;
    private readonly SceneObject refusedGroup = null!;
    private readonly Text refusedText = null!;

    /// <param name="reason">The key of what the player has to do for it.</param>
    public void ShowLocked(string reason, params object?[] arguments) => Show(lockedGroup, lockedText, reason, arguments);

    /// <param name="reason">The key of why it will not do.</param>
    public void ShowRefused(string reason, params object?[] arguments) => Show(refusedGroup, refusedText, reason, arguments);

    public void Clear()
    {
        lockedGroup.SetActive(false);
        refusedGroup.SetActive(false);
    }

    // The slot must not hear of a press on what locks it.
    void IPointerClick.OnPointerClick(PointerEvent e) { }

    private void Show(SceneObject group, Text text, string reason, object?[] arguments)
    {
        Clear();
        group.SetActive(true);
        text.SetTextLocalized(reason, arguments);
    }
}
