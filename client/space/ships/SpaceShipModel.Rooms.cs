namespace KelmSpace;

// The ship as a plan in lines of light.
public sealed partial class SpaceShipModel
{
    private const double fadeDuration = 1;

    private bool _showRooms;

    /// <summary>Changes between the ship and its plan. A ship that is not to be seen yet shows it at once.</summary>
    public void ShowRooms(bool show)
    {
        if (show == _showRooms) return;
        _showRooms = show;
        if (_sounds is null)
        {
            hull.Blueprint = show ? 1 : 0;
            return;
        }
        Tween.To(hull, static h => h.Blueprint, static (h, v) => h.Blueprint = v, show ? 1 : 0, fadeDuration);
        if (!SpaceCamera.exists || SpaceCamera.instance.screenOverlay is not { } overlay) return;
        overlay.Enabled = true;
        Tween.To(overlay, static o => o.intensity, static (o, v) => o.intensity = v, show ? 1 : 0, fadeDuration).OnComplete(() => overlay.Enabled = _showRooms);
    }
}
