/// <summary>Some places of a ranking, and the player's own even if it isn't one of them.</summary>
public sealed class RankingSource(IReadOnlyList<RankingPlace> places, RankingPlace? own = null) : IRankingSource
{
    public int Count => places.Count;

    public int OwnIndex { get; } = places.TakeWhile(place => !place.IsOwn).Count() is var index && (index < places.Count || own is not null) ? index : -1;

    public void SetItem(SceneObject view, int index) => view.Get<RankingRow>()!.Set(index < places.Count ? places[index] : own!);
}
