namespace Game.PinnedCrew;

/// <summary>Where a crew picker reads and changes pins.</summary>
public interface ISelectCrewPinProvider
{
    bool IsPinned(Crew? crew);

    /// <summary>The smallest comes first; <see cref="PinnedCrewRoot.NotPinned"/> for those that are not pinned.</summary>
    int GetPinOrder(Crew? crew);

    /// <summary>The request that pins somebody; null where nobody can be pinned.</summary>
    NetMsg.Builder? Pin(Crew crew);

    /// <summary>The one that takes the pin away.</summary>
    NetMsg.Builder? Unpin(Crew crew);
}
