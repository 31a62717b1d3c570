using Core.Service;

namespace Game.PinnedCrew;

/// <summary>The pins of the stasis vault, which hold for every copy of a crew member.</summary>
public sealed class StasisPinProvider : ISelectCrewPinProvider
{
    private readonly PinnedCrewService pinnedCrewService = ServiceManager.Resolve<PinnedCrewService>();

    public bool IsPinned(Crew? crew) => crew is not null && pinnedCrewService.IsPinnedToStasis(crew.archetypeId);

    public int GetPinOrder(Crew? crew) => crew is null ? PinnedCrewRoot.NotPinned : pinnedCrewService.GetStasisPinOrder(crew.archetypeId);

    public void Pin(Crew? crew, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error)
    {
        if (crew is not null) pinnedCrewService.PinToStasis(crew.archetypeId, success, error);
    }

    public void Unpin(Crew? crew, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error)
    {
        if (crew is not null) pinnedCrewService.UnpinFromStasis(crew.archetypeId, success, error);
    }
}
