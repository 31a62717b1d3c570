/*
 * Shows the item that opens a given battle, with the player's quantity of it, and sells one on a
 * press. Initialize must be called with the battle first; it hides the button if there is no item
 * symbol, and otherwise follows the inventory and loads the icon. OnClick asks for confirmation,
 * and Buy sends the request once that completes.
 */
namespace Game.FleetBossBattles.UI;

/// <summary>How many the player has of what opens a battle. A press offers to buy one.</summary>
public sealed class FleetBossUnlockCurrencyButton : Component
{
    private readonly Text quantity = null!;
    private readonly WebSprite icon = null!;
    private FleetBossBattle? _battle;
    private string? _shownSymbol;

    public void Initialize(FleetBossBattle? battle)
    {
        _battle = battle;
        var symbol = battle?.UnlockItemSymbol;
        Object.SetActive(!string.IsNullOrEmpty(symbol));
        if (string.IsNullOrEmpty(symbol)) return;
        this.Follow(UpdateQuantity, Character.Get.ItemsChanged, Character.Get.ItemCountChanged);
        if (symbol != _shownSymbol) ShowIcon(symbol).Forget();
    }

    private void UpdateQuantity() => quantity.Value = $"{UnlockItems.Find(_battle?.UnlockItemSymbol)?.Quantity ?? 0}";

    private async Task ShowIcon(string symbol)
    {
        // Set before the wait, so that another Initialize with the same symbol starts no second
        // load, and the check below can tell an outdated answer.
        _shownSymbol = symbol;
        icon.ImageRef = null;
        var found = await UnlockItems.FindIconAsync(symbol);
        // The button may be about another battle by now.
        if (!IsDestroyed && _shownSymbol == symbol) icon.ImageRef = found;
    }

    private void OnClick()
    {
        if (_battle is not { UnlockItemSymbol: { } symbol } battle) return;
        // The purchase uses the symbol from the moment of the press, even if the button is given
        // another battle while the popup is open.
        var ask = PurchasePopupPanel.Build().Cost(battle.UnlockItemCost).TitleKey("UnlockingBossTitle").TMessage("BuyUnlockingBossByGlimmerite").OnCompletion(() => Buy(symbol));
        (icon.ImageRef is { } picture ? ask.SetUnlockBossItem(picture) : ask).Show();
    }

    private static async void Buy(string symbol) => ErrorPanel.TryHandleError(await FleetBossBattlesMessages.PurchaseAccessToBattle(symbol).SendAsync(lockUI: true));
}
