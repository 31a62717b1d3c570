/*
 * Shows one RankingPlace in a row that can be given another place later, so Set overwrites or
 * hides whatever the former one left. ShowCaptain deals with what only a captain has, and Paint
 * derives colours and sizes from a single tone and from whether the place is the player's own. A
 * press runs the action kept by the latest Set.
 */
using Leaderboard;
using VirtualList;

/// <summary>A place in a ranking: rank, face, name and points. The best three stand out, and the player's own place most of all.</summary>
public sealed class RankingRow : Component, IViewFor<RankingPlace>
{
    /// <summary>
    /// The index is the rank less one.
    /// </summary>
    private static readonly Color[] _podium = [UIConfig.UIColor.OrangeHighlight, UIConfig.UIColor.Orange, UIConfig.UIColor.OrangeDeep];
    private static readonly Color _own = UIConfig.UIColor.BlueHighlight;
    private static readonly (Color, Color) _ownBack = (Color.Parse("#2B5C93"), Color.Parse("#1A3A62"));

    private Box back = null!;
    private Button button = null!;
    private Text rankText = null!;
    private CrewAvatarDisplay face = null!;
    private Text nameText = null!;
    private Text levelText = null!;
    private Text pointsText = null!;

    private Action? _onPressed;

    public void Set(RankingPlace place)
    {
        // Below 1 the text is a word, not a number, and so gets no "#".
        rankText.Value = place.Rank < 1 ? LeaderboardEntry.RankText(place.Rank) : "#" + LeaderboardEntry.RankText(place.Rank);
        nameText.SetPlain(place.Name);
        ShowCaptain(place.Captain);
        pointsText.Object.SetActive(place.Points is not null);
        pointsText.Value = place.Points ?? "";
        _onPressed = place.OnPressed;
        button.Object.SetActive(_onPressed is not null);
        // A tone of the place's own wins over the player's blue, and that over the podium. Rank 4
        // asks for index 3 and rank 0 for -1; both get the default colour, whose alpha of 0 Paint
        // takes for no tone.
        Paint(place.Tone ?? (place.IsOwn ? _own : _podium.ElementAtOrDefault(place.Rank - 1)), place.IsOwn);
    }

    private void ShowCaptain(IPlayerDisplayInfo? captain)
    {
        face.Object.SetActive(captain is not null);
        // Without a captain the comparison with null is false, which hides the level as well.
        levelText.Object.SetActive(captain?.Level > 0);
        if (captain is null) return;
        face.SetFromPlayerDisplayInfo(captain);
        levelText.SetTextLocalized("CaptainLevel", captain.Level);
    }

    /// <param name="tone">The colour of the row; clear for the many that have none.</param>
    private void Paint(Color tone, bool isOwn)
    {
        var isPlain = tone.A == 0;
        (back.Color, back.To) = isOwn ? _ownBack : (Mix(0.4f), Mix(0.08f));
        (back.Edge, back.EdgeColor) = (isOwn ? 2 : 1, isPlain ? Theme.Color("edge-quiet") : tone.WithAlpha(isOwn ? 1 : 0.7f));
        face.Get<Box>()!.EdgeColor = isPlain ? Theme.Color("edge-muted") : isOwn ? Color.White : tone;
        (rankText.Color, rankText.Size) = isPlain ? (Theme.Color("muted"), 26) : (isOwn ? Color.White : tone, 30);
        (nameText.Weight, nameText.Size) = isOwn ? (700, 28) : (600, 24);
        levelText.Color = isOwn ? Theme.Color("text") : Theme.Color("muted");

        // Mixed with the blue of the panels, gold would turn grey.
        Color Mix(float share) => (isPlain ? Theme.Color("well") : Color.Lerp(Color.Black, tone, share)).WithAlpha(0.92f);
    }

    private void PressRow() => _onPressed?.Invoke();
}
