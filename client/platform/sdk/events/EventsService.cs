using System.Text.Json.Serialization;

namespace Core.Platform.SDK.Events;

/// <summary>The platform's own events, those that run and those that are over.</summary>
public sealed class EventsService : PlatformSubscribable<EventsGetResponse, EventsGetResponse>
{
    public EventsService(PlatformService platform, IPlatformRequester requester) : base(platform, requester, "event-players") =>
        platform.Notification.Subscribe("event.phase", _ => ForceRefresh());

    public Promise<EventClaimResponse> Claim(string eventId) => Requester
        .Request<EventClaimResponse>(Method.POST, $"/object/event-players/{Platform.User.id}/claim?eventId={Uri.EscapeDataString(eventId)}", null, true)
        .Then(_ => ForceRefresh());

    public void ForceRefresh() => Refresh("");

    protected override void OnRefresh(EventsGetResponse reply)
    {
        foreach (var view in reply.running.Concat(reply.done)) view.endTime = Clock.UtcNow.AddSeconds(view.secondsRemaining);
        Notify("", reply);
    }
}

public sealed class EventsGetResponse
{
    public List<EventView> running = [];
    public List<EventView> done = [];
}

public sealed class EventView
{
    public string id = "";
    public string name = "";
    public string leaderboardId = "";
    public double score;
    public long rank;
    public long secondsRemaining;
    public List<EventReward> scoreRewards = [];
    public List<EventReward> rankRewards = [];
    public EventPhase? currentPhase;
    public List<EventPhase> allPhases = [];

    /// <summary>Follows from the seconds that remain.</summary>
    [JsonIgnore] public DateTime endTime;
}

public sealed class EventReward
{
    public List<EventObtain> obtain = [];
    public double min;
    public double max;
    public bool earned;
    public bool claimed;
}

public sealed class EventObtain
{
    public string symbol = "";
    public int count;
}

public sealed class EventPhase
{
    public string name = "";
    public long durationSeconds;
    public List<EventRule> rules = [];
}

public sealed class EventRule
{
    public string rule = "";
    public string value = "";
}

public sealed class EventClaimResponse
{
    public EventView? view;
    public string? gameRspJson;
}
