using System.Text.Json.Nodes;
using LocalServer;
using ShipBattle;
using static GameEvent.SkirmishEventContent;

namespace Tests.Server;

/// <summary>Runs of a skirmish, from its entry to its end.</summary>
public sealed class SkirmishTests : GameTest
{
    private const int Lamplighter = 6, Flagship = 1, Harbour = 5, Instance = 9161;

    private static readonly int[] _crew = [30, 34, 38];

    private static GameEvent Running => GameEvent.FindByInstanceId(Instance)!;
    private static GameEvent.SkirmishEventContent Skirmish => Running.SkirmishContent!;
    private static int Intel => Account.Instance.GetCurrency(Currency.Intel);

    public SkirmishTests()
    {
        LoadConfig();
        SignInAsVeteran();
    }

    private static NetMsg.Response Send(NetMsg.Builder request) => Run(request.SendAsync(lockUI: false));

    private static void Do(NetMsg.Builder request)
    {
        var reply = Send(request);
        Assert.False(reply.IsError, reply.RequestText);
    }

    private static void Enter(string difficulty, int ship)
    {
        Do(EventMessages.ResetSkirmishProgression(Instance, 0));
        Do(ShipMessages.ShipForEvent(ship, Instance, 0, difficulty));
        for (var i = 0; i < Skirmish.configs[difficulty].currentShip!.battleStations.Length; i++) Send(BattleStationsMessages.AddCrewForEvent(_crew[i % 3], i, Instance, 0, difficulty));
        Do(EventMessages.SkirmishDifficulty(Instance, 0, difficulty));
    }

    private static Battle Start()
    {
        var reply = Send(ShipBattleMessages.StartForEventCheat(Instance, 0));
        Assert.False(reply.IsError, reply.RequestText);
        var battle = new Battle();
        reply.DeserializeInto("ship_battle", battle);
        return battle;
    }

    private static (BattleSimulation Fight, NetMsg.Builder Report) Fight(bool wins = true)
    {
        var battle = Start();
        if (!wins) battle.player!.hull = 1;
        var fight = new BattleSimulation(battle, new Random(1), BattleSide.Unseen, BattleSide.Unseen) { IsAutomatic = true };
        while (fight.IsOngoing) fight.Update(1 / 30f);
        return (fight, ShipBattleMessages.Complete(fight.Result, fight.BuildLog(), fight.Seconds));
    }

    [Fact]
    public void Balance()
    {
        var lines = new List<string>();
        foreach (var (difficulty, ship) in new[] { ("normal", Lamplighter), ("normal", 4), ("elite", Harbour), ("elite", 2), ("epic", 2), ("epic", Flagship) })
        for (var n = 0; n < 3; n++)
        {
            Server.Edit(player => player.Character["events"]!.AsArray().Objects().First(e => e.Int("instance_id") == Instance)["content"]!["currency"]!["seconds_from_basis"] = -1);
            Enter(difficulty, ship);
            var line = $"{difficulty} {ship}:";
            for (var i = 0; i < 5; i++)
            {
                var (fight, report) = Fight();
                var reply = Send(report);
                line += $" {Skirmish.hull * 100 / Skirmish.maxHull}% {fight.Seconds}s";
                if (Skirmish.currentProgress != ProgressSuccess) break;
                Do(EventMessages.SkirmishHullRepair(Instance, 0));
            }
            lines.Add(line + " " + Skirmish.currentProgress);
        }
        Assert.Fail(string.Join('\n', lines));
    }
}
