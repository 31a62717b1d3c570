/// <summary>
/// Gives HomeButton the Menu area, the number 40 and SettingsPanel.
/// </summary>
public sealed class SettingsHomeButton() : HomeButton(HomeArea.Menu, 40, "settings", "HomeSettings", panel: "SettingsPanel");
