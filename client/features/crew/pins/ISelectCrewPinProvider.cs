namespace Game.PinnedCrew;

/// <summary>Where a crew picker reads and changes pins.</summary>
public interface ISelectCrewPinProvider
{
    bool IsPinned(Crew? crew);

    /// <summary>The smallest comes first; <see cref="PinnedCrewRoot.NotPinned"/> for those that are not pinned.</summary>
    int GetPinOrder(Crew? crew);

    void Pin(Crew? crew, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error);
    void Unpin(Crew? crew, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error);
}
