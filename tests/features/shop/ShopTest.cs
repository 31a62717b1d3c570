namespace Tests.Features.Shop;

/// <summary>A captain in the middle of the game, with all that the shop needs.</summary>
public abstract class ShopTest : GameTest
{
    protected ShopTest()
    {
        LoadConfig();
        SignInAsVeteran();
        SignInToShops();
        LoadPanels();
    }
}
