/*
 * Answers whether and in what order crew are pinned for the one feature it is given, from
 * PinnedCrewService. Pin and Unpin only build a message, which the caller has to send. Frozen crew
 * are named by archetype id, others by their own id.
 */
using Core.Service;

namespace Game.PinnedCrew;

/// <summary>The pins of one feature.</summary>
public sealed class StandardPinProvider(Feature feature) : ISelectCrewPinProvider
{
    private readonly PinnedCrewService pinnedCrewService = ServiceManager.Resolve<PinnedCrewService>();

    public bool IsPinned(Crew? crew) => crew is not null && pinnedCrewService.IsPinnedToFeature(crew, feature);

    public int GetPinOrder(Crew? crew) => crew is null ? PinnedCrewRoot.NotPinned : pinnedCrewService.GetPinOrder(crew, feature);

    public NetMsg.Builder Pin(Crew crew) =>
        crew.IsFrozen ? PinnedCrewMessages.PinFrozen((int)feature, crew.archetypeId) : PinnedCrewMessages.Pin((int)feature, crew.id);

    public NetMsg.Builder Unpin(Crew crew) =>
        crew.IsFrozen ? PinnedCrewMessages.UnpinFrozen((int)feature, crew.archetypeId) : PinnedCrewMessages.Unpin((int)feature, crew.id);
}
