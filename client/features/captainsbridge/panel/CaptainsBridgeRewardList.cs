/*
 * Builds one row of data for each level from 1 to maxLevel and hands them to a virtual list, whose
 * RowSource passes each row with the bridge's symbol to a CaptainsBridgeRewardsTrack.
 */
using VirtualList;

namespace Game.CaptainsBridge.UI;

/// <summary>The rewards of all levels of a bridge, one row for each.</summary>
public sealed class CaptainsBridgeRewardList : Component
{
    private VirtualVerticalList viewList = null!;

    public void Setup(CaptainsBridgeDefinition captainsBridge, string currentSymbol)
    {
        // Every position a level can have, used as the claimed ones of finished levels. Levels
        // with 2 and 3 rewards give 0, 1, 2; without levels, DefaultIfEmpty makes the maximum 0
        // and the list empty.
        var all = Enumerable.Range(0, captainsBridge.rewardsPerLevel.Values.Select(static level => level.Rewards.Count).DefaultIfEmpty().Max()).ToList();
        // Only the current level uses the bridge's own progress and claims. Levels below it count
        // as full and claimed, those above as untouched.
        viewList.SetSource(new RowSource(
            [.. Enumerable.Range(1, captainsBridge.maxLevel).Select(level => level.CompareTo(captainsBridge.level) switch
            {
                < 0 => new CaptainsBridgeRewardsTrackData(level, 1, all),
                > 0 => new(level, 0, []),
                _ => new(level, captainsBridge.Progress, captainsBridge.claimedRewardsPositions),
            })], currentSymbol));
        // Level n is row n - 1, so this centres on the level before the current one: level 5 gives
        // row 3. Level 1 would give -1 and is held at 0.
        viewList.CenterOn(Math.Max(0, captainsBridge.level - 2));
    }

    private sealed class RowSource(IReadOnlyList<CaptainsBridgeRewardsTrackData> rows, string symbol) : AbstractListSource<CaptainsBridgeRewardsTrackData, CaptainsBridgeRewardsTrack>(rows)
    {
        protected override void SetItem(CaptainsBridgeRewardsTrackData item, CaptainsBridgeRewardsTrack component) => component.Setup(item, symbol);
    }
}
