namespace Core.Platform.SDK.Calendars;

/// <summary>Calendars with something for each day. Each is a scope, which is fetched again when the next day or its end has come.</summary>
public sealed class CalendarsService(PlatformService platform, IPlatformRequester requester) : PlatformSubscribable<CalendarQueryResponse, CalendarView>(platform, requester, "calendars")
{
    private const long Never = long.MaxValue;

    /// <summary>Takes what there is for today.</summary>
    public Promise<EmptyResponse> Claim(string calendarId) => Requester
        .Request<EmptyResponse>(Method.POST, $"/object/calendars/{Platform.User.id}/claim?id={Uri.EscapeDataString(calendarId)}", null, true)
        .Then(_ => Refresh(calendarId));

    protected override void OnRefresh(CalendarQueryResponse reply)
    {
        foreach (var calendar in reply.calendars) (calendar.nextClaimTime, calendar.endTime) = (After(calendar.nextClaimSeconds), After(calendar.remainingSeconds));
        foreach (var calendar in reply.calendars)
        {
            var claim = calendar.nextClaimSeconds == 0 ? Never : calendar.nextClaimSeconds;
            var delay = calendar.remainingSeconds != 0 && calendar.remainingSeconds < claim ? calendar.remainingSeconds : claim;
            // What no date can hold is as good as never.
            if (delay > 0 && After(delay) < DateTime.MaxValue) ScheduleRefresh(delay, calendar.id);
            Notify(calendar.id, calendar);
        }
    }

    private static DateTime After(long seconds)
    {
        var now = Clock.UtcNow;
        return seconds >= (DateTime.MaxValue - now).TotalSeconds ? DateTime.MaxValue
            : seconds <= (DateTime.MinValue - now).TotalSeconds ? DateTime.MinValue
            : now.AddSeconds(seconds);
    }
}

public sealed class CalendarQueryResponse
{
    public List<CalendarView> calendars = [];
}
