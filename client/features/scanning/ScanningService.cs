using System.Collections;
using Core.Coroutines;
using Core.GameServer.Net;
using Core.Service;

namespace Game.Scanning;

/// <summary>Has the price of scans begin anew when its time has come.</summary>
public sealed class ScanningService : IDisposable
{
    private const string ResetRoutine = "scanning_reset";

    public ScanningService()
    {
        ServiceManager.ResolveIfExists<EventBuffer>()?.Subscribe(typeof(ScanningStatus), OnStatusChanged);
        if (ScanningRoot.Get.Status is not null) OnStatusChanged();
    }

    public void Dispose()
    {
        ServiceManager.ResolveIfExists<EventBuffer>()?.Unsubscribe(typeof(ScanningStatus), OnStatusChanged);
        ServiceManager.ResolveIfExists<CoroutineService>()?.StopAll(ResetRoutine);
    }

    private static void OnStatusChanged()
    {
        var routines = ServiceManager.Resolve<CoroutineService>();
        routines.StopAll(ResetRoutine);
        // Without a length, one period would follow the other in each frame.
        if (ScanningRoot.Get.Status is { SecondsInResetPeriod: > 0 } status) routines.StartNew(ResetRoutine, ResetWhenDue(status));
    }

    private static IEnumerator ResetWhenDue(ScanningStatus status)
    {
        yield return Wait.RealSeconds(status.SecondsToReset.SecondsFromNow);
        status.LocalReset();
    }
}
