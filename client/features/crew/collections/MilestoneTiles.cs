using Core.Extensions;

/// <summary>What a goal brings, in a row of tiles: first the bonuses, then the rewards.</summary>
public static class MilestoneTiles
{
    public static void ShowMilestone(this IReadOnlyList<ItemDisplay> tiles, CryostasisMilestone milestone) =>
        tiles.FillFixedComponents<ItemDisplay, object>([.. milestone.buffs, .. milestone.rewards], static (tile, shown) =>
        {
            if (shown is Buff buff) tile.Set(buff);
            else tile.Set((Reward)shown);
        });
}
