/// <summary>
/// Closes the menu, then ensures the map's panel and opens the map in the callback.
/// </summary>
public sealed class StarMapArea() : NavigationArea("SectorMapUIPanel", null, "map")
{
    protected override void Open(Action? returnAction)
    {
        UIMgr.Instance.ClosePanel<MenuPanel>();
        UIMgr.Instance.EnsurePanel<SectorMapUIPanel>(_ => SectorMapPanel.instance!.open = true);
    }
}
