/// <summary>
/// Hands its base order 20, between collections and shops.
/// </summary>
public sealed class DailiesHomeButton() : HomeMenuButton(20, "daily", "HomeDailies", HomeArea.Dailies);
