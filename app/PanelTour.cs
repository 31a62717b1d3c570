using Engine;
using KelmSpace;

namespace App;

/// <summary>
/// Opens every panel of the game with a sample, one after the other, and saves a picture of each. Ends with 1 when one did not open, or
/// had something on it that the pointer cannot reach.
/// </summary>
internal sealed class PanelTour : Watcher
{
    private const double Rest = 0.8, Longest = 12;

    private readonly Activity _activity = new();
    private readonly Autopilot _autopilot;
    private readonly string _folder;
    private readonly IEnumerator<object?> _way;
    private double _pause;
    private bool _hasFailed;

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
        if (!_autopilot.HasArrived || _way.MoveNext()) return false;
        if (_hasFailed) End(1);
        return !_hasFailed;
    }

    private void Note(string fault)
    {
        Console.Error.WriteLine(fault);
        _hasFailed = true;
    }

    private IEnumerable<object?> Go()
    {
        foreach (var panel in NavigationIndex.GetAllPanels().Select(p => p.subclass))
        {
            Autopilot.Open(panel, Note);
            yield return null;
            var end = Seconds + Longest;
            while (Seconds < end && !(_pause > Rest && UIMgr.Instance.FindPanel(panel) is { isEntered: true })) yield return null;
            if (UIMgr.Instance.FindPanel(panel) is { isEntered: true })
            {
                Window.Capture().Save(Path.Combine(_folder, $"{panel.Name}.png"));
                foreach (var fault in Reach.Faults()) Note($"{panel.Name}: {fault}");
            }
            else Note($"{panel.Name} did not open");
            UIMgr.Instance.ReturnToHUD();
            while (_pause < Rest / 4 && Seconds < end + Longest) yield return null;
        }
    }
}
