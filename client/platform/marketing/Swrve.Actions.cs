using Game.Shop;
using KelmSpace;

/// <remarks>Where messages, pushes and the developer console lead: "goto" and the name of a screen.</remarks>
public static partial class Swrve
{
    private const string Goto = "goto";

    private static readonly TimeSpan _repetition = TimeSpan.FromSeconds(1);
    private static readonly Dictionary<string, DateTime> actionsHandled = [];

    /// <summary>Does what a message asks for. The same within a second counts once.</summary>
    public static void HandleCustomAction(string action)
    {
        if (action.StartsWith(Goto, StringComparison.Ordinal) && !RecentlyHandled(action)) GoToPanelNamed(action[Goto.Length..]);
        else Log.Warning($"SWRVE: Already went to panel {action}");
    }

    /// <summary>The place to which a cleaned action leads; null when there is none.</summary>
    public static GamePlace? FindPlace(string action) => action.StartsWith(Goto, StringComparison.Ordinal) ? GamePlaces.OfMessage(action[Goto.Length..]) : null;

    private static bool RecentlyHandled(string action)
    {
        var now = Clock.UtcNow;
        var isRecent = actionsHandled.TryGetValue(action, out var last) && now - last <= _repetition;
        actionsHandled[action] = now;
        return isRecent;
    }

    private static void GoToPanelNamed(string name)
    {
        var place = GamePlaces.OfMessage(name);
        if (place is { IsLocked: true }) place.Enter();
        else if (place is { Exists: true })
        {
            MakeWay(place);
            place.OpenFor(name);
        }
        else if (place is null && NavigationIndex.GetPanelTypeNamed(name) is { } panel)
        {
            MakeWay(null);
            UIMgr.Instance.GotoPanel(panel);
        }
        else Log.Error($"Swrve custom action cannot find panel named: {name}");
    }

    /// <summary>Below another screen nobody would see it.</summary>
    private static void MakeWay(GamePlace? place)
    {
        if (UIMgr.Instance.TopPanel is { Layer: >= UIMgr.LayerNames.Fullscreen and <= UIMgr.LayerNames.Store } top && !(top is ShopPanel && place is StorePlace)) top.Close();
    }
}
