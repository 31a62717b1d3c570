/// <summary>
/// Its door stands second; its badge adds up the entries' weights.
/// </summary>
public sealed class DailiesMenu() : HomeMenu(20, "daily", "HomeDailies", HomeArea.Dailies);
