/*
 * Shows the chosen item beside the list and lets the player discard it. A tap on a tile goes
 * through ChooseItem to SelectItem, which fills the common fields by ShowDetails and then adds
 * what only some items have: a use, an expiry, and continuum bonuses. _selectedItem and
 * _selectedZarodItem share this space, so choosing one clears the other. What arrives after a wait
 * is checked against the current choice before it is shown.
 */
using Game.Archetype;
using Utility.Extensions;

/// <remarks>The item that is chosen, and what can be done with it.</remarks>
public sealed partial class ItemsInventoryPanel
{
    private const string Toy = "the_game_compon";

    private ItemStand stand = null!;
    private Text _itemName = null!;
    private Text _itemDesc = null!;
    private Text _itemUse = null!;
    private Text _itemCount = null!;
    private RarityDisplay _itemStars = null!;
    private SceneObject _expiryGrp = null!;
    private Text _expiresIn = null!;
    private SceneObject _durationPanel = null!;
    private Text _duration = null!;
    private SceneObject _requirementsPanel = null!;
    private Text _requiredTraitsText = null!;
    /// <summary>
    /// Filled from the left with the bonuses in the order of their keys; ShowDetails hides them all
    /// first.
    /// </summary>
    private readonly List<InventoryRelikitSkillStatsView> skillViews = [];
    private Button _discardButton = null!;

    private Item? _selectedItem;
    /// <summary>
    /// True while a resync is under way, so that the ticks that come meanwhile do not ask again.
    /// </summary>
    private bool _isFetchingAnew;

    /// <summary>
    /// Taps come here and refills go straight to SelectItem, so the question is not repeated
    /// whenever the list changes.
    /// </summary>
    private void ChooseItem(Item item)
    {
        SelectItem(item);
        if (item.symbol == Toy) AskToPlay();
    }

    /// <summary>One of the components is more than it seems.</summary>
    private async void AskToPlay()
    {
        if (!await ConfirmationPopupPanel.Build().TTitle("TheGameOpen").TMessage("TheGameRelax").ConfirmText(LanguageManager.Get("TheGamePlay")).UseBigConfirm(true).ShowAsync()) return;
        Close();
        UIMgr.Instance.GotoPanel<TheGameLauncherPanel>();
    }

    private void SelectItem(Item? item)
    {
        // Compared before the field is overwritten. The list is redrawn only for a new choice, to
        // move the mark of selection.
        var isOther = item != _selectedItem;
        (_selectedItem, _selectedZarodItem) = (item, null);
        ShowZarodButtons(null);
        _discardButton.Object.SetActive(item is not null);
        if (item is null)
        {
            stand.Show(null, null, null, 0);
            return;
        }
        // Has to come before the calls below, as it blanks the use, the expiry and the continuum
        // fields that they fill.
        ShowDetails(item, item.name, item.flavor, item.icon, item.rarity, item.Quantity);
        ShowUse(ItemUse.Of(item.Type, item.symbol));
        UpdateExpirationTimer();
        ShowContinuumDetails(item).Forget();
        if (isOther) _itemList.Invalidate();
    }

    /// <summary>
    /// Shared by items and keystones. It hides whatever not all of them have, so nothing of the
    /// last choice is left behind.
    /// </summary>
    private void ShowDetails(object shown, string name, string flavor, ImageRef? icon, int rarity, long count)
    {
        stand.Show(shown, name, icon, rarity);
        (_itemName.Value, _itemDesc.Value, _itemCount.Value) = (name, flavor, $"×{FormatUtil.FormatAmount(count)}");
        ShowUse(null);
        _itemStars.SetRarity(rarity, rarity);
        _expiryGrp.SetActive(false);
        foreach (var view in skillViews) view.Hide();
        _durationPanel.SetActive(false);
        _requirementsPanel.SetActive(false);
    }

    private void ShowUse(string? use)
    {
        _itemUse.Object.SetActive(use is not null);
        _itemUse.Value = use ?? "";
    }

    /// <summary>
    /// Bonuses show at once, while duration and traits wait for the archetype. Zip stops at the
    /// shorter side: with three views and two bonuses the third view stays hidden, and with four
    /// bonuses the last is not shown.
    /// </summary>
    private async Task ShowContinuumDetails(Item item)
    {
        if (!item.IsContinuum || item.bonuses is not { Count: > 0 } bonuses) return;
        foreach (var (view, bonus) in skillViews.Zip(bonuses.OrderBy(bonus => bonus.Key))) view.Display(bonus.Key, bonus.Value);
        var archetype = await ArchetypeCache.Get.FetchBySymbolAsync<ContinuumEquipmentArchetype>(item.symbol);
        // The player may look at something else by now.
        if (IsDestroyed || archetype is null || item != _selectedItem) return;
        _durationPanel.SetActive(archetype.Duration > 0);
        _duration.SetTextLocalized("Hours", archetype.Duration);
        _requirementsPanel.SetActive(archetype.hasTraits);
        _requiredTraitsText.Value = archetype.LocalizedTraitsRequirements;
    }

    /// <summary>Once the time is over, the server says what is left.</summary>
    private async void UpdateExpirationTimer()
    {
        // Runs at each selection and each tick of Seconds.Passed, also when nothing is chosen.
        var expiry = _selectedItem?.expires_in ?? default;
        _expiryGrp.SetActive(expiry.IsDefined);
        if (!expiry.IsDefined) return;
        _expiresIn.Value = expiry.FormatSecondsFromNow();
        if (!expiry.IsComplete || _isFetchingAnew) return;
        _isFetchingAnew = true;
        await CommerceMessages.ResyncInventory().SendAsync(lockUI: false);
        _isFetchingAnew = false;
    }

    /// <summary>
    /// The item is held from before the question, so a change of selection while the popup is open
    /// does not change what is sold. A single one is asked about by name, two or more with their
    /// quantity.
    /// </summary>
    private async void DiscardItem()
    {
        if (_selectedItem is not { } item) return;
        var question = ConfirmationPopupPanel.Build().TTitle("Discard").ConfirmText(LanguageManager.Get("Discard")).Warn();
        if (item.Quantity < 2) question.TMessage("DiscardConfirm", item.name);
        else question.TMessage("DiscardMultiConfirm", item.name, item.Quantity);
        if (await question.ShowAsync()) ErrorPanel.TryHandleError(await ItemMessages.Sell(item.id).SendAsync(lockUI: true));
    }
}
