/*
 * Shows a buff's present and next effects with the cost of raising it, and sends the upgrade. Init
 * fills everything from the buff and must run before Open. SetupDemands starts with the button off
 * and turns it on when the archetypes of the cost have arrived; _knowsCost and demandsSatisfied
 * carry the outcome to TryUpgrade. After a successful upgrade the popup either runs Init again for
 * the next level or closes and shows the rewards.
 */
using Game.Archetype;
using Game.CaptainsBridge.UI.Sources;
using Kelm.Scripts.CaptainsBridge;
using Kelm.Scripts.Utility;
using Kelm.Scripts.Utility.UISystem.Recyclable;

namespace Game.CaptainsBridge.UI;

/// <summary>The desk at which a buff is raised: what it does now, what the next level does, and what that takes.</summary>
public sealed class CaptainsBridgeBuffUpgradePopup : UIPanel
{
    private readonly BuffsSource buffsSource = new();
    private readonly BuffsSource nextLevelBuffsSource = new();
    private readonly DemandsSource demandsSource = new();
    private readonly SceneObject[] currentLevelElements = [];
    private readonly SceneObject[] nextLevelElements = [];
    private readonly SceneObject[] maxLevelElements = [];
    private WebSprite icon = null!;
    private WebSprite desk = null!;
    private Text headerText = null!;
    private Text levelText = null!;
    private TypedRecyclerList activeBuffsList = null!;
    private RecyclerList nextLevelBuffsList = null!;
    private RecyclerList demandsList = null!;
    private Button upgradeButton = null!;
    private bool _knowsCost;
    /// <summary>
    /// Means something only while _knowsCost is true: it starts as true and is lowered by each item
    /// that falls short.
    /// </summary>
    private bool demandsSatisfied;

    /// <summary>What the next level costs, beside what the player has.</summary>
    public sealed record Demand(ItemArchetype Archetype, int QuantityHave, int QuantityNeed);

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Popup;

    private CaptainsBridgeBuff buff { get; set; } = null!;

    private CaptainsBridgeDefinition Bridge => CaptainsBridgeRoot.Get(buff.bridgeId)!;

    public override void OpenSample()
    {
        // Needs an available bridge with at least two buffs.
        Init(CaptainsBridgeRoot.Get(CaptainsBridgeRoot.AvailableBridgeSymbols.First()).buffs[1]);
        Open();
    }

    public void Init(CaptainsBridgeBuff upgraded)
    {
        buff = upgraded;
        icon.ImageRef = buff.icon;
        desk.File = $"rooms/bridge_{Bridge.Symbol}_desk";
        headerText.Value = buff.Name;
        levelText.Value = buff.level < 1 ? "" : LanguageManager.Get("CaptainsBridgeBuffLevel", buff.level);
        foreach (var caption in currentLevelElements) caption.Get<Text>()!.Key = buff.level < 1 ? "CaptainsBridgeNotYet" : "CaptainsBridgeNow";
        SetupActiveBuffs();
        SetupNextLevelBuffs();
        SetupDemands();
        // At level 0 the first level's effects already stand in the current list, so the
        // next-level group would only repeat them. The maximum group appears alone, and only if
        // the bridge is at its top and the buff is beyond maxLevel.
        IEnumerable<SceneObject> shown = Bridge.ReachedMaxLevel && buff.level > buff.maxLevel ? maxLevelElements : buff.level < 1 ? currentLevelElements : [.. currentLevelElements, .. nextLevelElements];
        // Tests membership in the chosen set instead of switching group by group, so an element
        // that stands in two groups stays on if either is shown.
        foreach (var element in maxLevelElements.Concat(currentLevelElements).Concat(nextLevelElements)) element.SetActive(shown.Contains(element));
    }

    private void SetupActiveBuffs()
    {
        buffsSource.Clear();
        // Those of a locked buff are a preview.
        buffsSource.ResolveItemType = _ => buff.level > 0 ? 1 : 0;
        // The effects of level n are at index n - 1: level 3 reads levels[2]. Level 0 is raised to
        // index 0 and so previews level 1. An index outside the list gives no rows.
        foreach (var effect in buff.levels.ElementAtOrDefault(Math.Max(0, buff.level - 1))?.Buffs ?? []) buffsSource.Add(effect);
        activeBuffsList.SetSource(buffsSource);
    }

    private void SetupNextLevelBuffs()
    {
        nextLevelBuffsSource.Clear();
        // The index of the next level equals the present level: at level 3 it is levels[3]. A
        // maxed-out buff leaves the list empty.
        if (!buff.IsMaxedOut)
            foreach (var effect in buff.levels.ElementAtOrDefault(buff.level)?.Buffs ?? []) nextLevelBuffsSource.Add(effect);
        nextLevelBuffsList.SetSource(nextLevelBuffsSource);
    }

    /// <summary>The costs arrive a little later. Until then nothing can be sent.</summary>
    private void SetupDemands()
    {
        // Kept for the callback, which may run after the popup has gone on to another buff or
        // level.
        var (asked, level) = (buff, buff.level);
        var needed = new Dictionary<int, int>();
        foreach (var cost in buff.UpgradeCost) needed[cost.archetypeId] = cost.count;
        demandsSource.Clear();
        demandsList.SetSource(demandsSource);
        (_knowsCost, demandsSatisfied) = (false, true);
        upgradeButton.Interactable = false;
        ItemArchetypeCache.WithArchetypes(needed.Keys, archetypes =>
        {
            // Drops an answer that belongs to another buff or level. The test of _knowsCost keeps
            // a second answer from adding the same rows again.
            if (IsDestroyed || buff != asked || buff.level != level || _knowsCost) return;
            foreach (var archetype in archetypes.OfType<ItemArchetype>())
            {
                var demand = new Demand(archetype, Item.InventoryCount(archetype.id), needed[archetype.id]);
                // One item short is enough to make this false for good; a level that costs nothing
                // stays satisfied.
                demandsSatisfied &= demand.QuantityHave >= demand.QuantityNeed;
                demandsSource.Add(demand);
            }
            demandsList.SetSource(demandsSource);
            // The button works even when something is missing, in the quiet style, because the
            // press then explains where to get it.
            _knowsCost = upgradeButton.Interactable = true;
            Theme.Apply(upgradeButton, demandsSatisfied ? "primary" : "quiet");
        });
    }

    private async void TryUpgrade()
    {
        if (!_knowsCost) return;
        if (!demandsSatisfied)
        {
            ShowInsufficientFundsMessage();
            return;
        }
        // Remembered before the wait, to compare the level afterwards on the same buff.
        var (raised, before) = (buff, buff.level);
        upgradeButton.Interactable = false;
        var reply = await CaptainsBridgeMessages.UpgradeBuff(raised.id, Bridge.Symbol!).SendAsync(lockUI: true);
        // Comes before the error check, so that a refused upgrade can be tried again.
        upgradeButton.Interactable = true;
        if (ErrorPanel.TryHandleError(reply) || IsDestroyed) return;
        UISoundMgr.PlayClip(Sounds.Find("reward"));
        // With a maxLevel of 5, going from 3 to 4 stays open for the next step, while going from 4
        // to 5 closes and shows the rewards. So does a level that hasn't changed by now. Beyond
        // the maximum, 6 to 7 stays open again.
        if (raised.level != raised.maxLevel && raised.level != before) Init(raised);
        else
        {
            Close();
            RewardsUtils.DisplayMultipleRewards(reply);
        }
    }

    /// <summary>All of it comes from the fleet's bosses.</summary>
    private void ShowInsufficientFundsMessage() => ConfirmationPopupPanel.Build().TTitle("CaptainsBridgeUpgradeInsufficientTitle").TMessage("CaptainsBridgeUpgradeInsufficientExplanation")
        .ConfirmText(LanguageManager.Get("CrewInfoPopupRouteButtonFeatureFBB")).UseBigConfirm(true).OnConfirm(() =>
        {
            // The popup closes first, so it doesn't lie over the place that is entered next.
            Close();
            GamePlaces.Get<BossPlace>().Enter();
        }).Show();
}
