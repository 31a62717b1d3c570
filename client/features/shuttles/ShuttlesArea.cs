/// <summary>
/// Passes three fixed names to NavigationArea and adds no behaviour itself.
/// </summary>
public sealed class ShuttlesArea() : NavigationArea("ShuttleBayPanel", "gf_shuttleadventures", "shuttle_adventure");
