/*
 * Reports everybody as unpinned and gives null for both requests, at which PinnedButton stops
 * before sending anything.
 */
namespace Game.PinnedCrew;

/// <summary>For pickers without pins.</summary>
public sealed class NullSelectCrewPinProvider : ISelectCrewPinProvider
{
    public bool IsPinned(Crew? crew) => false;
    public int GetPinOrder(Crew? crew) => PinnedCrewRoot.NotPinned;
    public NetMsg.Builder? Pin(Crew crew) => null;
    public NetMsg.Builder? Unpin(Crew crew) => null;
}
