using Core.Service;
using CorvaneEngine;
using Game.Archetype;

namespace Game.Continuum;

/// <summary>
/// Keeps what the continuum needs at hand: its mission, the containers and the kinds of equipment. The player is told when the next
/// container is full.
/// </summary>
public sealed class ContinuumService : IDisposable
{
    private const string FullNote = "QVM.CONTINUUM.CONTAINER_FULL";

    private bool _initialized;

    public ContinuumService()
    {
        Character.Get.LevelChanged.Add(GetMissionInfo);
        Character.Get.OnContainersChanged.Add(PlanNotice);
        GetMissionInfo();
        PlanNotice();
    }

    public static ContinuumService? Instance => ServiceManager.ResolveIfExists<ContinuumService>();

    public bool IsContinuumAvailable => PlayerEnvironment.Get().continuumMissionEnabled && !FeatureUnlocks.IsContinuumLocked();

    private static global::Continuum.MissionInfo? Info => global::Continuum.ContinuumInfo.Get().MissionInfo;

    public void Dispose()
    {
        Character.Get.LevelChanged.Remove(GetMissionInfo);
        Character.Get.OnContainersChanged.Remove(PlanNotice);
    }

    /// <summary>The mission, once the player has entered it.</summary>
    public Mission? GetActiveMission() => Character.Get.GetMissionById(Info?.ID ?? 0);

    /// <summary>Makes sure that mission and containers are known, and goes on in any case; what failed has been told.</summary>
    public async void RequestMissionInfo(Action? callback)
    {
        using (UIMgr.Instance.MakeLockScope(this, true))
        {
            if (Info is null) ErrorPanel.TryHandleError(await ContinuumMessages.RequestMissionInfo().SendAsync(lockUI: true));
            if (Character.Get.continuumContainers is null) ErrorPanel.TryHandleError(await ContinuumMessages.GetContainers().SendAsync(lockUI: true));
        }
        callback?.Invoke();
    }

    /// <summary>All kinds of equipment from there.</summary>
    public async Task<List<ContinuumEquipmentArchetype>> CurrentContinuumEquipmentArchetypes()
    {
        await EnsureResources();
        return [.. ArchetypeCache.Get.AllArchetypes.OfType<ContinuumEquipmentArchetype>()];
    }

    public async Task EnsureResources()
    {
        if (_initialized) return;
        var reply = await ContinuumMessages.Manifest().SendAsync(lockUI: false);
        // Asked again the next time.
        if (reply.IsError) return;
        reply.ConvertTo<ContinuumMessages.ManifestResponse>("manifest");
        await ArchetypeCache.Get.WaitForCompleteAsync();
        _initialized = true;
        ContinuumLogger.Log("The equipment of the continuum is known");
    }

    private void GetMissionInfo()
    {
        if (IsContinuumAvailable) ContinuumMessages.GetContainers().Send();
        if (PlayerEnvironment.Get().continuumMissionEnabled && Info is null) ContinuumMessages.RequestMissionInfo().Send();
    }

    /// <summary>Has the player told when the next container is full.</summary>
    public static void PlanNotice()
    {
        Notification.instance.RemoveScheduledLocalNotification(FullNote);
        if (Character.Get.continuumContainers is not { } containers) return;
        var next = Enumerable.Range(0, containers.Count).Select(containers.SecondsLeftToFull).Where(static seconds => seconds is >= 1 and < int.MaxValue).DefaultIfEmpty().Min();
        if (next > 0) NotificationDef.TryNotify("container_full_1", TimeSpan.FromSeconds(Math.Floor(next)));
    }
}
