using Engine;
using KelmSpace;

namespace App;

/// <summary>Saves a picture of each panel when it first lies on top and is at rest.</summary>
internal sealed class RoadAlbum
{
    private const double Rest = 0.4;

    private readonly string _folder;
    private readonly HashSet<string> _known = [];

    public RoadAlbum(string folder)
    {
        _folder = folder;
        Directory.CreateDirectory(folder);
    }

    /// <param name="pause">For how many seconds nothing has moved.</param>
    public void Look(double pause)
    {
        if (pause < Rest || UIMgr.Instance.AllPanels.FirstOrDefault(p => p.isEntered && UIMgr.Instance.IsPanelHighestShown(p)) is not { } top) return;
        if (_known.Add(top.GetType().Name)) Save(top.GetType().Name);
    }

    public void Save(string name) => Window.Capture().Save(Path.Combine(_folder, $"{_known.Count:00} {name}.png"));
}
