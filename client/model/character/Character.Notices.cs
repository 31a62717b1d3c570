using Core.Service;
using CorvaneEngine;
using Voyages;

/// <summary>Tells the player what has come back: in passing during the game, and as a reminder when it is closed.</summary>
public sealed partial class Character
{
    private const string LevelNote = "QVM.ENGAGEMENT.LVL";
    private const string EnergyNote = "QVM.ENERGY.REPLENISH";
    private const string FreeEnergyNote = "QVM.ENERGY.FREE";
    private const string ScanNote = "QVM.SCAN_COOLDOWN";

    // Notices that earlier versions of the game have left on the device.
    private static readonly string[] _oldVoyageNotes = ["QVM.VOYAGE.DILEMMA", "QVM.VOYAGE.RECALLED", "QVM.VOYAGE.DYING"];

    /// <summary>Schedules the notices of all that is under way, once the server has sent their texts. Later each record does so itself.</summary>
    public void UpdateNotifications()
    {
        UpdateLevelNotifications();
        UpdateEnergyNotifications();
        UpdateEnergyBoostNotifications();
        UpdateScanCooldownNotifications();
        dailyRewardsState?.UpdateNotifications();
        foreach (var shuttle in EveryShuttle) shuttle.UpdateNotifications();
        VoyageService.Instance.PlanNotices();
        foreach (var errand in Events.SelectMany(running => running.GalaxyContent?.missions ?? []).Where(errand => errand.state == GalaxyMission.GalaxyMissionState.started)) errand.ScheduleCompletionNotification();
        ServiceManager.ResolveIfExists<Game.CrewCrafting.CrewCraftingService>()?.OnEnergyUpdated();
        Game.Continuum.ContinuumService.PlanNotice();
        RemoveOldVoyageNotifications();
    }

    /// <summary>Schedules the reminder for players who have only just begun.</summary>
    public void UpdateLevelNotifications()
    {
        Notification.instance.RemoveScheduledLocalNotification(LevelNote);
        if (level is 2 or 3) NotificationDef.TryNotify($"level_{level}_engagement");
    }

    public void UpdateEnergyNotifications()
    {
        CancelNotices(EnergyNote);
        if (energy.Regenerating) ScheduleNotices("energy_replenish", energy.SecondsToRegenerationCompletion);
    }

    public void UpdateEnergyBoostNotifications()
    {
        CancelNotices(FreeEnergyNote);
        energy.NextBoostWindow(out _, out _, out var secondsTo);
        if (secondsTo != -1) ScheduleNotices("notif_energy_free", secondsTo);
    }

    /// <summary>The character doesn't hold when it can scan again, so there is nothing to schedule.</summary>
    public void UpdateScanCooldownNotifications() => CancelNotices(ScanNote);

    public void RemoveOldVoyageNotifications() => Array.ForEach(_oldVoyageNotes, Notification.instance.RemoveScheduledLocalNotification);

    private static void CancelNotices(string noteId)
    {
        Notification.instance.RemoveScheduledLocalNotification(noteId);
        Notification.instance.CancelInGameNotification(noteId);
    }

    // One notice is for a player who is away, the other for one who plays. A delay of 0 would give way to the notice's own.
    private static void ScheduleNotices(string symbol, int seconds)
    {
        var delay = TimeSpan.FromSeconds(Math.Max(1, seconds));
        NotificationDef.TryNotify($"{symbol}_1", delay);
        NotificationDef.TryNotify($"{symbol}_2", delay, Notification.instance.ShowToast);
    }
}
