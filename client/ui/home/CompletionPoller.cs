using CorvaneEngine;

/// <summary>
/// Tells the server, once for each, of what has run out: crew who only stay for a while, shuttles, and the stimulant. It lies on the home
/// screen's own object, which is awake for as long as the game is played.
/// </summary>
[Attached]
public sealed class CompletionPoller : Component
{
    private const float UPDATE_INTERVAL = 1;

    private readonly HashSet<int> pendingExpirations = [];
    private readonly HashSet<long> pendingShuttleExpirations = [];
    private float time;

    protected override void OnFrame()
    {
        // Real time, as that of the countdowns.
        time += Clock.UnscaledDelta;
        if (time <= UPDATE_INTERVAL) return;
        time = 0;
        CheckCrew();
        CheckShuttles();
        CheckStimPack();
    }

    private void CheckCrew()
    {
        foreach (var member in Character.Get.crew)
        {
            if (!HasRunOut(member.expiration) || !pendingExpirations.Add(member.id)) continue;
            // What has failed stays on the list: the player shall not see the same error every second.
            ItemMessages.ExpireCrew(member.id).OnSuccess(_ => pendingExpirations.Remove(member.id)).OnError(ErrorPanel.DoStandardError).Send();
        }
    }

    private void CheckShuttles()
    {
        // What is known to be over has nothing new to tell.
        foreach (var shuttle in Character.Get.shuttle_adventures.SelectMany(adventure => adventure.shuttles))
        {
            if (shuttle.state is Shuttle.State.Completed or Shuttle.State.Expired || !HasRunOut(shuttle.expires_in) || !pendingShuttleExpirations.Add(shuttle.id)) continue;
            ShuttleMessages.Update(shuttle.id).OnSuccess(_ => OnShuttleRefreshed(shuttle.id)).OnError(ErrorPanel.DoStandardError).Send();
        }
    }

    private void OnShuttleRefreshed(long id)
    {
        pendingShuttleExpirations.Remove(id);
        if (UIMgr.Instance.FindPanel<ShuttlePanel>() is { isEntered: true } panel) panel.UpdateRentalCostText();
    }

    private static void CheckStimPack()
    {
        if (Character.Get.stimpack is not { } pack || !HasRunOut(pack.ends_at)) return;
        NotificationPopupPanel.Build().Title(LanguageManager.Get("StimPackExpiredNotification")).Show();
        StimPackMessages.AcknowledgeExpiration().OnError(ErrorPanel.DoStandardError).Send();
        Character.Get.StimPackExpired();
    }

    private static bool HasRunOut(Timestamp end) => end.IsDefined && end.IsComplete;
}
