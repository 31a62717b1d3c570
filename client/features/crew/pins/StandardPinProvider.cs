using Core.Service;

namespace Game.PinnedCrew;

/// <summary>The pins of one feature.</summary>
public sealed class StandardPinProvider(Feature feature) : ISelectCrewPinProvider
{
    private readonly PinnedCrewService pinnedCrewService = ServiceManager.Resolve<PinnedCrewService>();

    public bool IsPinned(Crew? crew) => crew is not null && pinnedCrewService.IsPinnedToFeature(crew, feature);

    public int GetPinOrder(Crew? crew) => crew is null ? PinnedCrewRoot.NotPinned : pinnedCrewService.GetPinOrder(crew, feature);

    public void Pin(Crew? crew, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error)
    {
        if (crew is not null) pinnedCrewService.PinToFeature(feature, crew, success, error);
    }

    public void Unpin(Crew? crew, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error)
    {
        if (crew is not null) pinnedCrewService.UnpinFromFeature(feature, crew, success, error);
    }
}
