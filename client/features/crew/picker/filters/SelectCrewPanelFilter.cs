/*
 * Joins several crew filters into one that stops at the first refusal, so an empty list would keep
 * everybody. Changes of the updatable ones are passed on through a single signal, to which the
 * picker can listen.
 */
namespace Kelm.Scripts.UI.Utility.SelectCrewPanelFilter;

/// <summary>All filters of a crew picker: a crew member has to pass each of them.</summary>
public sealed class SelectCrewPanelFilter : ICrewFilter, IUpdatableCrewFilter
{
    private readonly List<ICrewFilter> filters = [];

    /// <summary>
    /// Property initializers run before this body, so the filter exists here; its default leaves
    /// out those who can be bought back.
    /// </summary>
    public SelectCrewPanelFilter() => Add(BuyBackStateCrewFilter);

    public BuyBackStateCrewFilter BuyBackStateCrewFilter { get; } = new();

    public Signal OnUpdated { get; } = new();

    public void Add(ICrewFilter filter)
    {
        filters.Add(filter);
        if (filter is IUpdatableCrewFilter updatable) updatable.OnUpdated.Add(OnUpdated.Raise);
    }

    public void Remove(ICrewFilter filter)
    {
        if (filters.Remove(filter) && filter is IUpdatableCrewFilter updatable) updatable.OnUpdated.Remove(OnUpdated.Raise);
    }

    public bool Filter(Crew? crew)
    {
        if (crew is null) return true;
        foreach (var filter in filters)
            if (!filter.Filter(crew)) return false;
        return true;
    }
}
