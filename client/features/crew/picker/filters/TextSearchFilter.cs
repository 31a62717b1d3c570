using Game;

namespace Kelm.Scripts.UI.Utility.SelectCrewPanelFilter;

/// <summary>Finds crew by what the player types: part of a name or of a trait.</summary>
public sealed class TextSearchFilter : ICrewFilter, IUpdatableCrewFilter
{
    private readonly SearchBar targetText;

    public TextSearchFilter(SearchBar bar)
    {
        targetText = bar;
        bar.OnSearched.Add(OnUpdated.Raise);
    }

    public Signal OnUpdated { get; } = new();

    public bool Filter(Crew? crew) => crew is null || crew.MatchesByNameOrTrait(targetText.Text);
}
