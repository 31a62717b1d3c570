/// <summary>
/// What a player leaves for another screen, such as the shop, and finds again as it was: the panel with which he goes, and what lies
/// between that and the other screen. A dialog alone would hang in the air.
/// </summary>
public sealed class ScreensLeft
{
    private readonly List<(UIPanel Panel, Action Resume)> _panels;

    /// <param name="origin">The panel with which the player goes.</param>
    /// <param name="next">The layer of the other screen.</param>
    /// <param name="back">Shows the origin as it was, where its <see cref="UIPanel.Resumer"/> doesn't do that.</param>
    public ScreensLeft(UIPanel origin, UIMgr.LayerNames next, Action? back = null) => _panels =
    [
        .. UIMgr.Instance.AllPanels.Where(panel => panel is { isEntered: true, ExclusiveToLayer: true, IsQuestion: false } && panel.Layer >= next && panel.Layer < origin.Layer)
            .OrderBy(panel => panel.Layer).Select(panel => (panel, panel.Resumer())),
        (origin, back ?? origin.Resumer()),
    ];

    /// <summary>Closes what the other screen has not taken the place of.</summary>
    public void Close()
    {
        foreach (var (panel, _) in _panels.AsEnumerable().Reverse())
            if (panel.isEntered) panel.Close();
    }

    public void Resume() => _panels.ForEach(left => left.Resume());
}
