/// <summary>
/// Hands its base order 30, after collections and dailies.
/// </summary>
public sealed class ShopsHomeButton() : HomeMenuButton(30, "shop", "HomeShops", HomeArea.Shops);
