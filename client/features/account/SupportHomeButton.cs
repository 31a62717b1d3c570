/// <summary>
/// Gives HomeButton the Menu area, the number 50 and ContactSupportPanel.
/// </summary>
public sealed class SupportHomeButton() : HomeButton(HomeArea.Menu, 50, "support", "HomeSupport", panel: "ContactSupportPanel");
