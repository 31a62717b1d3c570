using VirtualList;

/// <summary>The places of a ranking, for a source that knows which is the player's own.</summary>
public interface IRankingSource : IListSource
{
    /// <summary>
    /// The player's own place; -1 without one. A place behind the last, which is <see cref="IListSource.Count"/>, stays at the foot of
    /// the list: that of a player who is not among those listed.
    /// </summary>
    int OwnIndex { get; }
}
