/// <summary>How an event is played.</summary>
public sealed class EventRulesPopup : UIPanel
{
    private readonly Text rulesTxt = null!;

    private GameEvent? _event;

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.PopupInner;

    public static void Open(GameEvent shown) => UIMgr.Instance.EnsurePanel<EventRulesPopup>(panel =>
    {
        // Set before Open, since OnEnter reads the rules just once, on entering.
        panel._event = shown;
        panel.Open();
    });

    public override void OpenSample() => Open(Character.Get.Events.Find(static e => e.rules is not null)!);

    /// <summary>
    /// An event without rules gives an empty text rather than that of the event shown before.
    /// </summary>
    protected override void OnEnter() => rulesTxt.Value = _event?.rules ?? "";
}
