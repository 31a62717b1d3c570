/// <remarks>
/// The way that the player has come: the screens that he has gone on from, and those that are open. Who leaves one by <see cref="UIPanel.Return"/>
/// is where he was before. Whatever else closes it leads on, so it stays on the way until the player does something elsewhere.
/// </remarks>
public sealed partial class UIMgr
{
    private readonly List<Stop> trail = [];
    private bool _isMakingRoom;

    // Where the player has turned back. Wherever that leads, also if it takes a question or a request, he doesn't come here again.
    private UIPanel? _turnedBack;

    /// <summary>
    /// Shows again what the player was about, unless it is open: after a mission, a purchase or a reveal. A screen that finds nothing to show
    /// any more when it is its turn calls this, too.
    /// </summary>
    public void GoBack()
    {
        if (trail.Count == 0 || trail[^1].IsOpen) return;
        // A dialog alone would hang in the air.
        var first = trail.Count - 1;
        while (first > 0 && trail[first].IsOver && !trail[first - 1].IsOpen) first--;
        var left = trail[first..];
        trail.RemoveRange(first, left.Count);
        foreach (var stop in left) stop.Show();
    }

    /// <summary>Begins anew: whatever has been closed is behind the player.</summary>
    /// <returns>Takes up the old way again, unless the player is about something else by then.</returns>
    public Action BeginTrail()
    {
        var left = trail.FindAll(static stop => !stop.IsOpen);
        trail.RemoveAll(left.Contains);
        return () =>
        {
            if (trail.Exists(static stop => stop.IsOpen)) return;
            trail.Clear();
            trail.AddRange(left.Where(static stop => stop.Place is not { IsDestroyed: true }));
        };
    }

    /// <summary>For what is open without a panel of its own, such as a part of the home screen: it has a way back, too.</summary>
    public void Enter(Component place)
    {
        if (!Remembers(place)) trail.Add(new(place, isOver: false));
    }

    /// <summary>The player is done with this, and with what he has opened and closed there.</summary>
    public void Forget(Component place)
    {
        if (Find(place) is not (>= 0 and var index)) return;
        for (var i = trail.Count - 1; i >= index; i--)
            if (i == index || !trail[i].IsOpen) trail.RemoveAt(i);
    }

    /// <summary>Whether the player is there, or comes back.</summary>
    public bool Remembers(Component place) => Find(place) >= 0;

    /// <summary>Whether the player has come to the panel from another one.</summary>
    public bool LeadsBackFrom(UIPanel panel) => Find(panel) > 0;

    /// <summary>Has an action follow the panel. If it shows a screen that the player has come from, the way goes on from there.</summary>
    internal void LeadBack(UIPanel from, Action back)
    {
        if (Find(from) is >= 0 and var index) trail.Insert(index, new(null, isOver: false) { Resume = back });
    }

    /// <summary>Closes what the player is about, and whatever else the panel would lie below.</summary>
    /// <param name="leavesIt">Whether the panel closes, too, where it is open.</param>
    internal void MakeRoom(UIPanel next, bool leavesIt = false)
    {
        var isUppermost = true;
        _isMakingRoom = true;
        for (var layer = LayerNames.ItemInfoPopup; layer > LayerNames.Hud; layer--)
        {
            if (layer is >= LayerNames.TutorialMask and < LayerNames.ItemInfoPopup || activePanels[(int)layer] is not { } panel) continue;
            if (panel == next ? leavesIt : isUppermost || layer >= next.Layer) panel.Close();
            isUppermost = false;
        }
        _isMakingRoom = false;
    }

    /// <summary>The player does something: what has closed since he came to this panel, or to the home screen, is behind him.</summary>
    /// <param name="panel">Null for the world.</param>
    /// <param name="isWayBack">Whether he turns back there.</param>
    internal void TakeUp(UIPanel? panel, bool isWayBack = false)
    {
        if (panel is not { IsQuestion: true }) _turnedBack = isWayBack ? panel : null;
        if (panel is not (null or { Layer: <= LayerNames.Hud } or { IsPlace: true })) return;
        var last = trail.FindLastIndex(static stop => stop.IsOpen);
        trail.RemoveRange(last + 1, trail.Count - last - 1);
    }

    [ForgetsPlayer]
    internal static void ForgetTrail() => Instance.trail.Clear();

    private int Find(Component place) => trail.FindLastIndex(stop => stop.Place == place);

    private void Arrive(UIPanel panel)
    {
        if (!panel.IsPlace || trail.Exists(stop => stop.IsOpen && stop.Place == panel)) return;
        // Whoever comes to a screen once more has gone back there.
        if (trail.FindIndex(stop => stop.Place == panel && Equals(stop.Subject, panel.Subject)) is >= 0 and var known)
            for (var i = trail.Count - 1; i >= known; i--)
                if (!trail[i].IsOpen) trail.RemoveAt(i);
        trail.Add(new(panel, isOver: trail is [.., { IsOpen: true, Place: UIPanel below }] && below.Layer < panel.Layer));
    }

    /// <param name="givesWay">Whether another panel takes its place.</param>
    private void Depart(UIPanel panel, bool givesWay)
    {
        if (trail.Find(stop => stop.IsOpen && stop.Place == panel) is not { } left) return;
        if (panel == _turnedBack)
        {
            Forget(panel);
            return;
        }
        if (panel.Layer >= LayerNames.Popup && !givesWay)
        {
            // A dialog that has been answered has done its work.
            trail.Remove(left);
            return;
        }
        // The panel forgets both as it exits, which a fault in it must not prevent.
        try { (left.Subject, left.Resume, left.Tabs) = (panel.Subject, panel.Resumer(), [.. panel.Object.GetAllInChildren<ToggleGroup>().Select(static tabs => tabs.Current).OfType<Toggle>()]); }
        catch (Exception e)
        {
            Log.Exception(e, $"{panel.GetType().Name} can't be come back to");
            trail.Remove(left);
        }
    }

    /// <param name="isOver">Whether it was opened over the one before it.</param>
    private sealed class Stop(Component? place, bool isOver)
    {
        public Component? Place => place;
        public bool IsOver => isOver;
        public object? Subject { get; set; }

        /// <summary>Shows it as it was; null while it is open.</summary>
        public Action? Resume { get; set; }

        /// <summary>Which of its pages were chosen.</summary>
        public IReadOnlyList<Toggle> Tabs { get; set; } = [];

        public bool IsOpen => Resume is null;

        public void Show()
        {
            Resume!();
            if (place is not UIPanel { isEntered: true }) return;
            // A part that has closed with the screen chooses for itself when it is opened again.
            foreach (var tab in Tabs)
                if (tab.Live()?.Object.GetInParents<UIReactionRoot>() is { isEntered: true }) tab.IsOn = true;
        }
    }
}
