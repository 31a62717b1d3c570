using Game;
using Game.Archetype;

namespace Kelm.Scripts.Utility;

/// <summary>Puts rewards in order for display, and reveals those of a reply one after the other.</summary>
public static class RewardsUtils
{
    private static readonly Queue<Reward> rewardQueue = new();
    private static bool rewardQueueLocked;

    /// <summary>Money first, in the usual order; then the rarest.</summary>
    public static void Sort(List<Reward> rewards) => rewards.StableSort(Compare);

    /// <summary>Boxes opened, and one reward for all that are alike, with the sum of their quantities.</summary>
    public static List<Reward> CombineLoot(IReadOnlyList<Reward> loot)
    {
        return [.. Reward.FlattenAndSort(loot, out var totals).Select(reward =>
        {
            var sum = reward.ShallowCopy();
            sum.quantity = totals[reward];
            return sum;
        })];
    }

    /// <summary>While another reply's rewards are being revealed, those of this one are not shown.</summary>
    /// <param name="onRewardsEmpty">Runs when there are rewards, but nothing to reveal.</param>
    /// <param name="textKeyOverride">What stands below the name of the first one.</param>
    /// <param name="playJackpot">Whether sparks fly around the first one.</param>
    public static void DisplayMultipleRewards(NetMsg.Response response, Action? onRewardsEmpty = null, string textKeyOverride = "", bool playJackpot = false)
    {
        var reply = Ephemeral.DeserializeResponse<Rewards.EphemeralResponse>(response);
        if (!reply.HasRewards || rewardQueueLocked) return;
        rewardQueueLocked = true;
        foreach (var reward in CombineLoot(reply.rewards!.loot ?? [])) rewardQueue.Enqueue(reward);
        RevealQueue(onRewardsEmpty, textKeyOverride, playJackpot).Forget();
    }

    /// <summary>Reveals the first thing that a reply has brought, if any.</summary>
    public static void DisplaySingleReward(Rewards.EphemeralResponse reply, string textKeyOverride = "", bool playJackpot = false)
    {
        if (reply.rewards?.loot is [var reward, ..]) DisplayReward(reward, textKeyOverride, playJackpot);
    }

    public static void DisplayReward(Reward reward, string textKeyOverride = "", bool playJackpot = false) => Reveal(reward, textKeyOverride, playJackpot).Forget();

    public static Reward BuildFromRelikit(ContinuumEquipmentArchetype archetype) => new ContinuumEquipmentMockReward(archetype);

    /// <summary>Before a restart, which leaves nobody to end what is being revealed.</summary>
    [ForgetsPlayer]
    internal static void Reset()
    {
        rewardQueue.Clear();
        rewardQueueLocked = false;
    }

    private static async Task RevealQueue(Action? onRewardsEmpty, string textKeyOverride, bool playJackpot)
    {
        while (rewardQueue.TryDequeue(out var reward))
        {
            await Reveal(reward, textKeyOverride, playJackpot);
            (onRewardsEmpty, textKeyOverride, playJackpot) = (null, "", false);
        }
        rewardQueueLocked = false;
        onRewardsEmpty?.Invoke();
    }

    private static Task Reveal(Reward reward, string textKeyOverride, bool playJackpot) => SpecialRewardPopup.RevealAsync(popup =>
        popup.ShowReward(reward, displayTime: 2, smallTextKeyOverride: textKeyOverride.Length > 0 ? textKeyOverride : null, playJackpot: playJackpot));

    private static int Compare(Reward a, Reward b)
    {
        var (isMoney, isOtherMoney) = (a.type == Reward.Type.currency, b.type == Reward.Type.currency);
        if (isMoney != isOtherMoney) return isMoney ? -1 : 1;
        return isMoney ? OrderOf(a).CompareTo(OrderOf(b)) : b.rarity.CompareTo(a.rarity);
    }

    // What is no currency comes last.
    private static int OrderOf(Reward money) =>
        CurrencyInfo.All.Index().FirstOrDefault(info => info.Item.Currency == CurrencyUtils.FromString(money.symbol), (CurrencyInfo.All.Count, null!)).Index;

    /// <summary>A piece of continuum equipment as a reward.</summary>
    public sealed class ContinuumEquipmentMockReward : Reward
    {
        public ContinuumEquipmentMockReward(ContinuumEquipmentArchetype archetype) =>
            (type, itemType, rarity, icon, name) = (Type.item, ItemType.Relikit, archetype.Rarity, archetype.Icon, archetype.Name);
    }
}
