using Game;

/// <summary>Says which crew a list leaves out. The list owns the crew, and shows them anew after each change.</summary>
public abstract class AbstractCrewListFilter : Component
{
    private readonly SearchBar searchBar = null!;

    public Signal OnChange { get; } = new();

    public bool SearchFieldActive => searchBar.searchFieldActive;

    /// <summary>Begins without a search.</summary>
    public virtual void Open()
    {
        searchBar.OnSearched.Remove(InvokeOnChange);
        searchBar.OnSearched.Add(InvokeOnChange);
        searchBar.Reset();
    }

    public virtual void Clear() => searchBar.Close();

    /// <summary>True hides the crew member.</summary>
    public virtual bool ShouldFilter(ICrew crew) => SearchFieldActive && !crew.MatchesByNameOrTrait(searchBar.Text);

    protected void InvokeOnChange() => OnChange.Raise();
}
