/*
 * Puts one interface before the feature pins and the stasis pins, reading both roots anew at each
 * call and keeping no copy. The constructor subscribes to updates of the two roots, which are
 * raised again as signals for views such as PinnedDisplay. Dispose ends those subscriptions.
 */
using Core.GameServer.Net;
using Core.Service;

namespace Game.PinnedCrew;

/// <summary>Answers who is pinned. Nothing changes here until the server has answered.</summary>
public sealed class PinnedCrewService : IDisposable
{
    // Frozen crew members come after all others that are pinned.
    private const int FrozenOffset = 0x3FFFFFFF;

    public PinnedCrewService()
    {
        if (ServiceManager.ResolveIfExists<EventBuffer>() is not { } events)
        {
            Log.Error("Event buffer null");
            return;
        }
        events.Subscribe(typeof(PinnedCrewRoot), OnRootUpdated);
        events.Subscribe(typeof(StasisPinsRoot), OnStasisPinsUpdated);
    }

    public Signal FeaturedPinsUpdated { get; } = new();
    public Signal StasisPinsUpdated { get; } = new();

    public void Dispose()
    {
        if (ServiceManager.ResolveIfExists<EventBuffer>() is not { } events) return;
        events.Unsubscribe(typeof(PinnedCrewRoot), OnRootUpdated);
        events.Unsubscribe(typeof(StasisPinsRoot), OnStasisPinsUpdated);
    }

    public bool IsPinnedToFeature(Crew crew, Feature feature) => GetPinOrder(crew, feature) != PinnedCrewRoot.NotPinned;

    /// <summary>The smallest comes first.</summary>
    public int GetPinOrder(Crew crew, Feature feature)
    {
        if (!crew.IsFrozen) return PinnedCrewRoot.Get.GetPinOrder(crew.id, feature);
        var order = PinnedCrewRoot.Get.GetFrozenPinOrder(crew.archetypeId, feature);
        // Index 2 in the frozen list becomes 1073741825, behind any ordinary pin whose index is
        // below the offset. NotPinned has to be returned as it is: it is already the largest int,
        // so adding to it would overflow, and IsPinnedToFeature would no longer recognise it.
        return order == PinnedCrewRoot.NotPinned ? order : order + FrozenOffset;
    }

    public bool IsPinnedToStasis(int archetypeId) => StasisPinsRoot.Get.isPinned(archetypeId);
    public int GetStasisPinOrder(int archetypeId) => StasisPinsRoot.Get.GetPinOrder(archetypeId);

    public IReadOnlyList<int> PinnedCrewIds(Feature feature) => PinnedCrewRoot.Get.GetPinnedCrewIds(feature);
    public IReadOnlyList<int> PinnedArchetypeIds() => StasisPinsRoot.Get.GetArchetypeList();

    private void OnRootUpdated() => FeaturedPinsUpdated.Raise();
    private void OnStasisPinsUpdated() => StasisPinsUpdated.Raise();
}
