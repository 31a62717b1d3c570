/// <summary>What an event brings, over a screen that plays it.</summary>
public sealed class EventRewardsPopup : UIPanel
{
    private readonly EventRewardsPage page = null!;

    private GameEvent? _event;

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.PopupInner;

    public static void Open(GameEvent shown) => UIMgr.Instance.EnsurePanel<EventRewardsPopup>(panel =>
    {
        // The event has to be there before the panel opens, because OnEnter reads it.
        panel.SetEvent(shown);
        panel.Open();
    });

    public override void OpenSample() => Open(Character.Get.Events.Find(static e => e.IsSkirmishPhase)!);

    public void SetEvent(GameEvent shown) => _event = shown;

    protected override void OnEnter()
    {
        // Without an event the page stays unopened.
        if (_event is { } shown) page.Open(shown);
    }

    /// <summary>
    /// Cleanup closes the page as well, which drops a fetch still under way, and lets go of the
    /// event.
    /// </summary>
    protected override void OnExit() => page.Cleanup();
}
