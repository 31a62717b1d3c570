using Game;
using KelmSpace;

/// <summary>The way to the cadet challenges: when the next one opens, or that there is one now.</summary>
public sealed class ChallengeMarkerPrefab : Component
{
    private const string kFeatureUnlock = "gf_cadet_challenge";

    private readonly Text timeTxt = null!;
    private readonly SceneObject timeGroup = null!;
    private readonly SceneObject animatingObj = null!;
    private readonly NotificationIcon? notification;
    private readonly CanvasGroup overallGroup = null!;
    private readonly FeatureUnlockDisplay featureUnlock = null!;

    protected override void OnCreated()
    {
        featureUnlock.SetFeatureUnlock(kFeatureUnlock, Open);
        var captain = Character.Get;
        this.Follow(UpdateTimer, captain.CadetScheduleChanged, captain.LevelChanged, captain.cadetTickets?.Changed, Seconds.Passed);
    }

    private static void Open()
    {
        if (NavigationIndex.GetPanelTypeNamed("CadetChallengePanel") is { } panel) UIMgr.Instance.GotoPanel(panel);
    }

    private void UpdateTimer()
    {
        var (schedule, tickets) = (Character.Get.cadetSchedule, Character.Get.cadetTickets);
        overallGroup.SetVisible(schedule is not null);
        if (schedule is null) return;
        var isLocked = !Character.Get.IsFeatureUnlocked(kFeatureUnlock);
        Timestamp? wait = isLocked ? null
            : schedule is { IsCurrentActive: false, HasNext: true } ? schedule.nextStartsAt
            : tickets is { spendIn.IsIncomplete: true } ? tickets.spendIn : null;
        timeGroup.SetActive(wait is not null);
        if (wait is { } moment) timeTxt.Value = moment.FormatSecondsFromNow();
        var isOpen = !isLocked && wait is null;
        animatingObj.SetActive(isOpen);
        notification?.SetCount(isOpen && tickets is { Balance: > 0 } ? 1 : 0);
    }
}
