/*
 * Fills one ItemDisplay tile from rewards, items, shop contents and crafting needs, and checks
 * what a player would see and click. The constructor loads the game data and makes the tile from
 * its template. Amount, Name and Stars then read the scene objects below the tile, which they find
 * through Part, instead of trusting the tile's own fields. Many tests fill the same tile more than
 * once, because a fill has to clear what the one before it left behind.
 */
using CorvaneEngine;
using Game.Archetype;

namespace Tests;

public sealed class ItemDisplayTests : GameTest
{
    /// <summary>
    /// xUnit makes a new instance of the class for each case, so no tile is carried from one test
    /// to another.
    /// </summary>
    private readonly ItemDisplay _tile;

    public ItemDisplayTests()
    {
        LoadConfig();
        SignInAsVeteran();
        LoadContent();
        _tile = Templates.Create<ItemDisplay>("ItemTile", UIMgr.Root);
    }

    /// <summary>What the tile says about how many there are; null when it says nothing.</summary>
    private string? Amount => Part("amountObj") is { IsActive: true } badge ? badge.GetInChildren<Text>()!.Value : null;
    private string Name => Part("rewardName")!.Get<Text>()!.Value;
    /// <summary>
    /// Counts the lit stars. A hidden display counts as 0, whatever its children are set to.
    /// </summary>
    private int Stars => Part("rarityDisplay") is { IsActive: true } stars ? stars.Children.Count(star => star.IsActive) : 0;

    /// <summary>
    /// A quantity of 1 shows no amount, and a percentage takes the place of the quantity. Currency
    /// and behold rewards show no stars in spite of rarity 3, and a rarity of -1 counts as none.
    /// </summary>
    [Theory]
    [InlineData("'type': 'item', 'quantity': 1, 'rarity': 2", null, 2)]
    [InlineData("'type': 'item', 'quantity': 2, 'rarity': 0", "2", 0)]
    [InlineData("'type': 'item', 'quantity': 1200, 'rarity': -1", "1,200", 0)]
    [InlineData("'type': 'currency', 'quantity': 50, 'rarity': 3", "50", 0)]
    [InlineData("'type': 'behold', 'quantity': 1, 'rarity': 3", null, 0)]
    [InlineData("'type': 'crew', 'quantity': 1, 'rarity': 4", null, 4)]
    [InlineData("'type': 'dispute', 'quantity': 3, 'rarity': 1, 'quantity_as_percentage_increase': 15", "+15%", 1)]
    public void ARewardSaysWhatItIsWorth(string reward, string? amount, int stars)
    {
        // Whatever it showed before must not count.
        _tile.Set(Read<Reward>("{'type': 'currency', 'quantity': 7, 'claimed': true, 'rarity': 5}"));
        // Set on the tile directly, so the next fill has to clear it.
        _tile.claimed = true;
        // The doubled braces are literal, so the text from the case ends up inside one pair of
        // braces.
        _tile.Set(Read<Reward>($"{{{reward}}}"));
        Assert.Equal((amount, stars, false), (Amount, Stars, _tile.claimed));
    }

    [Fact]
    public void IngredientsCompareWhatThereIsWithWhatItTakes()
    {
        var coil = Run(ArchetypeCache.Get.FetchBySymbolAsync<ItemArchetype>("copper_coil"))!;
        // The badge reads "owned / needed". The last argument, used below, replaces that text
        // altogether.
        _tile.SetForCraft(coil, 0, 5, Color.White, null);
        Assert.Equal(("Copper Coil", "0 / 5"), (Name, Amount));
        _tile.SetForCraft(coil, 3, 5, Color.White, null, "Done");
        Assert.Equal("Done", Amount);
    }

    [Theory]
    [InlineData(3004, "1,200", "+5")]
    [InlineData(99, null, "+5")]
    public void AShopSaysWhatTheCaptainHasAlready(int archetype, string? owned, string more)
    {
        // With showQuantityOwned the normal badge holds what the player owns, and the 5 on offer
        // moves to the bonus badge. Archetype 99 isn't owned, so its normal badge stays hidden.
        _tile.Set(new StoreLayoutGridContent { amount = 5, gameItem = new() { type = Reward.Type.item, id = archetype } }, showQuantityOwned: true);
        Assert.Equal((owned, more), (Amount, Part("amountObjBonus")!.GetInChildren<Text>()!.Value));
        // Without the flag the 5 returns to the normal badge, and the bonus badge from the last
        // fill must go.
        _tile.Set(new StoreLayoutGridContent { amount = 5, title = "Crate" });
        Assert.Equal(("Crate", "5", false), (Name, Amount, Part("amountObjBonus")!.IsActive));
    }

    [Theory]
    [InlineData("navigator_keystone", "_keystoneImages")]
    [InlineData("navigator_keystone_crate", "_keystoneCrateImages")]
    [InlineData("market_coins", "imgReward")]
    public void KeystonesHaveArtOfTheirOwn(string symbol, string shown)
    {
        _tile.Set(new Reward { type = Reward.Type.managed_currency, symbol = symbol });
        // Exactly one of the three pictures may be active. Part finds inactive ones too, so a
        // missing picture fails here instead of passing as hidden.
        Assert.Equal([shown], new[] { "imgReward", "_keystoneImages", "_keystoneCrateImages" }.Where(part => Part(part)!.IsActive));
    }

    /// <summary>A tile of a list gets a new action with each fill, and the last one counts.</summary>
    [Fact]
    public void AClickDoesWhatTheLastFillSaid()
    {
        List<string> done = [];
        var items = Character.Get.items;
        _tile.Set(items[0], onClick: () => done.Add("first"));
        _tile.Set(items[1], onClick: () => done.Add("second"));
        var button = _tile.Object.Get<Button>()!;
        button.OnClick.Raise();
        Assert.Equal(["second"], done);
        // With neither an action nor the default handler there is nothing to click, so the button
        // is disabled.
        _tile.Set(items[0], useDefaultClickHandler: false);
        Assert.False(button.Enabled);
        // What has no click looks as ever, also when something locks the screen.
        var look = button.Background!.Color;
        // Locking and unlocking the root group makes the button work out its state again, and 20
        // frames give a colour fade time to show.
        var group = UIMgr.GetRootCanvasGroup();
        group.Interactable = false;
        group.Interactable = true;
        Frames(20);
        Assert.Equal(look, button.Background.Color);
        // A fill without an action brings back the default click, which opens the item's popup.
        _tile.Set(items[0]);
        AsyncPanelLoader.EnsureExists();
        button.OnClick.Raise();
        RunUntil(() => UIMgr.Instance.IsPanelOpen<ItemInfoPopup>());
    }

    [Fact]
    public void TilesPopUpOneAfterTheOtherAndCountUp()
    {
        // The returned time covers both the delay and the animation: 0.2 + 0.3 = 0.5.
        Assert.Equal(0.5, _tile.AnimateIn(0.2, 0.3), 6);
        _tile.Set(new Reward { type = Reward.Type.currency, quantity = 9 });
        // The fill cuts the running animation short, as a tile must not stay small when it is
        // reused.
        Assert.Equal(1, _tile.Transform.LocalScale.X);
        _tile.AnimateAmount(100, delay: 0.5);
        Frames(30);
        // The badge is hidden during the delay, even though the fill had set 9.
        Assert.Null(Amount);
        Frames(15);
        Assert.InRange(_tile.amount, 20, 80);
        Frames(30);
        Assert.Equal("100", Amount);
    }

    /// <summary>A grid that scrolls fills tiles all the time.</summary>
    [Fact]
    public void AFillAllocatesNoMoreThanItsTexts()
    {
        Item[] items = [.. Character.Get.items.Take(2)];
        // Both pictures are on the screen already.
        foreach (var item in items) Templates.Create<ItemDisplay>("ItemTile", _tile.Object.Parent!).Set(item);
        // Waits for the pictures, so that loading them doesn't count as part of a fill.
        RunUntil(() => SceneTree.FindAll<WebSprite>().Where(picture => picture.ImageRef is not null).All(picture => picture.Sprite is not null));
        long Fill(int times)
        {
            var bytes = 0L;
            for (var i = 0; i < times; i++)
            {
                // Only Set is measured. The frame that follows lies outside the two readings.
                var before = GC.GetAllocatedBytesForCurrentThread();
                _tile.Set(items[i % 2]);
                bytes += GC.GetAllocatedBytesForCurrentThread() - before;
                Frames(1);
            }
            return bytes / times;
        }
        // A first run pays for compiling and for buffers that grow once.
        Fill(100);
        // The average is cut to whole bytes, so 200 fills may take just under 13,000 bytes
        // together.
        Assert.InRange(Fill(200), 0, 64);
    }

    /// <summary>
    /// Tries the object's name first and then the names of the components below, inactive ones
    /// included. Gives null when neither matches.
    /// </summary>
    private SceneObject? Part(string name) => _tile.Object.Find(name) ?? _tile.Object.GetAllInChildren<Component>(includeInactive: true).FirstOrDefault(part => part.Name == name)?.Object;
}
