using Fleet;
using VirtualList;

/// <summary>Up to five seats side by side.</summary>
/// <param name="Head">The squadron, on its first bench.</param>
/// <param name="Seats">Members, and a free seat that the player can take.</param>
public sealed record SquadBench(MemberActivityObject? Head, List<MemberActivityObject> Seats);

/// <summary>The lines of the roster as benches, for a list of them.</summary>
public sealed class SquadBenches : IListSource, IPrefabDimensionsSource
{
    private const float Width = 532, SeatHeight = 162, HeadHeight = 44;

    private readonly List<SquadBench> _benches = [];

    public SquadBenches(List<MemberActivityObject> rows)
    {
        foreach (var row in rows.Where(row => row.rowType != MemberActivityObject.CREATE_SQAUD))
        {
            var isHead = row.rowType == MemberActivityObject.SQAUD;
            if (isHead || _benches.Count == 0 || _benches[^1].Seats.Count == BasicFleetInfo.MAX_SQUAD_SIZE) _benches.Add(new(isHead ? row : null, []));
            if (!isHead) _benches[^1].Seats.Add(row);
        }
    }

    public int Count => _benches.Count;

    public Vector2 DimensionsForPrefabAt(int index) => new(Width, SeatHeight + (_benches[index].Head is null ? 0 : HeadHeight));

    public void SetItem(SceneObject view, int index) => view.Get<SquadBenchPrefab>()!.Set(_benches[index]);
}
