namespace Game.Activities.SeasonTransition;

/// <summary>The first page of a season: its name, who has come for it, and how long it lasts.</summary>
public sealed class SeasonStartDisplay : Component
{
    private readonly Text _header = null!;
    private readonly Text _description = null!;
    private readonly TimerDisplay _timerDisplay = null!;
    private readonly AlbumPhoto[] photos = [];

    public void Show(UIPanel parent, Season.Season season)
    {
        Object.SetActive(true);
        _header.SetTextLocalized("SeasonTransitionStartHeader", season.title);
        _description.SetPlain(season.description ?? "");
        foreach (var (i, photo) in photos.Index()) photo.Show(season.exclusiveCrew.ElementAtOrDefault(i));
        _timerDisplay.Set(season.endAt, parent.Close, clearOnComplete: true);
    }

    public void Hide()
    {
        _timerDisplay.Clear();
        Object.SetActive(false);
    }
}
