/*
 * Shows the details of the source chosen in the list and offers the button that leads there.
 * ChangeDisplayWithQuestData takes quests and tokens and hands over to ShowQuest or ShowToken,
 * while BindToFactionShopSource takes shops. One pane is refilled for each choice, so each path
 * has to set the shared parts anew and hide the button it doesn't use. EquipQuestListItem.Press
 * passes in the action, which is kept in _action until Go runs it.
 */
using Game;
using Game.Extensions;

/// <summary>More about a place where an item can be got: what a visit costs, how likely the item is, and the way there.</summary>
public sealed class QuestDetailContainer : Component
{
    private const string Atlas = "atlas_qvm_icons_info";

    private Text questNameTxt = null!;
    private Text missionStatusTxt = null!;
    private Text typeTxt = null!;
    private Text rewardTxt = null!;
    private SceneObject masteryContainer = null!;
    private WebSprite masteryImg = null!;
    private Text masteryTxt = null!;
    private SceneObject masteryLocked = null!;
    private readonly List<Box> possibleIcons = [];
    private SceneObject possibleContainer = null!;
    private WebSprite costIcon = null!;
    private Text costAmount = null!;
    private BuyButton buyButton = null!;
    private Button goButton = null!;

    private Action? _action;

    /// <param name="display">A quest, or a faction's token.</param>
    /// <param name="action">What the button does; without one it rests.</param>
    /// <param name="locked">Whether the way there is not open yet.</param>
    /// <param name="goText">What the button says: the key of a text.</param>
    /// <param name="lockedText">Why it is locked: the key of a text, or nothing.</param>
    /// <param name="lockedValues">What is filled into that text.</param>
    public void ChangeDisplayWithQuestData(ItemSource.DisplayRec display, Action? action, bool locked, string goText, string lockedText, params object?[] lockedValues)
    {
        var source = display.source!;
        // Must be set before ShowQuest or ShowToken, which read it to decide whether their button
        // can be pressed.
        _action = action;
        Object.SetActive(true);
        questNameTxt.Value = source.name;
        // An open source passes an empty key, which hides the status line.
        missionStatusTxt.Object.SetActive(lockedText.Length > 0);
        missionStatusTxt.SetTextLocalized(lockedText, lockedValues);
        typeTxt.SetTextLocalized(source.type == ItemSource.Type.ShuttleToken ? "FactionMissionBtn" : source.type == ItemSource.Type.ShipBattle ? "ShipBattle" : "Conflict");
        rewardTxt.SetTextLocalized(source.type == ItemSource.Type.ConflictJackpot ? "GetMenuRewardRare" : "GetMenuRewardStandard");
        // The chance boxes are left out for jackpots, tokens and continuum missions; the list
        // gives its continuum sources no chance_grade.
        possibleContainer.SetActive(source.type is not (ItemSource.Type.ConflictJackpot or ItemSource.Type.ShuttleToken) && display.mission is not { IsContinuum: true });
        // A chance_grade of 3 with five boxes colours the first three orange and the other two
        // gray.
        for (var i = 0; i < possibleIcons.Count; i++) possibleIcons[i].Color = i < source.chance_grade ? UIConfig.UIColor.Orange : UIConfig.UIColor.Gray;

        if (source is ItemSource.QuestSource quest) ShowQuest(display, quest, locked, goText);
        else ShowToken(source);
    }

    /// <summary>What a faction takes for the item.</summary>
    public void BindToFactionShopSource(FactionShopItemSource source, Action? action)
    {
        _action = action;
        Object.SetActive(true);
        questNameTxt.Value = source.Faction.name ?? "";
        typeTxt.Value = source.Faction.GetReputationLabel() ?? "";
        rewardTxt.SetTextLocalized("FactionShopsLabel");
        masteryContainer.SetActive(false);
        possibleContainer.SetActive(false);
        costIcon.ImageRef = source.Cost.CurrencyIconRef;
        costAmount.Value = $"{FormatUtil.FormatAmount(source.Cost.amount)} {source.Cost.currency.ToLocalizedName(source.Cost.amount)}";
        buyButton.Object.SetActive(false);
        goButton.Object.SetActive(true);
        goButton.SetTextLocalized("FactionShopsGoTo");
        // Pressable even when locked: the status line tells why, and the row's action passes
        // through FeatureUnlocks.CheckFactionShops before anything opens.
        goButton.Interactable = true;
        goButton.SetToPrimaryButtonColors();

        var shops = GamePlaces.Get<FactionShopsPlace>();
        missionStatusTxt.Object.SetActive(source.Locked || shops.IsLocked);
        // If the shops as a whole are locked, that reason goes before the faction's own. The
        // reputation text is also set when nothing is locked, but its line is hidden then.
        if (shops.IsLocked) missionStatusTxt.SetTextLocalized(shops.LockText, shops.Level);
        else missionStatusTxt.SetTextLocalized("FactionShopReputationUnmet");
    }

    public void Hide() => Object.SetActive(false);

    private void ShowQuest(ItemSource.DisplayRec display, ItemSource.QuestSource source, bool locked, string goText)
    {
        // Null when the overview is missing or doesn't list this level; the cost then reads "?"
        // and the level doesn't count as locked.
        var mastery = display.questOverview?.masteryLevels?.ElementAtOrDefault((int)source.mastery);
        masteryContainer.SetActive(true);
        masteryImg.ImageRef = MasteryUtils.ToIconRef((int)source.mastery);
        masteryTxt.Key = MasteryUtils.KeyOf((int)source.mastery);
        masteryLocked.SetActive(mastery is { locked: true });

        var isContinuum = display.mission is { IsContinuum: true };
        costIcon.ImageRef = isContinuum ? new("supply_kit_equipment", Atlas) : new("energy_icon", Atlas);
        // A continuum quest costs one supply kit whatever its level says, so it is tested before
        // the missing level.
        costAmount.Value = isContinuum ? "1" : mastery is null ? "?" : FormatUtil.FormatAmount(mastery.EnergyCostWithDiscount);

        buyButton.Object.SetActive(false);
        goButton.Object.SetActive(true);
        goButton.SetTextLocalized(goText);
        goButton.Interactable = _action is not null;
        // Colour and pressability differ: a locked quest with a "ShowMe" action has the secondary
        // colours but can still be pressed. Only a missing action disables the button.
        if (_action is null || locked || mastery is { locked: true }) goButton.SetToSecondaryButtonColors();
        else goButton.SetToPrimaryButtonColors();
        // Comes after the colours are chosen, because it copies that set and changes only the
        // disabled one.
        goButton.Colors = goButton.Colors with { Disabled = Theme.Color("quiet") };
    }

    private void ShowToken(ItemSource source)
    {
        masteryContainer.SetActive(false);
        goButton.Object.SetActive(false);
        buyButton.Object.SetActive(true);
        // Without token info or a known faction this is null; the price is then shown without an
        // icon.
        var faction = ConfigFromServer.Instance.GetTokenInfo(source.id) is { } token ? Character.Get.FindFactionById(token.factionId) : null;
        var (icon, name) = (faction?.shuttle_token_preview_item?.icon, LanguageManager.Get("TransmissionCost"));
        // The price is one token, here and in costAmount below; both must change together.
        buyButton.SetManual(LanguageManager.Get("GetFactionMission"), 1, icon, name);
        buyButton.Interactable = _action is not null;
        costIcon.ImageRef = icon;
        costAmount.Value = $"1 {name}";
    }

    private void Go() => _action?.Invoke();
}
