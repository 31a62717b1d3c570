using Core.Service;
using Game;
using Game.Activities;
using Game.Extensions;
using Game.Offers;
using Game.Shop;
using KelmSpace;
using Voyages;

/// <remarks>Where messages, pushes and the developer console lead: "goto" and the name of a screen.</remarks>
public static partial class Swrve
{
    private const string Goto = "goto";

    private static readonly TimeSpan _repetition = TimeSpan.FromSeconds(1);
    private static readonly Dictionary<string, DateTime> actionsHandled = [];

    // A ship that is under way is what a message about voyages is about; otherwise the next one is.
    private static readonly Place _voyages = new("voyage", "gf_voyages", static () => VoyageService.Instance.OpenVoyageUiAsync().Forget());

    private static readonly Dictionary<string, Place> _places = new(StringComparer.OrdinalIgnoreCase)
    {
        ["voyagedetailspanel"] = _voyages,
        ["voyageselectpanel"] = _voyages,
        ["storefront"] = new("portal", null, static () => ShopPanel.OpenAsync(store: ShopPanel.CrewStore).Forget()),
        ["dailyactivitypanel"] = new("activities", null, ActivitiesPanel.OpenTo),
        ["zarvowheelpanel"] = new("dice", null, static () => UIMgr.Instance.GotoPanel<ZarvoWheelPanel>()),
    };

    /// <summary>Does what a message asks for. The same within a second counts once.</summary>
    public static void HandleCustomAction(string action)
    {
        if (action.StartsWith(Goto, StringComparison.Ordinal) && !RecentlyHandled(action)) GoToPanelNamed(action[Goto.Length..]);
        else Log.Warning($"SWRVE: Already went to panel {action}");
    }

    /// <summary>The place to which a cleaned action leads; null when there is none.</summary>
    public static Place? FindPlace(string action) => action.StartsWith(Goto, StringComparison.Ordinal) ? FindPanel(action[Goto.Length..]) : null;

    private static bool RecentlyHandled(string action)
    {
        var now = Clock.UtcNow;
        var isRecent = actionsHandled.TryGetValue(action, out var last) && now - last <= _repetition;
        actionsHandled[action] = now;
        return isRecent;
    }

    private static void GoToPanelNamed(string name)
    {
        if (FindPanel(name) is not { } place) Log.Error($"Swrve custom action cannot find panel named: {name}");
        else if (place.Feature is { } feature && !Character.Get.IsFeatureUnlocked(feature)) FeatureUnlocks.ExplainLock(feature);
        else
        {
            // Below another screen nobody would see it.
            if (UIMgr.Instance.TopPanel is { Layer: >= UIMgr.LayerNames.Fullscreen and <= UIMgr.LayerNames.Store } top && !(top is ShopPanel && place == _places["storefront"])) top.Close();
            place.Open();
        }
    }

    /// <summary>Also a panel that only the index knows opens as its button on the home screen does, and no earlier.</summary>
    private static Place? FindPanel(string name)
    {
        if (_places.TryGetValue(name, out var known)) return known;
        if (NavigationIndex.GetPanelTypeNamed(name) is not { } panel) return null;
        var button = HomeParts.Buttons.FirstOrDefault(button => button.LeadsTo(panel));
        return button is null ? new(null, null, () => UIMgr.Instance.GotoPanel(panel)) : new(button.Icon, button.Feature, button.Open);
    }

    /// <param name="Icon">The picture that stands for it, if there is one.</param>
    /// <param name="Feature">What has to be open before it can be entered.</param>
    public sealed record Place(string? Icon, string? Feature, Action Open);
}
