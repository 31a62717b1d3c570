/*
 * Plays each kind of event to its end: something is begun in time, the phase runs out, the thing
 * is finished late, and its points must still count. BeginSomething does the part before the end
 * and returns an action for the part after it, which the test calls once the server is calculating
 * the phase. The tests share _event, which selects the event for the player's setup, for Running
 * and for BeginSomething. Time passes by leaps of the test clock, after which the server or the
 * client has to be brought up to date.
 */
using LocalServer;
using ShipBattle;
using Voyages;

namespace Tests.Features.Events;

/// <summary>
/// Each kind of event is played to its end. Its time runs out while the captain is in the middle of something, which counts all the same.
/// </summary>
public sealed class EventEndTests : GameTest
{
    private const int Shuttles = 9151, Supplies = 9163, Errands = 9165, Voyage = 9167, Skirmish = 9161, Expedition = 9154;
    private const int Camp = 6903, Lamplighter = 6;

    private static readonly List<int> _team = [30, 33, 34];

    private int _event;

    /// <summary>
    /// Looked up at each use, because a refresh or reload may bring a new object. It must not be
    /// used after the reward is claimed, when the event is gone.
    /// </summary>
    private GameEvent Running => GameEvent.FindByInstanceId(_event)!;

    /// <param name="points">At least so many come from what was under way.</param>
    [Theory]
    [InlineData(Shuttles, 200)]
    [InlineData(Supplies, 60)]
    [InlineData(Errands, 30)]
    [InlineData(Voyage, 30)]
    [InlineData(Skirmish, 30)]
    [InlineData(Expedition, 100)]
    public void WhatWasBegunInTimeCounts(int instance, int points)
    {
        // Has to come before the sign-in, since LeaveAnHour reads it to find the event.
        _event = instance;
        LoadConfig();
        SignInAsVeteran(LeaveAnHour);
        LoadPanels();
        Open<HUD>();
        var before = Running.victory_points;
        var finish = BeginSomething();
        // Ten seconds past the end of the phase, so it is over, but its points are still being
        // calculated.
        Time.Leap(TimeSpan.FromSeconds(Running.NextEnd.SecondsFromNow + 10));
        Server.Beat();
        RunUntil(() => Running.IsCalculatingCurrentPhase);
        finish();
        Rest();
        var earned = Running.victory_points;
        Assert.True(earned >= before + points, $"{earned - before} points");

        // Nothing new can be begun, and the player hears why.
        Running.OpenContentUI();
        RunUntil(() => Sees("This phase is over"));
        Answer("OK");
        Shown<EventsPanel>();
        Assert.True(Sees(Running.name!));

        // Two minutes later the calculation is done. The total must stay what it was, so nothing
        // is lost or added in closing the event.
        Time.Leap(TimeSpan.FromMinutes(2));
        Do(EventMessages.Refresh(instance));
        Assert.True(Running.HasEnded);
        Assert.Equal(earned, Running.victory_points);
        var honour = Account.Instance.honor;
        EventsPanel.Open(Running);
        Shown<EventResolutionPanel>();
        // The ranking is asked of the server separately, so the rank on the panel is compared with
        // an answer and not with a fixed number.
        var ranking = Ephemeral.DeserializeResponse<Leaderboard.LeaderboardResponse>(Reply(EventMessages.Leaderboard(instance, 1, EventMessages.Centered)));
        Assert.True(ranking.player_rank > 0 && Sees($"{ranking.player_rank}"));
        Answer("Claim");
        RunUntil(() => GameEvent.FindByInstanceId(instance) is null);
        Assert.True(Account.Instance.honor > honour);
    }

    /// <summary>The event alone, in its last hour.</summary>
    private void LeaveAnHour(PlayerState player)
    {
        // Cloned, because a JSON node can have just one parent and the first still hangs in the
        // player's data.
        var running = new EventRecord(player.FindEvent(_event).DeepClone().AsObject());
        var open = running.OpenedPhase;
        // Keeps the phases up to the open one, so that the event ends with it: if the second is
        // open (index 1), two are kept.
        running.Phases = [.. running.Phases.Take(open + 1).Select(phase => new EventPhaseRecord(phase.Json.DeepClone().AsObject()))];
        running.Json["phases"]![open]!["seconds_to_end"] = Moment.CountDown(Time.GetUtcNow().AddHours(1));
        player.Character["events"] = new System.Text.Json.Nodes.JsonArray(running.Json);
        // A mission already under way would be in the way of the one that the expedition starts.
        player.Character["active_conflict"] = null;
        // Ten minutes are well within the leap of an hour and ten seconds, so a shuttle sent off
        // is back before the phase ends.
        foreach (var shuttle in player.Character["shuttle_adventures"].Objects()) (shuttle["completes_in_seconds"], shuttle["challenge_rating"]) = (600, 1);
    }

    /// <returns>How it ends, when the time is over.</returns>
    private Action BeginSomething()
    {
        switch (_event)
        {
            case Shuttles:
                var shuttle = Character.Get.AllShuttles().Find(offer => offer is { state: Shuttle.State.Revealed, gameEventData: not null })!;
                var crew = new List<Crew>();
                // Takes the first member who suits each seat and has none yet. First throws when
                // nobody is left, so the veteran's crew must be able to fill the shuttle.
                foreach (var slot in shuttle.slots!) crew.Add(Character.Get.crew.First(member => !crew.Contains(member) && slot.ValidateCrew(member)));
                Do(ShuttleMessages.Start(shuttle.id, crew, 0, "", isRental: true));
                return () =>
                {
                    // They were counted when the phase ended. Whoever meets the crew now hears of them, and gets them only once.
                    var before = Running.victory_points;
                    var loot = Ephemeral.DeserializeResponse<Rewards.EphemeralResponse>(Do(ShuttleMessages.Complete(shuttle.id))).rewards!.loot!;
                    Assert.Equal((200, before), (loot.Single(static reward => reward.type == Reward.Type.Event).quantity, Running.victory_points));
                };
            case Supplies:
                var pool = Running.GatherContent!.gather_pools[0];
                Do(GatherMessages.Complete(_event, Running.opened_phase, pool.id, pool.adventures.Find(static order => order.name == "Bandages for the Cooks")!.id));
                return static () => { };
            case Errands:
                // Somebody has been back for an hour.
                return static () => { };
            case Voyage:
                // The contest is won before the phase ends, so nothing remains to be done
                // afterwards.
                Fight();
                return static () => { };
            case Skirmish:
                // The order matters: progress is reset, then ship, crew and difficulty are set,
                // and the battle starts from these.
                Do(EventMessages.ResetSkirmishProgression(_event, 0));
                Do(ShipMessages.ShipForEvent(Lamplighter, _event, 0, "normal"));
                for (var i = 0; i < _team.Count; i++) Reply(BattleStationsMessages.AddCrewForEvent(_team[i], i, _event, 0, "normal"));
                Do(EventMessages.SkirmishDifficulty(_event, 0, "normal"));
                var battle = new Battle();
                Do(ShipBattleMessages.StartForEventCheat(_event, 0)).DeserializeInto("ship_battle", battle);
                // The battle is fought out here, in time, and just its report is sent after the
                // end. The fixed seed and step keep its course the same on each run.
                var fight = new BattleSimulation(battle, new Random(1), BattleSide.Unseen, BattleSide.Unseen) { IsAutomatic = true };
                while (fight.IsOngoing) fight.Update(1 / 30f);
                return () =>
                {
                    Do(ShipBattleMessages.Complete(fight.Result, fight.BuildLog(), fight.Seconds));
                    Do(EventMessages.SkirmishClaimLoot(_event, 0));
                };
            default:
                Do(MissionMessages.StartConflict(Camp, _team, Quest.MasteryLevel.Standard, false));
                return () =>
                {
                    // The mission is not played; its success is written on the server, so that
                    // completing it late is accepted as a win.
                    Server.Edit(static player => player.Character["active_conflict"]!["status"] = "Succeeded");
                    Do(MissionMessages.CompleteConflict(Camp, false));
                };
        }
    }

    /// <summary>Sends a ship on the event's voyage, and wins a contest on the way.</summary>
    private void Fight()
    {
        var offer = VoyageService.Instance.GetVoyageDescription(Running.VoyageContent!.voyageSymbol!)!;
        var crew = new List<Crew>();
        // A member must be idle as well as skilled, since others may be away already, and may take
        // one seat only.
        foreach (var slot in offer.crewSlots) crew.Add(Character.Get.crew.First(member => !crew.Contains(member) && member.ActiveStatus == CrewActiveStatus.Idle && member.HasSkill(slot.skill)));
        Do(VoyageMessages.Start(offer.symbol!, Lamplighter, crew, null));
        // The encounter needs time to turn up. The player is loaded again after the leap, and the
        // refresh then fetches the voyage's news, before voyage.encounter is read.
        Time.Leap(TimeSpan.FromMinutes(2));
        LoadPlayer();
        var voyage = VoyageService.Instance.FindEventVoyage(_event)!;
        Run(VoyageMessages.Refresh(voyage.id, newOnly: true));
        Server.Edit(player =>
        {
            // Written on the server, where the contest is decided. With the least and the most
            // both at 2000 nothing is left to the roll.
            foreach (var ability in player.Character["crew"].Objects().SelectMany(static member => member["skills"]!.AsObject())) (ability.Value!["range_min"], ability.Value["range_max"]) = (2000, 2000);
        });
        Do(VoyageMessages.ExecuteEncounterContest(voyage.id, voyage.encounter!.id, crew[0].id, null));
    }
}
