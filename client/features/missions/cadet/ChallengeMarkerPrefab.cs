/// <summary>The way to the cadet challenges: that there is one now, or when the next one opens.</summary>
[HomePart(HomeArea.Rows, 40)]
public sealed class ChallengeMarkerPrefab : Component, IHomePart
{
    private readonly Text timeTxt = null!;
    private readonly Box ring = null!;
    private readonly SceneObject animatingObj = null!;
    private readonly NotificationIcon notification = null!;

    /// <summary>
    /// The seconds keep the countdown moving and notice when a wait ends without any message from
    /// the server.
    /// </summary>
    public ISignal?[] Changes => [Character.Get.CadetScheduleChanged, Character.Get.LevelChanged, Character.Get.cadetTickets?.Changed, Seconds.Passed];

    /// <summary>
    /// Returns false before touching any part when there is no schedule or the place is locked.
    /// Otherwise the text, ring and animation all follow one reading of Wait, so they agree.
    /// </summary>
    public bool Show()
    {
        var place = GamePlaces.Get<CadetPlace>();
        if (Character.Get.cadetSchedule is null || place.IsLocked) return false;
        var wait = CadetPlace.Wait;
        timeTxt.Value = wait is { } moment ? moment.FormatSecondsFromNow() : LanguageManager.Get("CadetToday");
        // Full or empty only: the ring does not show how much of the wait has passed.
        ring.Amount = wait is null ? 1 : 0;
        animatingObj.SetActive(wait is null);
        notification.Calls = place.Calls;
        notification.SetCount(place.Count);
        return true;
    }

    private void Open() => GamePlaces.Get<CadetPlace>().Open();
}
