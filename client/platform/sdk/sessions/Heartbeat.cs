using System.Collections;
using Core.Coroutines;

namespace Core.Platform.SDK.Sessions;

/// <summary>Keeps a session alive. A beat that fails doesn't end it.</summary>
public sealed class Heartbeat(PlatformService platform, CoroutineService coroutineService, int intervalSeconds)
{
    private readonly Wait _wait = Yielders.Seconds(intervalSeconds);

    public bool IsActive { get; private set; }

    public void Start()
    {
        IsActive = true;
        ScheduleHeartbeat();
    }

    /// <summary>Stops the beats. One that is due still comes.</summary>
    public void Stop() => IsActive = false;

    public void ScheduleHeartbeat()
    {
        if (IsActive) coroutineService.StartNew("platform_heartbeat", Beat());
    }

    private IEnumerator Beat()
    {
        yield return _wait;
        platform.Session.SendHeartbeat().Then(_ => ScheduleHeartbeat()).Error(_ => ScheduleHeartbeat());
    }
}
