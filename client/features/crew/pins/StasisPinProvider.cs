using Core.Service;

namespace Game.PinnedCrew;

/// <summary>The pins of the stasis vault, which hold for every copy of a crew member.</summary>
public sealed class StasisPinProvider : ISelectCrewPinProvider
{
    private readonly PinnedCrewService pinnedCrewService = ServiceManager.Resolve<PinnedCrewService>();

    public bool IsPinned(Crew? crew) => crew is not null && pinnedCrewService.IsPinnedToStasis(crew.archetypeId);

    public int GetPinOrder(Crew? crew) => crew is null ? PinnedCrewRoot.NotPinned : pinnedCrewService.GetStasisPinOrder(crew.archetypeId);

    public NetMsg.Builder Pin(Crew crew) => PinnedCrewMessages.StasisPin(crew.archetypeId);

    public NetMsg.Builder Unpin(Crew crew) => PinnedCrewMessages.StasisUnpin(crew.archetypeId);
}
