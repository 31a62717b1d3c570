/*
 * Refreshes the objective events when one can be opened, and otherwise sets a timer for the next
 * start. The constructor subscribes to changes of statuses and of the captain's level and makes
 * the first check itself. Statuses loaded after a refresh are announced and so lead to another
 * check. Dispose has to be called to end both subscriptions and the timer.
 */
using System.Collections;
using Core.Coroutines;
using Core.GameServer.Net;
using Core.Service;

namespace Game.ObjectiveEvent;

/// <summary>Asks the server for the events made of objectives whenever one of them begins, or the captain has grown into one.</summary>
public sealed class ObjectiveEventService : IDisposable
{
    private const double JitterSec = 1;
    private const string Routine = "objective_event_refresh";

    // While one is on the way, another would change nothing.
    private bool _isAsking;

    public ObjectiveEventService()
    {
        ServiceManager.ResolveIfExists<EventBuffer>()?.Subscribe(typeof(ObjectiveEventStatus), OnObjectiveEventStatusUpdated);
        Character.Get.LevelChanged.Add(OnObjectiveEventStatusUpdated);
        OnObjectiveEventStatusUpdated();
    }

    public void Dispose()
    {
        ServiceManager.ResolveIfExists<EventBuffer>()?.Unsubscribe(typeof(ObjectiveEventStatus), OnObjectiveEventStatusUpdated);
        Character.Get.LevelChanged.Remove(OnObjectiveEventStatusUpdated);
        ServiceManager.ResolveIfExists<CoroutineService>()?.StopAll(Routine);
    }

    private void OnObjectiveEventStatusUpdated()
    {
        var routines = ServiceManager.Resolve<CoroutineService>();
        // Stopped before the lock is checked, so that a locked feature leaves no timer behind and
        // a new check never adds a second one.
        routines.StopAll(Routine);
        if (FeatureUnlocks.IsObjectiveEventsFeatureLocked()) return;
        var statuses = ObjectiveEventRoot.Get.Statuses;
        // An event that can be opened is asked for at once. Otherwise the nearest start counts:
        // with starts in 90 and 30 seconds, the timer runs 31, the extra second letting the start
        // pass. With nothing upcoming, the default of -1 fails the test and no timer is set.
        if (statuses.Any(static status => status.CanBeOpened)) Refresh().Forget();
        else if (statuses.Where(static status => status.IsUpcoming).Select(static status => status.StartAt.SecondsFromNow).DefaultIfEmpty(-1).Min() is >= 0 and var seconds)
            routines.StartNew(Routine, WaitFor(seconds + JitterSec));
    }

    private IEnumerator WaitFor(double seconds)
    {
        yield return Wait.RealSeconds(seconds);
        Refresh().Forget();
    }

    private async Task Refresh()
    {
        if (_isAsking) return;
        _isAsking = true;
        ObjectiveEventLogger.Log("Refreshing the events made of objectives");
        await ObjectiveEventMessages.Refresh().SendAsync(lockUI: false);
        _isAsking = false;
    }
}
