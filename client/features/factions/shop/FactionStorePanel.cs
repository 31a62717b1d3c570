/*
 * Runs the shop panel of one faction at a time. OpenLayout stores the faction and the sought item,
 * and ShowFaction then fills the counter, the standing, the emblems and the missions before it
 * asks the store layout for the goods. The layout answers through the callbacks bound in OnCreated
 * and ShowFaction, which lead to ShowGoods, ShowNothing, RefreshResponse and ReOpen. While the
 * panel is open, signals keep emblems and missions up to date. OnExit clears the faction, the
 * sought item and the layout name, so callbacks that come late must check isEntered.
 */
using Game;

/// <summary>A faction's shop: whoever speaks for the faction, behind a counter like no other, and shelves whose goods change.</summary>
public sealed partial class FactionStorePanel : UIPanel
{
    private readonly FactionCounter counter = null!;
    private readonly Text titleTxt = null!;
    private readonly LayoutInsert storeLayout = null!;
    private readonly Text nothingTxt = null!;
    private readonly SceneObject gHubRoot = null!;
    private readonly List<GalacticHubFactionInstance> _gHubFactionListItems = [];
    private readonly Box shelves = null!;
    private readonly Box standing = null!;
    private readonly Text reputationTxt = null!;
    private readonly Text reputationNumber = null!;
    private readonly ProgressBar reputationSlider = null!;
    private readonly SceneObject maxReputation = null!;
    private readonly Button factionMissionButton = null!;
    private readonly NotificationIcon factionMissionNotification = null!;
    private Faction? _faction;
    /// <summary>
    /// The faction shown before the present one, needed for the side from which the counter slides
    /// in. ShowFaction may set it only after the counter has used it.
    /// </summary>
    private Faction? _seen;
    private string layoutName = "";
    private string? _sought;

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Panel;

    public override object? Subject => _faction;

    private static Character Captain => Character.Get;

    /// <summary>Opens the shop of a faction that has one.</summary>
    /// <param name="sought">The symbol of what the player has come for.</param>
    /// <param name="context">Where the player goes on afterwards.</param>
    public static void OpenLayout(Faction faction, string? sought = null, QuestContext? context = null)
    {
        if (faction.shop_layout is null) return;
        UIMgr.Instance.EnsurePanel<FactionStorePanel>(panel =>
        {
            (panel._faction, panel._sought) = (faction, sought);
            // An open panel is redrawn here for the new faction; in one that is still closed,
            // OnEnter calls ShowFaction.
            if (panel.isEntered) panel.ShowFaction();
            panel.Visit();
            panel.LeadBack(context is null ? null : context.Resume);
        });
    }

    /// <summary>Asks whether the player wants to leave for a shop.</summary>
    /// <inheritdoc cref="OpenLayout"/>
    /// <param name="question">The key of what is asked, with a place for the faction's name.</param>
    public static void OfferToOpen(Faction faction, string? sought = null, QuestContext? context = null, string question = "FactionStoreHubOpenPrompt") => FeatureUnlocks.CheckFactionShops(() =>
        ConfirmationPopupPanel.Build().TTitle("FactionStoreHubHeader").TMessage(question, faction.name).ConfirmText(LanguageManager.Get("FactionShopsGoTo")).OnConfirm(() => OpenLayout(faction, sought, context)).Show());

    public override Action Resumer()
    {
        // Copied now, because OnExit clears both fields before the returned action is run. A
        // faction must be set when this is called.
        var (faction, sought) = (_faction!, _sought);
        return () => OpenLayout(faction, sought);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        // Bound once at creation; in OnEnter they would be added again with each visit.
        storeLayout.OnContent.Add(ShowGoods);
        storeLayout.OnFailure.Add(() => ShowNothing("FactionShopFailed"));
    }

    protected override void OnEnter()
    {
        TutorialStateMachineManager.Instance.FireEvent("factions_center_opened");
        // Opened without OpenLayout, the panel takes the first faction. If there is none,
        // ShowFaction returns at once and the shop stays unfilled.
        _faction ??= Captain.factions.FirstOrDefault();
        ShowFaction();
        Follow(SetGalacticHub, Account.Instance.entitlements.OnEntitlementsUpdated);
        Follow(UpdateMissions, Captain.ShuttlesChanged, Captain.ShuttleBaysChanged, Captain.ItemsChanged, Captain.ItemCountChanged);
    }

    protected override void OnExit()
    {
        HideRefresh();
        storeLayout.Close();
        (_faction, _seen, _sought, layoutName, _goods) = (null, null, null, "", "");
    }

    private void ShowFaction()
    {
        if (_faction is not { } faction) return;
        layoutName = faction.shop_layout ?? "";
        titleTxt.Value = faction.name ?? "";
        // The sign of the way between the two places in the list: from index 3 to index 1 gives
        // -1, so the counter comes from the left. The first faction after opening, or the same one
        // again, gives 0 and does not slide sideways.
        counter.Show(faction, _seen is null ? 0 : Math.Sign(Captain.factions.IndexOf(faction) - Captain.factions.IndexOf(_seen)));
        _seen = faction;
        ShowStanding(faction);
        SetGalacticHub();
        UpdateMissions();
        // The last shop's countdown and message go before the new layout is asked for, so neither
        // can pass for the new shop's.
        HideRefresh();
        nothingTxt.Object.SetActive(false);
        storeLayout.Set(layoutName, RefreshResponse, ReOpen);
        storeLayout.OpenFactionLayout(layoutName);
        storeLayout.ScrollRect.HorizontalPosition = 0;
    }

    private void ReOpen()
    {
        // The layout may call this after the panel was left, or for a faction without a shop,
        // whose layout name is empty.
        if (isEntered && layoutName.Length > 0) storeLayout.OpenFactionLayout(layoutName);
    }

    private void ShowStanding(Faction faction)
    {
        var color = FactionColors.Of(faction.icon);
        (shelves.EdgeColor, standing.EdgeColor, reputationNumber.Color) = (color.WithAlpha(0.8f), color, color);
        (reputationSlider.FillColor, reputationSlider.FillTo) = (color, color);
        // An undiscovered faction shows a text in place of its standing, and no number.
        reputationTxt.Value = faction.discovered ? faction.GetReputationLabel() ?? "" : LanguageManager.Get("FactionItemUndiscovered");
        reputationNumber.Value = faction.discovered ? FormatUtil.FormatAmount(faction.reputation) : "";
        // The share of full reputation that has been reached. At the highest standing the bar is
        // hidden and maxReputation takes its place.
        reputationSlider.Value = faction.reputation / GalacticHubFactionInstance.FullReputation;
        reputationSlider.Object.SetActive(!faction.HasHighestReputation);
        maxReputation.SetActive(faction.HasHighestReputation);
    }

    /// <summary>An emblem for each faction. A press leads over to its shop.</summary>
    private void SetGalacticHub()
    {
        // Emblems are built anew only when the number of factions has changed. Otherwise the old
        // ones are shown again in list order, each with its faction, which also moves the mark to
        // the chosen one.
        if (_gHubFactionListItems.Count != Captain.factions.Count)
        {
            gHubRoot.ClearChildren();
            _gHubFactionListItems.Clear();
            _gHubFactionListItems.AddRange(Captain.factions.Select(_ => Templates.Create<GalacticHubFactionInstance>("FactionEmblem", gHubRoot)));
        }
        foreach (var (emblem, faction) in _gHubFactionListItems.Zip(Captain.factions)) emblem.Show(faction, faction == _faction, () => OpenFactionLayout(faction));
    }

    private void OpenFactionLayout(Faction faction)
    {
        // What the player seeks goes along to the next shop, so it can be picked out there as
        // well. A press on the present faction does something only after its layout has failed.
        if (faction != _faction) OpenLayout(faction, _sought);
        // Nobody was at the counter.
        else if (storeLayout.HasFailed) ShowFaction();
    }

    private void UpdateMissions()
    {
        if (_faction is not { } faction) return;
        factionMissionButton.Object.SetActive(faction.discovered && !GamePlaces.Get<ShuttlesPlace>().IsLocked);
        // Each mission needs a free bay and a token, so the smaller number counts: 2 free bays and
        // 5 tokens show 2.
        factionMissionNotification.SetCount(Math.Min(Captain.FreeShuttleBays, Item.InventoryCount(faction.shuttle_token_id)));
    }

    private void OnFactionMissionPress()
    {
        if (_faction is { id: var id }) ShuttleBayPanel.OpenToFaction(id);
    }
}
