using Core.Platform.SDK;
using Core.Platform.SDK.Leaderboards;
using Core.Service;
using VirtualList;

namespace Game.Fleet;

/// <summary>How the player and the fleet have done in the latest events, and the best fleets in each. The platform keeps that ranking.</summary>
public sealed class FleetLeaderboardModuleV2 : FleetLeaderboardCard
{
    private const int TopFleets = 20;

    private VirtualVerticalList topFleets = null!;

    private string? _board;

    protected override long SquadId => -1;

    protected override void ShowMore(FleetLeaderboardDisplay shown)
    {
        _board = shown.fleetLBID;
        topFleets.SetSource(null);
        if (_board is not { } board) return;
        ServiceManager.ResolveIfExists<PlatformService>()?.Leaderboard.GetBoard(board, 0, TopFleets).Then(found =>
        {
            // Another event may be shown by now.
            if (IsDestroyed || _board != board) return;
            topFleets.SetSource(new SimpleSource<RankEntry, FleetLeaderboardV2ListItem>(found.rankings));
            topFleets.CenterOn(0);
        });
    }
}

/// <summary>One of the best fleets. Its name is asked for when it comes into view.</summary>
public sealed class FleetLeaderboardV2ListItem : Component, IViewFor<RankEntry>
{
    private Box frame = null!;
    private Text rankTxt = null!;
    private Text nameTxt = null!;
    private Text scoreTxt = null!;

    private RankEntry? _entry;

    public void Set(RankEntry entry)
    {
        _entry = entry;
        rankTxt.Value = $"{entry.rank}";
        scoreTxt.Value = FormatUtil.FormatAmount(entry.columns.score);
        nameTxt.Value = "";
        frame.EdgeColor = frame.EdgeTo = Theme.Color(entry.gt == Account.Instance.GetFleetId ? "accent" : "edge-quiet");
        ServiceManager.ResolveIfExists<PlatformService>()?.Stats.GetStats("game", "public", "group", entry.gt).Then(stats =>
        {
            if (!IsDestroyed && _entry == entry) nameTxt.SetPlain(new GameData(stats).Name ?? "");
        });
    }
}

/// <summary>What the platform tells of a group.</summary>
public sealed class GameData(IReadOnlyDictionary<string, string>? stats)
{
    public string? Name => stats?.GetValueOrDefault("name");
}
