using Core.Service;
using Game.Hud;
using Kelm.Scripts.UI.Panels;

namespace Game;

/// <summary>
/// Tells of events that the player has not heard of, each once a day until the player has said to be there, and takes the player out of their screens when
/// their points are being counted.
/// </summary>
public sealed partial class GameEventService : IHudPopupProvider, IDisposable
{
    private readonly SeenToday _alreadySeenEvents = new("events_seen");
    private readonly SeenToday _promised = new("events_promised", lasts: true);

    public GameEventService() => ServiceManager.Resolve<HudPopupQueueService>().AddProvider(this);

    public int Priority => 2;

    public bool HasPopupToShow => Account.Instance.CanParticipateInEvents() && Character.Get.Events.Exists(ShouldPopupEvent);

    public void Dispose() => ServiceManager.ResolveIfExists<HudPopupQueueService>()?.RemoveProvider(this);

    /// <summary>Opens the story of one event. All others count as heard of, too.</summary>
    public IPanelFuture? TryToOpenPopup() => !HasPopupToShow ? null : EventsIntroPanel.Open(
        Character.Get.Events.Where(ShouldPopupEvent).OrderByDescending(shown => shown.status).ThenBy(shown => shown.nextBegin).First());

    public bool ShouldPopupEvent(GameEvent? shown) => shown is { HasEnded: false, victory_points: <= 0 } && !_alreadySeenEvents.Contains($"{shown.instance_id}")
        && (shown.HasStarted || !_promised.Contains($"{shown.instance_id}"));

    /// <summary>The player will be there. Until it begins there is nothing more to say about it.</summary>
    public void Promise(GameEvent shown) => _promised.Add($"{shown.instance_id}");

    public void RecordEventSeen(GameEvent shown) => _alreadySeenEvents.Add($"{shown.instance_id}");

    public void RecordAllEventsSeen() => Character.Get.Events.ForEach(RecordEventSeen);

    /// <summary>The server has begun to count the points of a phase. Its record says so a little later.</summary>
    public static void OnPhaseCalculationStarted(int eventInstanceId)
    {
        if (GameEvent.FindByInstanceId(eventInstanceId) is not { } counted) return;
        counted.SetPendingCalculation(true);
        CloseRelatedPanels(eventInstanceId);
    }

    /// <summary>What is shown there is no longer true, and nothing of it can be done.</summary>
    public static void CloseRelatedPanels(int eventInstanceId)
    {
        if (UIMgr.Instance.AllPanels.Any(panel => panel is { isEntered: true } and IVoyageEventPanel related && related.IsRelatedToEventInstanceId(eventInstanceId)))
            LeaveForEvent(GameEvent.FindByInstanceId(eventInstanceId));
        else if (UIMgr.Instance.FindPanel<EventHUB>() is { isEntered: true } hub)
        {
            hub.Close();
            EventHUB.OpenAndRefresh().Forget();
        }
    }

    /// <summary>The phase is over of which a screen tells.</summary>
    public static void LeaveForEvent(GameEvent? over)
    {
        UIMgr.Instance.ReturnToHUD();
        GameEvent.ShowPhaseComplete(over);
    }

    public static void EmergencyPanelClose(string titleKey, string messageKey)
    {
        UIMgr.Instance.ReturnToHUD();
        ErrorPanel.DoStandardError(LanguageManager.Get(titleKey), LanguageManager.Get(messageKey));
    }
}
