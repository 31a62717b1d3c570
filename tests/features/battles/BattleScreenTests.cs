using App;
using LocalServer;
using ShipBattle;

namespace Tests.Features.Battles;

/// <summary>The screens before a battle, during it and after it, as the player uses them.</summary>
public sealed class BattleScreenTests : GameTest
{
    private static Character Captain => Character.Get;

    private ShipBattlePanel StartBattle()
    {
        Open<ShipBattleStartPanel>();
        Press("Engage");
        // Two of the stations are empty.
        RunUntil(() => Sees("A station is empty"));
        Frames(30);
        Press("Fight");
        var battle = Shown<ShipBattlePanel>();
        RunUntil(battle.IsOngoing);
        return battle;
    }

    [Fact]
    public void AQuestsBattleLeadsToItsRewardsAndCanBePlayedAgain()
    {
        var battle = StartBattle();
        var (money, energy) = (Account.Instance.money, Captain.energy.Balance);
        Press("Auto off");
        Press("1x");
        Assert.True(Clock.Scale > 1);
        RunUntil(() => !battle.IsOngoing());
        Assert.Equal(1, Clock.Scale);
        // The report is lost on its way, and is sent again.
        Server.Switches.Faults["ship_battles/complete"] = Fault.Once(500);
        RunUntil(() => UIMgr.Instance.FindPanel<ErrorPanel>() is { isEntered: true });
        Frames(30);
        Assert.Equal(money, Account.Instance.money);
        Press("OK");
        Shown<RewardsPanel>();
        Assert.Equal(money + 120, Account.Instance.money);
        RunUntil(() => Pressable.Find("Play again") is not null);
        Press("Play again");
        Shown<ShipBattleStartPanel>();
        Assert.Equal(energy, Captain.energy.Balance);
    }

    [Fact]
    public void WhoIsBeatenIsToldSo()
    {
        LoadConfig();
        SignInAsVeteran();
        Server.Edit(player =>
        {
            foreach (var ship in player.Character["ships"]!.AsArray()) (ship!["hull"], ship["shields"]) = (1, 0);
        });
        var battle = StartBattle();
        var money = Account.Instance.money;
        RunUntil(() => !battle.IsOngoing());
        Shown<RewardsPanel>();
        Assert.True(Sees(LanguageManager.Get("Failed")));
        Assert.Equal((money, null), (Account.Instance.money, Pressable.Find("Play again")));
    }

    [Fact]
    public void ARefusedBattleLeavesTheScreenAsItWas()
    {
        var panel = Open<ShipBattleStartPanel>();
        Server.Switches.Faults["ship_battles/start_for_quest"] = Fault.Error(500);
        panel.StartBattle();
        RunUntil(() => UIMgr.Instance.FindPanel<ErrorPanel>() is { isEntered: true });
        Frames(30);
        Press("OK");
        Frames(90);
        Assert.False(UISoundMgr.IsMusicPlaying());
        Assert.Equal((false, true), (UIMgr.Instance.IsAnyUILocked, Sees("The Beacon Thief")));
        // The alarm lamp swells all the time.
        Assert.All(panel.Object.GetAllInChildren<CanvasGroup>().Where(group => group.Object.Parent == panel.Object && group.Object.Name != "redAlert"), group => Assert.Equal(1, group.Alpha));
        Server.Switches.Faults.Clear();
        Press("Engage");
        RunUntil(() => Sees("A station is empty"));
    }

    [Fact]
    public void ARefusedSeatIsGivenBackToWhoeverHadIt()
    {
        Open<ShipBattleStartPanel>();
        var (ilka, ottoline, bram) = (Seated(0)!, Seated(1)!, Captain.crew.First(member => member.name == "Bram Tolliver"));
        Refuse("Ottoline", [ilka, ottoline]);
        Press("Bram Tolliver");
        RunUntil(() => !UIMgr.Instance.IsAnyUILocked);
        Assert.Equal((CrewPassiveStatus.Idle, 1), (ottoline.PassiveStatus, bram.passiveLocation.index));
        // Whoever comes from another station goes back there.
        Refuse("Ilka", [ilka, bram]);
    }

    private static Crew? Seated(int station) => Captain.battleStations.GetCrew(station);

    private void Refuse(string station, Crew[] after)
    {
        Press(station);
        Frames(30);
        Server.Switches.Faults["battle_stations/add_crew"] = Fault.Once(400);
        Press("Bram Tolliver");
        RunUntil(() => UIMgr.Instance.FindPanel<ErrorPanel>() is { isEntered: true });
        Frames(30);
        Press("OK");
        Frames(30);
        Assert.Equal(after.Select(member => member.name), [Seated(0)?.name, Seated(1)?.name]);
    }

    [Fact]
    public void WhoResignsIsAskedAndGetsNothing()
    {
        var battle = StartBattle();
        Press("Resign");
        RunUntil(() => Sees("Give up?"));
        Frames(30);
        Assert.True(battle.IsOngoing());
        Press("Confirm");
        RunUntil(() => !battle.isEntered);
        Assert.Null(ShipBattlePanel.ActiveBattle());
        Assert.Equal(1, Clock.Scale);
    }
}
