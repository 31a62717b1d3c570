using Engine;
using KelmSpace;

namespace App;

/// <summary>Saves a picture of each panel when it first lies on top and is at rest, and of everything that a tutorial says.</summary>
internal sealed class RoadAlbum
{
    public const double Rest = 0.4;

    private readonly string _folder;
    private readonly HashSet<string> _known = [];

    public RoadAlbum(string folder)
    {
        _folder = folder;
        Directory.CreateDirectory(folder);
    }

    /// <summary>Whether it has saved one.</summary>
    /// <param name="pause">For how many seconds nothing has moved.</param>
    public bool Look(double pause)
    {
        if (pause < Rest || UIMgr.Instance.AllPanels.FirstOrDefault(p => p.isEntered && UIMgr.Instance.IsPanelHighestShown(p)) is not { } top) return false;
        var words = UIMgr.Instance.FindPanel<TutorialTooltipPanel>() is { isEntered: true } tooltip
            ? string.Join(' ', tooltip.Object.GetAllInChildren<Text>().Select(text => text.Value)) : "";
        if (!_known.Add(top.GetType().Name + words)) return false;
        Save(top.GetType().Name);
        return true;
    }

    public void Save(string name) => Window.Capture().Save(Path.Combine(_folder, $"{_known.Count:00} {name}.png"));
}
