using Core.GameServer.Net;
using Game;
using Game.Archetype;

/// <summary>One place where an item can be got: a quest, a faction's shuttle mission or the replicator.</summary>
public sealed partial class EquipQuestListItem : Component
{
    private const string Atlas = "atlas_qvm_icons_info";

    private WebSprite questIconImg = null!;
    private WebSprite questRewardIcon = null!;
    private Text questInfoTxt = null!;
    private Text questNameTxt = null!;
    private Text questEpisodeTxt = null!;
    private readonly List<StarDisplay> starDisplay = [];
    private SceneObject starsObj = null!;
    private WebSprite masteryImg = null!;
    private SceneObject _questGroup = null!;
    private SceneObject chosenGroup = null!;
    private LoadingServerPrefab _loading = null!;

    private ItemArchetype? _item;
    private ItemSource.DisplayRec? _displayRec;
    private QuestContext? _context;
    private QuestDetailContainer? _detailsPane;
    private int? _eventInstanceId;
    private bool _locked;
    private string _goText = "";
    private string _lockedText = "";
    private int _opensAt;
    private Action? _gotoSource;
    private FactionShopItemSource? _shop;

    /// <summary>The player leaves for the source.</summary>
    public Signal OnFollow { get; } = new();

    /// <summary>The player wants to know more about it.</summary>
    public Signal<EquipQuestListItem> OnChosen { get; } = new();

    /// <summary>Whether the player can't get the item there yet.</summary>
    public bool IsLocked => _locked;

    public bool IsChosen { set => chosenGroup.SetActive(value); }

    /// <param name="item">What is sought.</param>
    /// <param name="displayRec">The quest, or the faction's token.</param>
    /// <param name="context">The way back from the source.</param>
    /// <param name="detailsPane">Shows more about the source and leads there; without it a press leads there at once.</param>
    /// <param name="eventInstanceId">The event for which a token is spent.</param>
    public void SetSource(ItemArchetype item, ItemSource.DisplayRec displayRec, QuestContext? context, QuestDetailContainer? detailsPane, int? eventInstanceId = null)
    {
        (_item, _displayRec, _context, _detailsPane, _eventInstanceId, _shop) = (item, displayRec, context, detailsPane, eventInstanceId, null);
        (_goText, _lockedText, _locked, _gotoSource, _opensAt) = ("Locked", "", false, null, 0);
        questNameTxt.Value = displayRec.source!.name;
        starsObj.SetActive(displayRec.source is ItemSource.QuestSource);
        if (displayRec.source is ItemSource.QuestSource quest) SetQuest(quest);
        else if (displayRec.source is ItemSource.TokenSource token) SetToken(token);
        questRewardIcon.ImageRef = new(_locked ? "lock_icon" : displayRec.source.type == ItemSource.Type.ConflictJackpot ? "loot_crate_open" : "reward_consumable_icon", Atlas);
        ToggleLoading(false);
    }

    public void SetReplicateSource(ItemArchetype item, QuestContext? context) => SetWay(item, context, "Replicator", "ReplicateAction", "sb_hull_repair", GoReplicate);

    /// <summary>For developers, who need not look any further.</summary>
    public void SetConsoleSource(ItemArchetype item) => SetWay(item, null, "Console", "CheatItToMe", "reward_consumable_icon", GiveAtOnce);

    /// <param name="item">What is sought.</param>
    /// <param name="source">The faction that sells it.</param>
    /// <param name="context">Where the player goes on after the shop.</param>
    /// <param name="detailsPane">As for <see cref="SetSource"/>.</param>
    public void SetFactionShopSource(ItemArchetype item, FactionShopItemSource source, QuestContext? context, QuestDetailContainer? detailsPane)
    {
        (_item, _shop, _context, _displayRec, _detailsPane, _gotoSource) = (item, source, context, null, detailsPane, GoToShop);
        _locked = source.Locked || GamePlaces.Get<FactionShopsPlace>().IsLocked;
        starsObj.SetActive(false);
        questInfoTxt.SetTextLocalized("faction_store_title");
        questNameTxt.Value = source.Faction.name ?? "";
        questEpisodeTxt.Value = "";
        questIconImg.ImageRef = source.Faction.icon;
        questRewardIcon.ImageRef = _locked ? new("lock_icon", Atlas) : null;
        ToggleLoading(false);
    }

    /// <summary>Shows that more rows are on their way, in place of a source.</summary>
    public void ToggleLoading(bool on)
    {
        _loading.Object.SetActive(on);
        _questGroup.SetActive(!on);
        if (on) _loading.Play(showText: true, showBackground: true);
        else _loading.Stop();
    }

    private void Press()
    {
        if (_detailsPane is null || _displayRec is null && _shop is null)
        {
            _gotoSource?.Invoke();
            return;
        }
        OnChosen.Raise(this);
        if (_shop is not null) _detailsPane.BindToFactionShopSource(_shop, _gotoSource);
        else _detailsPane.ChangeDisplayWithQuestData(_displayRec!, _gotoSource, _locked, _goText, _lockedText, _opensAt);
    }

    private void GoToShop() => FeatureUnlocks.CheckFactionShops(() =>
    {
        var (shop, item, context) = (_shop!, _item!, _context);
        UIMgr.Instance.CloseAll();
        OnFollow.Raise();
        FactionStorePanel.OpenLayout(shop.Faction, item.symbol, context);
    });

    /// <summary>A way to get the item that is no place in the game.</summary>
    private void SetWay(ItemArchetype item, QuestContext? context, string info, string name, string icon, Action go)
    {
        (_item, _context, _displayRec, _detailsPane, _gotoSource, _shop, _locked) = (item, context, null, null, go, null, false);
        starsObj.SetActive(false);
        questInfoTxt.SetTextLocalized(info);
        questNameTxt.SetTextLocalized(name);
        questEpisodeTxt.Value = "";
        questIconImg.ImageRef = new(icon, Atlas);
        questRewardIcon.ImageRef = null;
        ToggleLoading(false);
    }

    private async void GiveAtOnce() =>
        ErrorPanel.TryHandleError(await AdminMessages.MakeGiveByIdBuilder(_item!.id, Math.Max(1, Character.Get.itemGodQuantity)).SendAsync(lockUI: true));

    private void GoReplicate()
    {
        if (!ReplicatorPanel.CheckIfReplicationAllowed(OnFollow.Raise)) return;
        OnFollow.Raise();
        ReplicatorPanel.Open(_item!, _context, null);
    }
}
