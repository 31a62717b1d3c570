using VirtualList;

/// <summary>
/// A ranking or its rewards, of any length. The player's own row stays in sight: scrolled away, it rests at the edge behind which it
/// is, and a press leads there. Without a source the list waits for one.
/// </summary>
public sealed class RankingList : VirtualLineList
{
    private const double WayTime = 0.35;
    private const double FadeTime = 0.2;
    private const double FadeInterval = 0.04;

    private readonly SceneObject waiting = null!;
    private readonly SceneObject note = null!;
    private readonly Text noteText = null!;
    private readonly Button againButton = null!;
    private readonly SceneObject ownPlace = null!;
    private readonly SceneObject ownRow = null!;

    private bool _hasCome;

    /// <summary>The text of a list that has nothing to show.</summary>
    public string emptyKey { get; set; } = "RankingEmpty";

    protected override int ScrollAxis => 1;

    private int OwnIndex => (Source as IRankingSource)?.OwnIndex ?? -1;
    private bool IsOwnBehind => ItemCount > 0 && OwnIndex >= ItemCount;

    /// <summary>Says that the list has not arrived, until it gets a source, and lets the player try again.</summary>
    public void ShowFailure(Action tryAgain) => SetSource(new Failure(tryAgain));

    protected override void OnInvalidate()
    {
        base.OnInvalidate();
        // The last row must not lie below the one that rests at the foot.
        if (IsOwnBehind) SetContentLength(Content.Height + spacing + cellSize);
        _hasCome |= waiting.ActiveSelf && ItemCount > 0;
        waiting.SetActive(Source is null);
        note.SetActive(Source is { Count: 0 });
        noteText.Key = Source is Failure ? "RankingFailed" : emptyKey;
        againButton.Object.SetActive(Source is Failure);
        ownPlace.SetActive(false);
    }

    protected override void OnLateFrame()
    {
        if (_hasCome) LightRows();
        var side = FindOwn();
        if (side != 0)
        {
            ownPlace.Rect.Stretch(0, padding.X, padding.Z);
            ownPlace.Rect.Place(1, side < 0 ? 0 : Viewport.Height - cellSize, cellSize);
            if (!ownPlace.ActiveSelf) FillOwn();
        }
        ownPlace.SetActive(side != 0);
    }

    /// <summary>Where the player's own row is: above what is in view, -1, below, 1, or 0 if it is in view or there is none.</summary>
    private int FindOwn()
    {
        if (OwnIndex < 0 || ItemCount == 0) return 0;
        if (IsOwnBehind) return 1;
        var start = StartOf(OwnIndex) - Content.AnchoredPosition.Y;
        return start < -1 ? -1 : start + cellSize > Viewport.Height + 1 ? 1 : 0;
    }

    /// <summary>What has been awaited appears row by row.</summary>
    private void LightRows()
    {
        _hasCome = false;
        for (var i = StartIndex; i < EndIndex; i++)
        {
            if (GetCell(i)?.GetOrAdd<CanvasGroup>() is not { } row) continue;
            row.Alpha = 0;
            row.TweenAlpha(1, FadeTime).Delay((i - StartIndex) * FadeInterval);
        }
    }

    private void FillOwn()
    {
        if (ownRow.Children.Count == 0) Templates.Create(tilePrefab, ownRow).Rect.Fill();
        Source!.SetItem(ownRow.Children[0], OwnIndex);
    }

    private void GoToOwn()
    {
        if (!IsOwnBehind) Content.TweenAnchoredPosition(GetCenteredScrollPosition(OwnIndex), WayTime).Ease(Ease.OutCubic);
    }

    private void TryAgain()
    {
        var failure = (Failure)Source!;
        RemoveSource();
        failure.TryAgain();
    }

    private sealed record Failure(Action TryAgain) : IListSource
    {
        public int Count => 0;

        public void SetItem(SceneObject view, int index) { }
    }
}
