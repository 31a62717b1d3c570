using Engine;
using Game;
using KelmSpace;

namespace App;

/// <summary>
/// Opens every panel of the game with a sample, one after the other, and each of its tabs, saves a picture of each, and leaves by the
/// back key. Ends with 1 when one did not open or could not be left, after an error, and when a text was missing or cut off or something
/// lay where the pointer cannot reach it.
/// </summary>
internal sealed class PanelTour : Watcher
{
    // In seconds of the game, which has so many frames in each of them: as fast as the machine makes them, and without most pictures.
    private const double Rest = 0.9, LongestMotion = 6;
    private const int FrameRate = 10;
    private const double PictureShare = 0.1;

    // In true seconds.
    private const double PanelPatience = 300, TourPatience = 3600;

    // What a panel has opened itself, such as a list, is left first, and rewards are shown one after the other.
    private const int MostBacks = 20;

    // Groups of more are filters.
    internal const int MostTabs = 6;

    /// <summary>Those that the back key is not for.</summary>
    internal static readonly HashSet<Type> Staying =
    [
        typeof(HUD), typeof(HUDHideable),
        // They stand beside others, or come and go by themselves.
        typeof(ActionPreviewPopup), typeof(CinematicBarsPanel), typeof(LoadingServerPanel), typeof(NotificationPopupPanel), typeof(NotKeptPanel),
        typeof(NPESubtitlesPanel), typeof(TutorialMaskPanel),
        // They need an answer, or a choice of several things.
        typeof(AgeGatePopupPanel), typeof(BeholdPanel), typeof(LegalDisclosurePopup), typeof(PurchaseResultsPanel),
        // Only who has the game from a store is asked.
        typeof(RatingPopup),
    ];

    private readonly Activity _activity = new();
    private readonly Autopilot _autopilot;
    private readonly Hand _hand = new(Input.Source!);
    private readonly string _folder;
    private readonly IEnumerator<object?> _way;
    private string _place = "The way home";
    private Task _saving = Task.CompletedTask;
    private double _pause, _loading, _begin;
    private int _pictures;
    private bool _hasFailed;

    public PanelTour(string folder, Autopilot autopilot)
    {
        (_folder, _autopilot) = (folder, autopilot);
        Directory.CreateDirectory(folder);
        _way = Go().GetEnumerator();
        Input.Source = _hand;
        Log.Written += entry =>
        {
            if (entry.Level >= LogLevel.Error) Note("An error was logged");
        };
    }

    protected override double Patience => TourPatience;

    /// <summary>Whether all is still, or a screen that never stops moving, and asks the server again and again, has had its time.</summary>
    private bool IsResting => _pause > Rest || Clock.Time > Math.Max(_loading + Rest, _begin + LongestMotion);

    protected override bool Look()
    {
        _pause = _activity.Pause;
        if (Activity.IsLoading) _loading = Clock.Time;
        if (!_autopilot.HasArrived) return false;
        // The server's time is not the game's: whoever waits for it does so in true seconds.
        Clock.CaptureRate = Activity.IsLoading ? 0 : FrameRate;
        if (_way.MoveNext()) return false;
        _saving.Wait();
        Console.WriteLine($"{_pictures} pictures of {NavigationIndex.GetAllPanels().Count} panels, after {Seconds:0} s");
        if (_hasFailed) End(1);
        return !_hasFailed;
    }

    private void Note(string fault)
    {
        Console.Error.WriteLine($"{_place}: {fault}");
        _hasFailed = true;
    }

    private IEnumerable<object?> Go()
    {
        Window.Hurry(TourPatience, PictureShare);
        foreach (var type in NavigationIndex.GetAllPanels().Select(panel => panel.subclass))
        {
            _place = type.Name;
            _begin = Clock.Time;
            var isWanting = false;
            Autopilot.Open(type, fault =>
            {
                isWanting = true;
                Note(fault);
            });
            // One that has been loaded before comes up at once, and is waited for all the same.
            _activity.Press();
            yield return null;
            var end = Seconds + PanelPatience;
            while (!isWanting && Seconds < end && !(IsResting && UIMgr.Instance.FindPanel(type) is { isEntered: true })) yield return null;
            if (UIMgr.Instance.FindPanel(type) is { isEntered: true } panel)
            {
                Examine();
                foreach (var moment in PressTabs(panel)) yield return moment;
                foreach (var moment in Leave(panel)) yield return moment;
            }
            else if (!isWanting) Note("It did not open");
            UIMgr.Instance.ReturnToHUD();
            _begin = Clock.Time;
            yield return null;
            while (!IsResting) yield return null;
        }
    }

    private void Examine()
    {
        var (picture, path) = (Window.Capture(), Path.Combine(_folder, $"{_place}.png"));
        // One at a time: the server, too, needs threads.
        _saving.Wait();
        _saving = Task.Run(() => picture.Save(path));
        _pictures++;
        foreach (var fault in Reach.Faults().Concat(Wording.Faults())) Note(fault);
    }

    private IEnumerable<object?> PressTabs(UIPanel panel)
    {
        var count = 1;
        foreach (var group in panel.Object.GetAllInChildren<ToggleGroup>().Where(group => group.Toggles.Count <= MostTabs))
        {
            var first = group.Current;
            // It is left as it was.
            foreach (var tab in group.Toggles.Where(tab => tab != first).Append(first).OfType<Toggle>().ToList())
            {
                if (tab.Live() is null || !Pressable.All().Contains(tab.Object)) continue;
                foreach (var moment in Do(() => _hand.Click(tab.Object))) yield return moment;
                if (tab == first) continue;
                _place = $"{panel.GetType().Name}-{++count}";
                Examine();
            }
        }
        _place = panel.GetType().Name;
    }

    private IEnumerable<object?> Leave(UIPanel panel)
    {
        if (Staying.Contains(panel.GetType())) yield break;
        for (var i = 0; i < MostBacks && panel.isEntered; i++)
        {
            foreach (var moment in Do(() => _hand.Press(Key.Escape))) yield return moment;
            // Whoever leaves a battle is asked whether he gives up.
            if (panel is not ConfirmationPopupPanel && UIMgr.Instance.IsPanelOpen<ConfirmationPopupPanel>()) break;
        }
        if (SceneTree.FindAll<Text>().Any(text => text.Value == LanguageManager.Get("QuitConfirmTitle"))) Note("The back key would leave the game");
        else if (panel.isEntered && !UIMgr.Instance.IsPanelOpen<ConfirmationPopupPanel>()) Note("The back key does not leave it");
    }

    /// <summary>Does something with the hand, and waits for what comes of it.</summary>
    private IEnumerable<object?> Do(Action move)
    {
        move();
        while (_hand.IsBusy) yield return null;
        _activity.Press();
        _begin = Clock.Time;
        yield return null;
        while (!IsResting) yield return null;
    }
}
