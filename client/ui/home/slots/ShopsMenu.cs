/// <summary>
/// Its door, at 30, glows when an unlocked, offered entry does.
/// </summary>
public sealed class ShopsMenu() : HomeMenu(30, "shop", "HomeShops", HomeArea.Shops);
