using Engine;
using KelmSpace;

namespace App;

/// <summary>Opens every panel of the game with a sample, one after the other, and saves a picture of each.</summary>
internal sealed class PanelTour : Watcher
{
    private const double Rest = 0.8, Longest = 12;

    private readonly Activity _activity = new();
    private readonly Autopilot _autopilot;
    private readonly string _folder;
    private readonly IEnumerator<object?> _way;
    private double _pause;

    public PanelTour(string folder, Autopilot autopilot)
    {
        (_folder, _autopilot) = (folder, autopilot);
        Directory.CreateDirectory(folder);
        _way = Go().GetEnumerator();
    }

    protected override double Patience => 900;

    protected override bool Look()
    {
        _pause = _activity.Pause;
        return _autopilot.HasArrived && !_way.MoveNext();
    }

    private IEnumerable<object?> Go()
    {
        foreach (var panel in NavigationIndex.GetAllPanels().Select(p => p.subclass))
        {
            Autopilot.Open(panel, Console.Error.WriteLine);
            yield return null;
            var end = Seconds + Longest;
            while (Seconds < end && !(_pause > Rest && UIMgr.Instance.FindPanel(panel) is { isEntered: true })) yield return null;
            if (UIMgr.Instance.FindPanel(panel) is { isEntered: true }) Window.Capture().Save(Path.Combine(_folder, $"{panel.Name}.png"));
            else Console.Error.WriteLine($"{panel.Name} did not open");
            UIMgr.Instance.ReturnToHUD();
            while (_pause < Rest / 4 && Seconds < end + Longest) yield return null;
        }
    }
}
