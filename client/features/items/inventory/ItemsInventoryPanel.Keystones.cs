/*
 * Shows the chosen keystone or crate and carries out what its buttons offer: dusting, selling,
 * crafting crew and opening crates. SelectItem fills the same fields as for items and
 * ShowZarodButtons decides which buttons fit. Each action reads _selectedZarodItem anew when
 * pressed. Dusting and opening wait for the server's reply and stop if it is an error, before
 * anything is revealed.
 */
using Core.GameServer.Net;
using Game;
using Game.Extensions;
using Game.Archetype;
using Game.CrewCrafting;
using Game.Marketplace;
using Game.Zarod;

/// <remarks>The keystone or crate that is chosen, and what can be done with it.</remarks>
public sealed partial class ItemsInventoryPanel
{
    private Button _dustButton = null!;
    private Button _crewCraftButton = null!;
    private Button _sellButton = null!;
    private BuyButton _openCrateButton = null!;
    private UncratePopup _uncratePopup = null!;

    private Game.Zarod.Item? _selectedZarodItem;

    // Until then nobody loses what his first call needs.
    private static bool KnowsCrewCrafting => !FeatureUnlocks.IsCrewCraftingLocked() && TutorialStateMachineManager.IsTutorialCompleted("crew_crafting");

    private void SelectItem(Game.Zarod.Item? item)
    {
        var isOther = item != _selectedZarodItem;
        (_selectedItem, _selectedZarodItem) = (null, item);
        _discardButton.Object.SetActive(false);
        ShowZarodButtons(item);
        // Also true when no item is chosen. The stand is then emptied and the other fields are
        // left as they were.
        if (item?.Archetype is not NamedArchetype archetype)
        {
            stand.Show(null, null, null, 0);
            return;
        }
        // Only keystones have a rarity here; a crate is shown with 0.
        ShowDetails(archetype, archetype.Name, archetype.Flavor, archetype.Icon, (archetype as KeystoneArchetype)?.Rarity ?? 0, item.Quantity);
        ShowUse(ItemUse.OfKeystone(archetype));
        if (isOther) _itemList.Invalidate();
    }

    /// <summary>
    /// Called with null as well, when an item is chosen or nothing is, which hides all four
    /// buttons.
    /// </summary>
    private void ShowZarodButtons(Game.Zarod.Item? item)
    {
        // Dusting is offered while crew crafting is locked and again after its tutorial. Between
        // the two, unlocked but with the tutorial unfinished, it is hidden, so that the keystones
        // for the first call are kept.
        _dustButton.Object.SetActive(item is not null && (KnowsCrewCrafting || FeatureUnlocks.IsCrewCraftingLocked()));
        _sellButton.Object.SetActive(item is not null && MarketplaceVisit.IsPossible);
        _crewCraftButton.Object.SetActive(item?.Archetype is KeystoneArchetype && KnowsCrewCrafting);
        _openCrateButton.Object.SetActive(item?.Archetype is KeystoneCrateArchetype);
        _openCrateButton.SetKey("OpenKeystoneCrate", CrewCraftingRoot.Get().config.CostToOpenCrate);
    }

    private void OnCraftCrew()
    {
        if (_selectedZarodItem?.Archetype is KeystoneArchetype keystone) CrewCraftingPanel.OpenWith(rememberedKeystones: [keystone]).Forget();
    }

    private void OnSellItem()
    {
        if (_selectedZarodItem?.Archetype is IZarodInventoryArchetype item) MarketplaceVisit.TradeOne(OrderType.Sell, item).Forget();
    }

    /// <summary>
    /// Asks first, then sends the symbol taken before the question, so a later selection does not
    /// matter.
    /// </summary>
    private async void OnDustItem()
    {
        if (_selectedZarodItem is not { Archetype: { symbol: { } symbol } archetype } item) return;
        var isCrate = archetype is KeystoneCrateArchetype;
        var environment = Account.Instance.environment;
        // This is what the environment promises and the question shows. The reveal below uses what
        // the server says was received.
        var amount = isCrate ? environment.keystoneCrateDustISMAmount : environment.keystoneDustISMAmount;
        var kind = LanguageManager.Get(isCrate ? "KeystoneCrate" : "Keystone");
        var loss = LanguageManager.Get("MarketplaceDustPromptDesc", kind, amount);
        // Who cannot craft yet is also told what the thing is for, and when that will be.
        if (FeatureUnlocks.IsCrewCraftingLocked()) loss += $"\n\n{ItemUse.OfKeystone(archetype)}";
        if (!await ConfirmationPopupPanel.Build().TTitle("MarketplaceDustPromptTitle", kind).Message(loss).TDeed("MarketplaceDust").Rewards([MakeCoins(amount)]).ShowAsync()) return;

        var reply = await CrewCraftingMessages.Dust(symbol).SendAsync(lockUI: true);
        if (ErrorPanel.TryHandleError(reply)) return;
        var received = CrewCraftingMessages.DustEphemeralResponse.Read(reply);
        await SpecialRewardPopup.RevealAsync(popup => popup.ShowReward(MakeCoins(received.IsmReceived), displayTime: 1));
    }

    /// <summary>
    /// Makes a reward for display only, for the question and for the reveal; it adds nothing to the
    /// account.
    /// </summary>
    private static Reward MakeCoins(int quantity) => new()
    {
        type = Reward.Type.currency,
        quantity = quantity,
        name = Currency.IsmSubcoin.ToLocalizedName(),
        flavor = Currency.IsmSubcoin.ToLocalizedFlavor(),
        icon = Currency.IsmSubcoin.ToIconRef(),
    };

    /// <summary>
    /// Goes no further than the purchase popup, which calls OpenCrate on completion. Who cannot pay
    /// gets a message instead.
    /// </summary>
    private void OnOpenCrate()
    {
        if (_selectedZarodItem?.Archetype is not KeystoneCrateArchetype crate) return;
        var cost = CrewCraftingRoot.Get().config.CostToOpenCrate;
        if (Account.Instance.CanPay(cost)) PurchasePopupPanel.Build().Cost(cost).Goods(crate.Name).ButtonLabel(LanguageManager.Get("OpenKeystoneCrate")).OnCompletion(() => OpenCrate(crate)).Show();
        else ConfirmationPopupPanel.Tell("OpenKeystoneCrateInsufficientCostTitle", "OpenKeystoneCrateInsufficientCostMessage");
    }

    /// <summary>
    /// Takes the crate as an argument, since the selection may have changed while the purchase
    /// popup was open.
    /// </summary>
    private async void OpenCrate(KeystoneCrateArchetype crate)
    {
        var reply = await CrewCraftingMessages.OpenCrate(crate.id).SendAsync(lockUI: true);
        if (ErrorPanel.TryHandleError(reply)) return;
        CrewCraftingMessages.OpenCrateResponse opened = new();
        reply.DeserializeInto(opened);
        // The reply can name a keystone whose archetype is still on its way, and the popup needs
        // it.
        await ArchetypeCache.Get.WaitForCompleteAsync();
        // The player may have left the panel during the waits. The crate is opened all the same,
        // only without the show.
        if (isEntered && opened.Archetype is { } keystone) _uncratePopup.Play(crate, keystone);
    }
}
