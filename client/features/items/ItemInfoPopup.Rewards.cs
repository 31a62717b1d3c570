/*
 * Explains a reward by its type: a box as a list of what it may hold, a faction or dispute by its
 * standing, and most others as an item. ShowRewardImpl clears the popup, fills one of these
 * sections, sets the notes on daily rewards and faction purchases, and opens it. Tiles in the list
 * and the critical reward call ShowReward again as nested, which comes back here and fills the
 * item section while the list stays. Crew rewards are turned aside in ShowReward and replace the
 * whole content.
 */
using Game.Extensions;
using VirtualList;

public sealed partial class ItemInfoPopup
{
    /// <summary>
    /// The list is made no higher than this, however many rewards there are.
    /// </summary>
    private const int LootRowsInView = 2;

    private SceneObject criticalRewardUI = null!;
    private ItemDisplay criticalItemView = null!;
    private SceneObject lootUI = null!;
    private Text lootTitle = null!;
    private VirtualGridList lootList = null!;
    private FactionReputationDisplay reputationUI = null!;
    private DisputeFactionItem influenceUI = null!;

    private void ShowRewardImpl(Reward reward, bool nestedForLoot, bool dailyReward, Conflict.Challenge.CriticalReward? critical, bool factionPurchase)
    {
        HideAll(nestedForLoot);
        switch (reward.type)
        {
            // Must stand before the general loot case. Showing this box would overwrite the list
            // that it was chosen from.
            case Reward.Type.loot when nestedForLoot:
                Log.Error("Nested loot table");
                break;
            case Reward.Type.loot:
                ShowLoot(reward.potentialRewards ?? []);
                ShowCritical(critical);
                break;
            case Reward.Type.faction:
                ShowReputation(Character.Get.FindFactionById(reward.id));
                break;
            case Reward.Type.dispute:
                ShowInfluence(Character.Get.FindDisputeBySymbol(reward.symbol ?? ""), reward.name);
                break;
            // These have no section of their own; the popup opens with no more than the notes set
            // below.
            case Reward.Type.pack or Reward.Type.pvp_reward or Reward.Type.behold_roll or Reward.Type.dummy_event:
                break;
            default:
                ShowItemOf(reward);
                bundleClaimUI.SetActive(dailyReward && reward.type == Reward.Type.bundle);
                break;
        }
        // Set on each call, also to false, so a nested explanation takes the notes of its box
        // away.
        dailyRewardUI.SetActive(dailyReward);
        factionPurchaseUI.SetActive(factionPurchase);
        // A nested reward is chosen inside the popup, which is open already.
        if (!nestedForLoot) Open();
    }

    private void ShowItemOf(Reward reward)
    {
        if (reward.type == Reward.Type.entitlement) ShowItem(reward.name, reward.flavor, reward.rarity, ItemType.None, reward.id, null);
        // Schematics are known by the ship that they are for.
        else if (reward is { type: Reward.Type.schematic, ship: { } ship })
            ShowItem(ship.fullName, ship.flavor ?? reward.flavor, ship.rarity < 0 ? reward.rarity : ship.rarity, reward.itemType, reward.id, reward.bonuses, reward.symbol);
        else ShowItem(reward.fullName, reward.flavor ?? FlavorOfMoney(reward), reward.rarity, reward.itemType, reward.id, reward.bonuses, reward.symbol);
        // Without the default click, as the tile would only explain what is being explained.
        itemView.Set(reward, useDefaultClickHandler: false);
    }

    /// <summary>
    /// Gives a text only for a currency whose symbol is known; otherwise null, and ShowItem hides
    /// the line.
    /// </summary>
    private static string? FlavorOfMoney(Reward reward) =>
        reward.type == Reward.Type.currency && CurrencyUtils.FromString(reward.symbol) is var currency and not Currency.Invalid ? currency.ToLocalizedFlavor() : null;

    private void ShowReputation(Faction? faction)
    {
        // A faction that is not found leaves its section hidden, as HideAll left it.
        if (faction is null) return;
        reputationUI.Object.SetActive(true);
        reputationUI.Set(faction);
    }

    private void ShowInfluence(Dispute? dispute, string? side)
    {
        // Needs both the dispute and a side of that name in it; if either is missing, nothing is
        // turned on.
        if (dispute?.GetFactionDataByName(side) is not { } faction) return;
        influenceUI.Object.SetActive(true);
        influenceUI.Set(dispute, faction);
        influenceUI.HasMissions = false;
    }

    /// <param name="title">As a rule they are in a box, out of which one of them comes.</param>
    private void ShowLoot(IReadOnlyList<Reward> rewards, string title = "ItemInfo_Loot")
    {
        lootUI.SetActive(true);
        lootTitle.Key = title;
        lootList.SetSourceAndCenterOn(new Loot(rewards), 0);
        // Division rounded up, then held between 1 and LootRowsInView. With a limit of 4, 5
        // rewards give (5 + 3) / 4 = 2 rows, 9 give 3 and are cut to 2, and none still give 1.
        var rows = Math.Clamp((rewards.Count + lootList.limit - 1) / lootList.limit, 1, LootRowsInView);
        // Follows the rows on each call, as the same list serves boxes of different sizes.
        lootList.Object.GetOrAdd<LayoutElement>().Height = rows * (lootList.cellSize.Y + lootList.spacing.Y);
    }

    private void ShowCritical(Conflict.Challenge.CriticalReward? critical)
    {
        // Only the first of the critical rewards is shown; with none, the section stays hidden.
        if (critical?.reward is not [var first, ..]) return;
        criticalRewardUI.SetActive(true);
        criticalItemView.Set(first, false, () => ShowReward(first, nestedForLoot: true));
        criticalItemView.claimed = critical.claimed;
    }

    /// <summary>What may be in a box. Each tile explains itself below the others.</summary>
    private sealed class Loot(IReadOnlyList<Reward> rewards) : AbstractListSource<Reward, ItemDisplay>(rewards)
    {
        /// <summary>
        /// Nested, so that the list survives the tap and another tile can be chosen next.
        /// </summary>
        protected override void SetItem(Reward item, ItemDisplay component) =>
            component.Set(item, useDefaultClickHandler: false, () => ShowReward(item, nestedForLoot: true));
    }
}
