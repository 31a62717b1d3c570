using System.Collections;
using Core.Coroutines;
using Core.GameServer.Net;
using Core.Service;
using CorvaneEngine;

namespace Game.CrewCrafting;

/// <summary>Tells screens when energy to make crew members has come back, and the player when it is full.</summary>
public sealed class CrewCraftingService : IDisposable
{
    private const string CoroutineContext = "crew_crafting";
    private const string EnergyNote = "QVM.CREW_CRAFT.ENERGY";

    private DateTime _fullAt;

    public CrewCraftingService()
    {
        ServiceManager.ResolveIfExists<EventBuffer>()?.Subscribe(typeof(Energy), OnEnergyUpdated);
        if (CrewCraftingRoot.Get().energy is not null) OnEnergyUpdated();
        Character.Get.LevelChanged.Add(OnLevelChanged);
    }

    public void Dispose()
    {
        ServiceManager.ResolveIfExists<EventBuffer>()?.Unsubscribe(typeof(Energy), OnEnergyUpdated);
        Character.Get.LevelChanged.Remove(OnLevelChanged);
    }

    public void OnEnergyUpdated()
    {
        Notification.instance.RemoveScheduledLocalNotification(EnergyNote);
        // Once the energy has become full by itself, the player is about to be told.
        if (_fullAt - Clock.UtcNow > TimeSpan.FromSeconds(1)) Notification.instance.CancelInGameNotification(EnergyNote);
        if (CrewCraftingRoot.Get().energy is not { Regenerating: true } energy) return;
        var routines = ServiceManager.Resolve<CoroutineService>();
        routines.StopAll(CoroutineContext);
        routines.StartNew(CoroutineContext, TellOfNext(energy));
        // One for a player who is away, one for a player who plays.
        var delay = TimeSpan.FromSeconds(Math.Max(1, energy.RegenerationCompleteSeconds));
        _fullAt = Clock.UtcNow + delay;
        NotificationDef.TryNotify("crew_crafting_energy_replenish_1", delay, noteKey: EnergyNote);
        NotificationDef.TryNotify("crew_crafting_energy_replenish_2", delay, Notification.instance.ShowToast, EnergyNote);
    }

    private static void OnLevelChanged()
    {
        if (!FeatureUnlocks.IsCrewCraftingLocked()) TutorialStateMachineManager.Instance.FireEvent("CrewCraftingUnlocked");
    }

    private static IEnumerator TellOfNext(Energy energy)
    {
        yield return Wait.RealSeconds(Math.Max(1, energy.NextRegenerationSeconds));
        Energy.Notify();
    }
}
