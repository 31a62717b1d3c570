/*
 * Gives Account a shopConfig that exists from the start, never initially null.
 */
using Game.Shop;

public sealed partial class Account
{
    public ShopConfig shopConfig = new();
}
