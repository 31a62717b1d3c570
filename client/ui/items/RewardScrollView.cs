/// <summary>A row with what the player gets: the coolest first, equal things as one.</summary>
public sealed class RewardScrollView : Component
{
    private const double TileTime = 0.33;
    private const double CountDelay = 0.5;

    private SceneObject rewardRoot = null!;

    /// <summary>The template of a tile.</summary>
    public string rewardItemPrefab { get; set; } = "ItemTile";

    /// <param name="doAni">Whether the tiles come one after the other, and their numbers count up.</param>
    /// <param name="preview">Whether the player may still get it. Then only money says how much.</param>
    public void Set(IReadOnlyList<Reward>? rewards, bool doAni, bool preview)
    {
        Reset();
        var count = 0;
        foreach (var reward in Reward.FlattenAndSort(rewards, out var totals))
        {
            // The points of a dispute are no thing to have.
            if (reward.type == Reward.Type.dispute) continue;
            Show(reward, totals.GetValueOrDefault(reward, reward.quantity), doAni ? TileTime * count : null, preview);
            count++;
        }
    }

    /// <param name="components">What is in the tank of the replicator.</param>
    /// <param name="beforeDetails">Runs before one of them is explained.</param>
    /// <param name="afterDetails">Runs when the player comes back from that.</param>
    public void SetForFuelTank(IReadOnlyList<FuelComponentDisplay> components, Action beforeDetails, Action afterDetails)
    {
        Reset();
        foreach (var component in components)
        {
            Templates.Create<ItemDisplay>(rewardItemPrefab, rewardRoot).Set(component.Item, component.FuelTankQuantity, UIConfig.UIColor.White, onClick: () =>
            {
                beforeDetails();
                ItemInfoPopup.ShowItem(component.Item, afterDetails);
            });
        }
    }

    public void Reset() => rewardRoot.ClearChildren();

    private void Show(Reward reward, int total, double? delay, bool preview)
    {
        var tile = Templates.Create<ItemDisplay>(rewardItemPrefab, rewardRoot);
        tile.Set(reward);
        // It often comes where somebody still presses for what was there before, and only explains something.
        Novelty.BeginUnasked(tile.Object);
        if (!reward.claimed) tile.EnableBadge(reward, ifAcquired: preview);
        var isMoney = reward.type is Reward.Type.currency or Reward.Type.Event;
        tile.amount = preview && !isMoney ? 0 : total;
        if (delay is not { } wait) return;
        if (isMoney) tile.AnimateAmount(total, CountDelay + wait);
        tile.AnimateIn(wait, TileTime);
    }
}
