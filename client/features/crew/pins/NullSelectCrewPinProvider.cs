namespace Game.PinnedCrew;

/// <summary>For pickers without pins. It never calls back.</summary>
public sealed class NullSelectCrewPinProvider : ISelectCrewPinProvider
{
    public bool IsPinned(Crew? crew) => false;
    public int GetPinOrder(Crew? crew) => PinnedCrewRoot.NotPinned;
    public void Pin(Crew? crew, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) { }
    public void Unpin(Crew? crew, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) { }
}
