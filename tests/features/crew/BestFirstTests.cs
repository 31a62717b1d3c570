/*
 * Measures the order in which the game lists crew: a team made of the first candidates is set
 * against teams drawn by lot, and both are rated by the server's own rules. Every test signs a
 * captain in, opens the panel concerned and fills its places from the top of the picker. The ids
 * of that team then go to CompareWithLots, along with a function that yields who may take each
 * seat and what a team achieves. The ratings run on the server's record of the player, and are
 * undone afterwards.
 */
using System.Text.Json.Nodes;
using Conflict;
using LocalServer;
using LocalServer.Areas;
using Tests.Features.Missions;
using Tests.Server;

namespace Tests.Features.Crews;

/// <summary>Whoever takes the first of each list, wherever crew is sent, does better by the server's own rules than whoever draws lots.</summary>
[TakesLong]
public sealed class BestFirstTests(ITestOutputHelper output) : GameTest
{
    /// <summary>
    /// A drawn team counts as better only beyond five percent: if the advised team reaches 10, a
    /// drawn one with 10.4 does not count and one with 10.6 does.
    /// </summary>
    private const double Clearly = 1.05;

    /// <summary>
    /// Seeded, so that a failure can be repeated. xUnit makes a new instance for each case, which
    /// therefore begins the sequence afresh; within a case, one more draw shifts those after it.
    /// </summary>
    private readonly Random _lots = new(1);

    [Theory]
    [InlineData(8)]
    [InlineData(20)]
    public void AShuttleComesBackWithSomething(int level)
    {
        Begin(level);
        var offers = Character.Get.AllShuttles().Where(static shuttle => shuttle.state == Shuttle.State.Revealed).ToList();
        // Without an offer the loop would compare nothing and the test would pass.
        Assert.NotEmpty(offers);
        foreach (var shuttle in offers)
        {
            ShuttlePanel.Show(shuttle);
            var panel = Shown<ShuttlePanel>();
            // Nobody's guests, of whom the server's rule knows nothing.
            var team = Fill(panel, panel.Object.GetAllInChildren<ShuttleCrewSlot>(), static own => Character.Get.FindCrew(own.id) is not null);
            CompareWithLots($"{shuttle.name}", 50, team, call =>
            {
                // The record is looked up again within the call, because the panel's shuttle is
                // the client's object and the rules work on the server's.
                var record = call.ShuttleAdventures.SelectMany(static adventure => adventure.Shuttles).First(known => known.Id == shuttle.id);
                return (record.Seats.Select(seat => (Func<CrewRecord, bool>)(member => ShuttleChance.Suits(seat, member))), crew => ShuttleChance.Of(call, record, crew, null));
            });
        }
    }

    [Theory]
    [InlineData(8)]
    [InlineData(20)]
    [InlineData(30)]
    public void AVoyageLastsLong(int level)
    {
        Begin(level);
        CompareVoyages(50, Open<VoyageSelectPanel>(), isCommon: true, static run =>
        {
            // Counts the line on which the antimatter runs out, too. With 50 at the start and a
            // cost of 21 a line, 50 falls to 29, 8 and -13, which gives 3.
            var (line, antimatter) = (0, run.Record.MaxAntimatter);
            while (antimatter > 0) antimatter -= VoyageHazard.CostOf(run, ++line);
            return line;
        });
    }

    /// <summary>For each contest the strongest of those who are left goes.</summary>
    [Fact]
    public void AVoyageWinsItsEncounters()
    {
        Begin(RisenCaptains.InTheMidst);
        Character.Get.Events.Select(static running => running.VoyageContent).OfType<GameEvent.VoyageEventContent>().First().OpenUI();
        CompareVoyages(6, Shown<VoyageSelectPanel>(), isCommon: false, static run =>
        {
            Encounters.Open(run, 3);
            // Counts the contests after which the one who was sent is still standing. It ends when
            // no open encounter is left or when somebody drops out, and that last contest is not
            // counted.
            for (var won = 0; ; won++)
            {
                if (run.Record.Encounter is not { IsOpen: true } encounter) return won;
                var contest = encounter.Contests.First(static contest => contest.State == DecisionState.Open);
                // Strength is the sum of the lowest and highest values over the skills of this
                // contest: ranges of 10 to 20 and 5 to 15 make 50.
                var next = run.Aboard.MaxBy(member => contest.Skills.Select(member.AbilityIn).Sum(static ability => ability.Min + ability.Max))!;
                Encounters.Fight(run, encounter.Id, next.Id, null);
                if (run.Squad.IsOut(next)) return won;
            }
        });
    }

    /// <summary>The strongest always stands against the weakest opponent, until all are out.</summary>
    [Theory]
    [InlineData(12)]
    [InlineData(30)]
    public void TheGauntletBringsManyPoints(int level)
    {
        Begin(level);
        var panel = Open<GauntletPanel>();
        Answer("btnSelectCrew");
        var (picker, team) = (panel.Object.GetInChildren<SelectCrewPanel>(includeInactive: true)!, new List<int>());
        while (team.Count < GauntletRun.TeamSize)
        {
            // The id is noted before the choice, since the picker's list changes with it and its
            // first entry is then somebody else.
            team.Add(picker.AllCrew[0].id);
            picker.SelectCrew(picker.AllCrew[0], playerDriven: true);
            Rest();
        }
        // The order of the list must not crowd out a skill: for each one, somebody in the team has
        // it.
        Assert.All(SkillToggles.Order, skill => Assert.Contains(team, id => Character.Get.FindCrew(id)!.HasSkill(skill)));
        // Anybody may take a place here. The score is the mean of two runs with the seeds 1 and 2,
        // the same for the advised team and the drawn ones, so that a single lucky run weighs
        // less.
        CompareWithLots("Gauntlet", 6, team, static call => (Enumerable.Repeat<Func<CrewRecord, bool>>(static _ => true, GauntletRun.TeamSize), crew => Enumerable.Range(1, 2).Average(luck =>
        {
            var chance = new Random(luck);
            var run = new GauntletRun(call.World, call.Player, call.Now, chance, GauntletDays.Open(call.World, call.Player, call.Now));
            run.Enter([.. crew.Select(static member => member.Id)]);
            foreach (var hours in new[] { 0, 4 })
            {
                // The run is built anew on the same record, once at the present time and once four
                // hours later, so the score of the first round is carried into the second.
                run = new(call.World, call.Player, call.Now.AddHours(hours), chance, run.Record);
                run.GoOn();
                var rules = run.Record.Rules;
                // Strength is judged by the current rules before each fight. When the whole team
                // is out, MaxBy has nobody to give and the loop ends.
                while (rules.Team.Where(static member => !member.IsOut).MaxBy(member => Contestants.Strength(rules, member)) is { } next)
                    run.Play(next.CrewId, run.Record.Rivals.MinBy(rival => Contestants.Strength(rules, rival.Contestant))!.CaptainId, mustWin: false);
            }
            return run.Record.Score;
        })));
    }

    /// <summary>Whether the places are empty or still hold a team that was drawn by lot, as after a defeat.</summary>
    [Theory]
    [InlineData(8)]
    [InlineData(16)]
    [InlineData(24)]
    [InlineData(30)]
    public void AMissionIsWon(int level)
    {
        const int Boards = 3;
        Begin(level);
        // One group for each mastery level, holding the quests that are open at it. A quest with
        // three levels of which the last is locked stands in the groups 0 and 1; one without
        // levels stands in none.
        var open = from mission in Character.Get.accepted_missions
                   where !mission.IsContinuum && !mission.IsExpedition
                   from quest in mission.quests ?? []
                   where quest is { questType: Quest.QuestType.ConflictQuest, locked: false }
                   from mastery in Enumerable.Range(0, quest.masteryLevels?.Count ?? 0)
                   where !quest.masteryLevels![mastery].locked
                   group (mission, quest.id) by mastery;
        // The groups are listed beforehand, because the query reads the live character and the
        // comparisons open panels and talk to the server meanwhile.
        foreach (var boards in open.ToList())
            foreach (var (mission, id) in boards.OrderBy(_ => _lots.Next()).Take(Boards).ToList())
            {
                CompareConflict(mission, id, boards.Key);
                // The same board once more, with the places already taken by a team drawn by lot,
                // which Fill has to replace.
                CompareConflict(mission, id, boards.Key, isBeaten: true);
            }
    }

    /// <summary>There each challenge wears people out, instead of tiring them.</summary>
    [Fact]
    public void AnExpeditionComesThrough()
    {
        Begin(RisenCaptains.InTheMidst);
        var expedition = Character.Get.Events.Select(static running => running.ExpeditionEventContent).OfType<GameEvent.ExpeditionContent>().First();
        CompareConflicts(Run(Character.Get.missionFetcher.FetchAsync(expedition.missionId, lockUI: false))!);
    }

    /// <summary>Only those go there who can get no better, and no captain has them so soon.</summary>
    [Fact]
    public void TheContinuumIsMastered()
    {
        LoadConfig();
        // Taken out of the record before the sign-in, so the captain starts without a conflict
        // under way.
        SignInAsVeteran(static player => player.Character["active_conflict"] = null);
        LoadPanels();
        CompareConflicts(Character.Get.accepted_missions.First(static mission => mission.IsContinuum));
    }

    /// <summary>On the morning after, with everybody at home.</summary>
    private void Begin(int level)
    {
        LoadConfig();
        // Clears away gauntlets and voyages and sets crew and ships idle while the record is being
        // prepared, so that the client loads a captain from whom anybody can be sent. The panels
        // are loaded last, when configuration and player are there.
        SignInAsRisen(level, static player =>
        {
            (player.Character["gauntlets"], player.Character["voyage"]) = (new JsonArray(), new JsonArray());
            foreach (var member in player.Character["crew"].Objects()) member["active_status"] = CrewStatus.Idle;
            foreach (var ship in player.Character["ships"].Objects()) ship["passive_status"] = ShipStatus.Idle;
        });
        LoadPanels();
    }

    /// <summary>Takes the first of each list, and leaves.</summary>
    internal static List<int> Fill(UIPanel panel, IEnumerable<CrewSlot> seats, Func<Crew, bool>? canBe = null)
    {
        var picker = panel.Object.GetInChildren<SelectCrewPanel>(includeInactive: true)!;
        // Listed once, since the seats are gone through twice: first to fill them, then to read
        // who sits there.
        var filled = seats.ToList();
        foreach (var seat in filled)
        {
            // The click comes first, as it tells the picker which seat is to be filled; only then
            // is the top of its list the advice for this seat.
            seat.OnSlotClick();
            seat.SetCrew(picker.AllCrew.First(canBe ?? (static _ => true)));
        }
        // Ids are returned rather than crew, because CompareWithLots looks the same people up
        // among the server's records.
        var team = filled.ConvertAll(static seat => seat.crew!.id);
        panel.Close();
        Rest();
        return team;
    }

    private void CompareVoyages(int draws, VoyageSelectPanel panel, bool isCommon, Func<VoyageRun, int> sail)
    {
        var (picker, team) = (panel.Object.GetInChildren<SelectCrewPanel>(includeInactive: true)!, new List<int>());
        foreach (var post in panel.Object.GetAllInChildren<VoyageSelectionCrew>())
        {
            // As in Fill, the post is clicked before the first of the list is read, so the list
            // belongs to this post.
            post.OnClick.Raise(post);
            post.SetCrew(picker.AllCrew[0]);
            team.Add(post.Crew!.id);
        }
        CompareWithLots("Voyage", draws, team, call =>
        {
            var (offer, ship) = (call.VoyageOffers.First(offer => offer.IsCommon == isCommon), call.Ships.First());
            // A seat takes whoever has its skill at all, however weak. What a crew achieves is the
            // mean of six voyages, since chance plays a part in them.
            return (offer.Seats.Select(static seat => (Func<CrewRecord, bool>)(member => member.Skills.ContainsKey(seat.Skill))), crew => Enumerable.Range(0, 6).Average(_ =>
            {
                var voyage = Departure.Begin(call, offer, ship.Id, crew, "");
                var reached = sail(new(call, voyage));
                // The voyage is removed and the ship set idle again, so the next of the six starts
                // from the same state.
                voyage.Remove();
                ship.Status = ShipStatus.Idle;
                return reached;
            }));
        });
    }

    private void CompareConflicts(Mission mission)
    {
        // The first three mastery levels of each quest are compared, without asking whether they
        // are locked.
        foreach (var (id, level) in mission.quests!.SelectMany(static quest => Enumerable.Range(0, 3).Select(level => (quest.id, level))).ToList()) CompareConflict(mission, id, level);
    }

    /// <param name="isBeaten">Whether a team drawn by lot has the places already.</param>
    private void CompareConflict(Mission mission, int id, int level, bool isBeaten = false)
    {
        var quest = ConflictQuest.From(Reply(MissionMessages.ConflictInfo(id, mission.IsContinuum, (Quest.MasteryLevel)level)));
        // Only those whom the quest lets go are drawn, so the team that is in the way could have
        // been sent by a player. Otherwise the list is empty and so are the places.
        List<int> before = isBeaten ? [.. Character.Get.crew.Where(quest.CanSend).OrderBy(_ => _lots.Next()).Take(Conflicts.TeamSize).Select(static member => member.id)] : [];
        ConflictCrewSelectPanel.Open(quest, NullQuestContext.Instance, (Quest.MasteryLevel)level, before);
        var panel = Shown<ConflictCrewSelectPanel>();
        // The places are filled while the arguments are worked out, before the server's record is
        // opened for the comparison.
        CompareWithLots($"{quest.name}, {level}, {before.Count} before", 50, Fill(panel, panel.Object.GetAllInChildren<ConflictCrewSlot>(includeInactive: false)), call =>
        {
            var board = ConflictArea.Describe(call, id, level);
            // A board without a requirement gives null here, which is not false, so anybody idle
            // passes. In the continuum only immortals do.
            return (Enumerable.Repeat<Func<CrewRecord, bool>>(member => member.IsIdle && new QuestRecord(board).CrewRequirement?.IsMetBy(call.World, member) != false && (!mission.IsContinuum || Immortals.IsImmortal(member)), Conflicts.TeamSize),
                new ConflictOdds(call, board, mission.id, level).Of);
        });
    }

    /// <summary>One in ten may be lucky.</summary>
    /// <param name="prepare">Gives who may have each seat, and what a crew achieves.</param>
    private void CompareWithLots(string what, int draws, List<int> advised, Func<Call, (IEnumerable<Func<CrewRecord, bool>> Seats, Func<List<CrewRecord>, double> Achieve)> prepare)
    {
        var (reached, drawn) = (0.0, new List<double>());
        Server.Edit(player =>
        {
            // A game of its own with the clock of the test and a seeded chance, so the ratings do
            // not depend on what the running server has drawn before.
            using var game = new LocalServer.Game(new() { Time = Time, Random = new(1) }, default);
            var call = new Call(game, player, Time.GetUtcNow());
            var (seats, achieve) = prepare(call);
            var aboard = call.Crew.Where(static member => !member.IsDismissed).ToList();
            // Somebody who is unknown to the server or dismissed makes First throw, so the advice
            // cannot quietly shrink.
            var team = advised.ConvertAll(id => aboard.First(member => member.Id == id));
            // The advised team must keep the same seat rules as the drawn ones. Seats and team are
            // paired by position, so the ids must come in the order of the seats.
            Assert.All(seats.Zip(team), static place => Assert.True(place.First(place.Second)));
            reached = achieve(team);
            while (drawn.Count < draws)
            {
                var crew = new List<CrewRecord>();
                // The seats are filled in turn by lot from those who suit and are not yet in the
                // team. If nobody is left for a seat, First throws instead of rating a team that
                // is too small.
                foreach (var suits in seats) crew.Add(aboard.Where(member => suits(member) && !crew.Contains(member)).OrderBy(_ => _lots.Next()).First());
                drawn.Add(achieve(crew));
            }
            // Takes back what the trials did to the record, so the next comparison finds the
            // captain unchanged.
            call.Undo();
        });
        // Written before the check, so the numbers are there for a failed comparison too.
        output.WriteLine($"{what}: {reached:0.00}, by lot {drawn.Average():0.00} and at most {drawn.Max():0.00}");
        // Of 50 draws five may be clearly better; of 6 a tenth would be none, so one is allowed.
        Assert.True(drawn.Count(one => one > reached * Clearly) <= Math.Max(1, draws / 10), $"{what}: {reached:0.00}, but by lot {string.Join(", ", drawn.OrderDescending().Take(8).Select(static one => $"{one:0.00}"))}");
    }
}
