using Game;
using Game.Archetype;

/// <summary>Explains whatever the player has tapped, from a reward to a crew member.</summary>
public sealed partial class ItemInfoPopup : UIPanel
{
    private CrewInfoDisplay _crewDisplay = null!;
    private SceneObject dailyRewardUI = null!;
    private SceneObject factionPurchaseUI = null!;
    private SceneObject bundleClaimUI = null!;
    private SceneObject lootBoxUI = null!;
    private List<WebSprite> boxIcons = null!;
    private ItemDisplay jackpotDisplay = null!;
    private Action? _onClose;

    private static string[] BoxPictures { get; } =
    [
        "/gauntlet/gauntlet_box_05", "/gauntlet/gauntlet_box_04", "/gauntlet/gauntlet_box_03", "/gauntlet/gauntlet_box_02", "/items/equipment/loot_chest_01",
    ];

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.ItemInfoPopup;

    /// <param name="reward">What to explain. Of a box it shows what may be in it.</param>
    /// <param name="nestedForLoot">Whether it is explained below the box that it may come out of.</param>
    /// <param name="critical">What comes on top of the box for an outstanding result.</param>
    public static void ShowReward(Reward reward, bool nestedForLoot = false, bool dailyReward = false,
        Conflict.Challenge.CriticalReward? critical = null, bool factionPurchase = false)
    {
        if (reward.type == Reward.Type.crew) ShowCrew(reward.id, enableRoutes: true).Forget();
        else UIMgr.Instance.EnsurePanel<ItemInfoPopup>(popup => popup.ShowRewardImpl(reward, nestedForLoot, dailyReward, critical, factionPurchase));
    }

    /// <param name="onClose">Runs once the player has closed the popup.</param>
    public static void ShowItem(Item item, Action? onClose = null) => UIMgr.Instance.EnsurePanel<ItemInfoPopup>(popup =>
    {
        popup._onClose = onClose;
        popup.HideAll();
        popup.ShowItem(item.name, item.flavor, item.rarity, item.Type, item.ArchetypeId, item.bonuses, item.symbol);
        popup.itemView.Set(item, useDefaultClickHandler: false);
        popup.Open();
    });

    public static void ShowItem(Buff buff) => UIMgr.Instance.EnsurePanel<ItemInfoPopup>(popup =>
    {
        popup.HideAll();
        popup.ShowItem(buff.name, buff.flavor, -1, ItemType.Buff, 0, null);
        popup.itemView.Set(buff.name, buff.icon, 5, 5, 1);
        popup.Open();
    });

    public static async Task<ItemInfoPopup> ShowItem(IDisplayableItemArchetype archetype)
    {
        var popup = await UIMgr.Instance.EnsurePanelAsync<ItemInfoPopup>();
        popup.HideAll();
        if (archetype is ICrew crew) popup._crewDisplay.Bind(crew, false);
        else if (archetype is ItemArchetype item)
        {
            popup.ShowItem(item.name, item.flavor, item.rarity, item.itemType, item.id, (item as EquipmentArchetype)?.bonuses, item.symbol);
            popup.itemView.Set(archetype, useDefaultClickHandler: false);
        }
        popup.Open();
        return popup;
    }

    /// <summary>A keystone, or a crate of them.</summary>
    public static async Task<ItemInfoPopup> ShowZarodItem(Archetype? archetype)
    {
        var popup = await UIMgr.Instance.EnsurePanelAsync<ItemInfoPopup>();
        popup.HideAll();
        if (archetype is NamedArchetype named)
        {
            popup.ShowItem(named.Name, named.Flavor, -1, ItemType.None, 0, null);
            popup.ShowUse(ItemUse.OfKeystone(named));
            popup.itemView.SetKeystone(named);
        }
        popup.Open();
        return popup;
    }

    /// <summary>Null when there is no such crew member.</summary>
    public static async Task<ItemInfoPopup?> ShowCrew(string symbol, bool enableRoutes, Action? exitAction = null) =>
        await ArchetypeCache.Get.FetchBySymbolAsync<CrewArchetype>(symbol) is { } crew ? await ShowCrew(crew, enableRoutes, exitAction) : null;

    /// <inheritdoc cref="ShowCrew(string, bool, Action?)"/>
    public static async Task<ItemInfoPopup?> ShowCrew(int id, bool enableRoutes) =>
        id != 0 && await ArchetypeCache.Get.FetchByIdAsync<CrewArchetype>(id) is { } crew ? await ShowCrew(crew, enableRoutes) : null;

    /// <param name="enableRoutes">Whether to say where the crew member can be had.</param>
    /// <param name="exitAction">Runs once the popup has gone, whoever has closed it.</param>
    public static async Task<ItemInfoPopup> ShowCrew(ICrew crew, bool enableRoutes, Action? exitAction = null)
    {
        var popup = await UIMgr.Instance.EnsurePanelAsync<ItemInfoPopup>();
        popup.HideAll();
        popup._crewDisplay.Bind(crew, enableRoutes);
        if (exitAction is not null) popup.AddExitAction(exitAction);
        popup.Open();
        return popup;
    }

    /// <summary>The special rewards of a quest's mastery.</summary>
    public static void ShowJackpotPreview(IEnumerable<QuestMastery.Jackpot> jackpots) => UIMgr.Instance.EnsurePanel<ItemInfoPopup>(popup =>
    {
        popup.HideAll();
        popup.ShowLoot([.. jackpots.Select(jackpot => jackpot.reward).OfType<Reward>()], "ConflictCriticalRewards");
        popup.Open();
    });

    /// <param name="iconBling">What the picture is drawn with.</param>
    public static void ShowMessage(string title, string message, ImageRef? image, Material? iconBling = null) => UIMgr.Instance.EnsurePanel<ItemInfoPopup>(popup =>
    {
        popup.HideAll();
        popup.ShowItem(title, message, -1, ItemType.None, 0, null);
        popup.itemView.Set(title, image, -1, -1, 1);
        popup.itemView.PictureMaterial = iconBling;
        popup.Open();
    });

    /// <summary>The boxes that can be won in the gauntlet, and the crew member in the best of them.</summary>
    public static void ShowLootBoxes() => UIMgr.Instance.EnsurePanel<ItemInfoPopup>(popup =>
    {
        popup.HideAll();
        popup.lootBoxUI.SetActive(true);
        popup.boxIcons.FillFixedComponents(BoxPictures, static (icon, path) => icon.ImageRef = new(path));
        var jackpot = Character.Get.ActiveGauntlet?.GetCachedJackpotArchetype();
        popup.jackpotDisplay.Object.SetActive(jackpot is not null);
        if (jackpot is not null) popup.jackpotDisplay.Set(jackpot.Name, jackpot.Icon, 1, 5, 1);
        popup.Open();
    });

    /// <summary>Lets the player dismiss the crew member that is shown.</summary>
    public void EnableCrewDismiss(Crew crew, Action<Reward?>? afterCrewDismiss) => _crewDisplay.EnableCrewDismiss(crew, afterCrewDismiss);

    public override void OpenSample() => ShowItem(Character.Get.items.MaxBy(item => item.bonuses?.Count ?? 0)!);

    protected override void OnCreated()
    {
        base.OnCreated();
        HideAll();
        _crewDisplay.SetParent(this);
        _shipDisplay.SetParent(this);
    }

    // Whoever wants to go on after the popup does so only when the player has closed it, not when all screens are closed.
    protected override void OnExit() => _onClose = null;

    private void OnClose()
    {
        var action = _onClose;
        Close();
        action?.Invoke();
    }
}
