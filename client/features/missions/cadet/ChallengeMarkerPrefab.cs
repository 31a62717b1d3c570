/// <summary>The way to the cadet challenges: that there is one now, or when the next one opens.</summary>
[HomePart(HomeArea.Rows, 40)]
public sealed class ChallengeMarkerPrefab : Component, IHomePart
{
    private readonly Text timeTxt = null!;
    private readonly Box ring = null!;
    private readonly SceneObject animatingObj = null!;
    private readonly NotificationIcon notification = null!;

    public ISignal?[] Changes => [Character.Get.CadetScheduleChanged, Character.Get.LevelChanged, Character.Get.cadetTickets?.Changed, Seconds.Passed];

    public bool Show()
    {
        var (schedule, tickets) = (Character.Get.cadetSchedule, Character.Get.cadetTickets);
        if (schedule is null || GamePlaces.Get<CadetPlace>().IsLocked) return false;
        Timestamp? wait = schedule is { IsCurrentActive: false, HasNext: true } ? schedule.nextStartsAt
            : tickets is { spendIn.IsIncomplete: true } ? tickets.spendIn
            : tickets is { Balance: 0 } ? tickets.resetIn : null;
        timeTxt.Value = wait is { } moment ? moment.FormatSecondsFromNow() : LanguageManager.Get("CadetToday");
        ring.Amount = wait is null ? 1 : 0;
        animatingObj.SetActive(wait is null);
        notification.SetCount(wait is null ? tickets?.Balance ?? 0 : 0);
        return true;
    }

    private void Open() => GamePlaces.Get<CadetPlace>().Open();
}
