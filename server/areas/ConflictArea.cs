/*
 * Runs a conflict from the choice of a team to its rewards. Start checks and charges the player
 * and begins a ConflictRecord; Choose plays one challenge per request and gathers XP and loot in
 * that record; Complete hands them out if the run succeeded and ends it. Resign ends it without
 * rewards. The record holds the state between requests, so the calls must come in that order, and
 * Start and Choose answer a repeated request by sending the run again instead of charging or
 * rolling twice.
 */
using System.Text.Json.Nodes;

namespace LocalServer.Areas;

/// <summary>Conflicts: a team goes from challenge to challenge, and each outcome is rolled here.</summary>
internal static class ConflictArea
{
    /// <summary>
    /// SuccessXp and FailureXp add up in the run's PendingXp, one of them for each challenge
    /// played, and go into the captain's XP at the end. CrewXp is the base for the team, which
    /// Missions.Lesson adapts to the level.
    /// </summary>
    private const int CrewXp = 40, SuccessXp = 3, FailureXp = 1;

    // Who went on each quest the last time.
    private const string Teams = "teams";

    public static void Map(Routes routes)
    {
        routes.Get("quest/conflict_info", Info, "id", "continuum", "mastery_level");
        routes.Get("quest/start_conflict", Start, "id", "crew", "mastery_level", "continuum", "cadet_overridden");
        routes.Get("quest/choose_challenge", Choose, "id", "challenge", "crew", "continuum", "godMode");
        routes.Get("quest/complete_conflict", Complete, "id", "continuum");
        routes.Get("quest/resign_conflict", Resign, "id", "continuum");
        routes.Get("admin/reset_conflicts", ResetRun);
        routes.Post("mission/reset_rewards", ResetRewards, "id");
    }

    /// <summary>The quest as it is at a level, also for who can't play it yet. The client reads it out of the whole answer, which has an "action" of its own.</summary>
    private static void Info(Call call)
    {
        foreach (var (key, value) in Describe(call, call.Int("id"), call.Int("mastery_level")).Where(field => field.Key != "action"))
            call.Ephemeral(key, value);
    }

    /// <summary>A quest as it is at a level, with all that its screen shows.</summary>
    internal static JsonObject Describe(Call call, int id, int mastery)
    {
        // The quest carries the challenges, the entry the levels: the player's own if the quest is
        // open to them, otherwise those of the world's list.
        var (quest, entry) = FindKnown(call, id);
        var shown = AtLevel(quest, entry, mastery);
        // AtLevel has set plain copies of the levels; they are replaced here by levels with their
        // promised rewards, where the place in the list is the mastery level.
        shown.Levels = entry.Levels.Select((level, at) => level.WithRewards(PromisedAt(call, id, at, level)));
        shown.Crew = LastTeam(call, quest).Select(member => member.Id);
        return shown;
    }

    /// <summary>What a victory at a level brings, with the points of an event that the quest belongs to.</summary>
    private static JsonNode? PromisedAt(Call call, int id, int mastery, MasteryRecord level)
    {
        // For an expedition the event points come first in the list. The rewards are cloned
        // because a JSON node can have just one parent.
        var rewards = Missions.RewardsAt(call.World, id, mastery, level);
        return OpenQuest.TryFind(call, id)?.Mission is { Type: MissionType.Expedition } mission
            ? new JsonArray([.. Expeditions.Points(call, mission, mastery), .. rewards.Objects().Select(reward => reward.DeepClone())])
            : rewards;
    }

    /// <summary>Those who went on the quest the last time, as far as they could go now.</summary>
    private static IEnumerable<CrewRecord> LastTeam(Call call, QuestRecord quest) =>
        Find(call, call.Player.Hidden[Teams]?[$"{quest.Id}"].Ints() ?? []).Where(member => CanGo(call, quest, member));

    /// <summary>
    /// Keeps the order of the ids and drops those that belong to nobody aboard, so callers that
    /// need the whole team must compare the counts.
    /// </summary>
    private static IEnumerable<CrewRecord> Find(Call call, IEnumerable<int> crew) => crew.Select(id => call.Crew.FirstOrDefault(member => member.Id == id)).OfType<CrewRecord>();

    /// <summary>
    /// A quest without a requirement gives null here, which is not false, so it keeps nobody out.
    /// </summary>
    private static bool CanGo(Call call, QuestRecord quest, CrewRecord member) => member is { IsIdle: true, IsDismissed: false } && quest.CrewRequirement?.IsMetBy(call.World, member) != false;

    private static void Start(Call call)
    {
        var open = Find(call);
        var (quest, mission) = (Board(call, open), open.Mission!);
        // Text that is no number becomes 0 and stays in the list: "7,x,9" gives 7, 0, 9. A bad
        // entry thus still counts towards the size that is checked below.
        var team = call.Text("crew").Split(',', StringSplitOptions.RemoveEmptyEntries).Select(id => int.TryParse(id, out var number) ? number : 0).ToList();
        var mastery = call.Int("mastery_level");
        var level = open.Level(mastery);
        Expeditions.Check(call, mission);
        // A second request for the same quest, before anything was played, gets the present run
        // again and returns before any payment. Another quest, or a run with results, is refused.
        if (ConflictRecord.Of(call) is { } present)
        {
            if (present.Id != quest.Id || present.Results.Any())
                throw new GameError(400, "Another conflict isn't over yet");
            present.Repeat();
            return;
        }

        var crew = Find(call, team).Distinct().ToList();
        // Comparing both counts catches doubles and unknown ids: 5, 5, 7 are three ids but two
        // members.
        if (crew.Count != Conflicts.TeamSize || team.Count != crew.Count || !crew.TrueForAll(member => CanGo(call, quest, member)))
            throw new GameError(400, "This team can't go");
        Continuum.Begin(call, mission, crew);
        // A cadet quest costs one ticket at any level, after the check by Cadets; the others cost
        // the level's energy, less any discount.
        if (quest.IsCadets)
        {
            Cadets.Check(call, mission.Id);
            Wallet.Pay(call, "cadet_tickets", 1);
        }
        else
            Wallet.Pay(call, "energy", Energy.Discounted(call, level.EnergyCost));

        // The payment is behind us here. Had it thrown, nobody would have been marked as away and
        // no run would have begun.
        foreach (var member in crew)
            member.Status = CrewStatus.InConflict;
        ConflictRecord.Begin(call, AtLevel(quest, open.Entry, mastery), mission.Id, team, mastery);
        // Kept under the quest's id, where LastTeam looks when the quest is shown again.
        call.Remember(Teams, $"{quest.Id}", new JsonArray([.. team.Select(id => JsonValue.Create(id))]));
        // The home screen opens the next quest as the player has it.
        if (mission.Next is { } next && next.Id == quest.Id)
            next.Crew = team;
    }

    private static void Choose(Call call)
    {
        var run = Present(call);
        var id = call.Int("challenge");
        // A CrewId of 0 marks a challenge that was reached but not played. The order of the rest
        // is the path taken so far.
        var played = run.Results.Where(result => result.CrewId != 0).ToList();
        // Looks at what was on offer one step earlier. If challenge 1 leads to 2 and 3, and 1 and
        // 2 have been played, a request for 2 or 3 gets the run as it is, without a new roll.
        if (played.Count > 0 && OfferedAfter(run, played[..^1]).Contains(id))
        {
            // This step has been taken, whoever the player would send now.
            run.Repeat();
            return;
        }
        var member = Conflicts.Team(call, run).FirstOrDefault(member => member.Id == call.Int("crew"));
        // The challenge must follow directly from the last one played, and the member must be in
        // the run's team.
        if (run.Status != ConflictState.Started || !OfferedAfter(run, played).Contains(id) || member is null)
            throw new GameError(400, "This challenge can't be played now");
        var challenge = run.Challenge(id);
        if (!Conflicts.IsOpen(call, run, challenge, member))
            throw new GameError(400, "This crew member can't try that");

        var result = Conflicts.Play(call, run, challenge, member);
        var rewards = Spoils(run, challenge, result);
        // Remembered in the result because Advance needs it at the end, when the loot of all
        // challenges has been put together.
        result.HasJackpot = rewards.Exists(reward => new RewardRecord(reward).IsJackpot);
        var story = call.World["stories"].Objects().FirstOrDefault(story => story.Int("quest") == run.Id && story.Int("challenge") == id);
        result.Text = story?.Text(result.IsSuccess ? "success" : "failure") ?? "";
        result.Loot = rewards;
        // What was reached and not played goes; the client merges the outcome into the one that was.
        foreach (var reached in run.Results.Where(reached => reached.CrewId == 0 && reached.Id != id).ToList())
            reached.Remove();
        run.DifficultyModifiers = Conflicts.ModifiersAfter(run, challenge, result);
        // Nothing is given to the player yet: XP and loot wait in the run until Reward hands them
        // out, and a failed or resigned run never gets there.
        run.SetPending(run.PendingXp + (result.IsSuccess ? SuccessXp : FailureXp), Offers.Together([.. run.PendingLoot, .. rewards]));
        run.TiredCrewId = member.Id;
        Conflicts.WearOut(call, run, member);
        // By now the modifiers, the tired member and the wear have been set as well, so the IsOpen
        // checks below judge the run as it will be for the next step.
        run.SetResults([.. played, result]);

        // A way that nobody of the team may go on is an end as well.
        var team = Conflicts.Team(call, run).ToList();
        var next = challenge.Next.Select(run.Challenge).ToList();
        // A failed challenge doesn't end the run by itself. As long as one member can try one of
        // the next challenges, it goes on.
        if (next.Exists(one => team.Exists(other => Conflicts.IsOpen(call, run, one, other))))
            return;
        // Success takes a last challenge that was won. A lost last challenge is a failure, and so
        // is a won one whose next challenges are closed to the whole team.
        run.Status = next.Count == 0 && result.IsSuccess ? ConflictState.Succeeded : ConflictState.Failed;
        run.Text = result.Text;
    }

    /// <summary>
    /// Before the first step just the first challenge is on offer, afterwards whatever the last one
    /// played leads to.
    /// </summary>
    private static List<int> OfferedAfter(ConflictRecord run, List<ResultRecord> played) => played.Count == 0 ? [run.FirstChallenge] : [.. run.Challenge(played[^1].Id).Next];

    private static void Complete(Call call)
    {
        var run = Present(call);
        if (run.Status is not (ConflictState.Succeeded or ConflictState.Failed))
            throw new GameError(400, "This conflict isn't over yet");
        // The rewards come before the end of the run, since Reward still reads its team, loot and
        // results. A failed run has an empty answer but is ended all the same.
        var answer = run.Status == ConflictState.Succeeded ? Reward(call, run) : [];
        Conflicts.End(call, run);
        foreach (var (key, value) in answer)
            call.Ephemeral(key, value);
    }

    private static void Resign(Call call)
    {
        // When the first answer was lost, there is nothing left to do.
        if (ConflictRecord.Of(call) is { } run && run.Id == call.Int("id"))
            Conflicts.End(call, run);
    }

    /// <summary>
    /// Ends whatever conflict is under way, without comparing an id as Resign does, and passes by
    /// Reward.
    /// </summary>
    private static void ResetRun(Call call)
    {
        if (ConflictRecord.Of(call) is { } run)
            Conflicts.End(call, run);
    }

    private static JsonObject Reward(Call call, ConflictRecord run)
    {
        var quest = Find(call);
        var (mission, mastery) = (quest.Mission!, run.Mastery);
        var level = quest.Entry.Level(mastery);
        var team = Conflicts.Team(call, run).ToList();
        // ToList makes the grants happen here and once. Left lazy, they would be made again each
        // time somebody walked through the loot.
        var loot = run.PendingLoot.Concat(Missions.RewardsAt(call.World, run.Id, mastery, level).Objects()).Select(reward => Grants.Give(call, reward)).ToList();
        // At this moment the list holds the gathered loot and the level's rewards. Event points
        // and the mission's own loot are added afterwards and aren't in it yet.
        Grants.KeepToDouble(call, run.Id, loot);
        Expeditions.CountVote(call, mission, run);
        loot.AddRange(Expeditions.Points(call, mission, mastery).Select(points => Grants.Give(call, points)));
        var (missionXp, missionLoot) = Missions.RewardFor(mission, run.Id);
        // At least 1 XP goes into the calculation. Three won challenges bring 9; the mission's
        // reward and the continuum's share are added on top.
        var captainXp = Missions.Experience(call, mission, level, Math.Max(1, run.PendingXp), mastery) + missionXp + Continuum.CaptainXp(call, mission);
        Growth.Captain(call, captainXp);
        Missions.Tell(call, quest);
        loot.AddRange(missionLoot.Select(reward => Grants.Give(call, reward)));
        // GiveMore must come after the last addition to the loot, because it works from the list
        // as it is now.
        var rewards = new EarningsRecord { CaptainXp = captainXp, CrewXp = Growth.Team(call, team, Missions.Lesson(CrewXp, mastery)), Loot = loot, MoreLoot = StimPacks.GiveMore(call, loot) };
        var answer = new JsonObject { ["rewards"] = rewards.Json };
        // Advance writes the progress fields straight into the answer, so the answer has to exist
        // before.
        Advance(call, run, quest, level, answer);
        Continuum.Reward(call, mission, mastery, team, rewards);
        if (quest.Next is { } played)
            Missions.Complete(call, played, mission);
        Continuum.FollowMission(call, mission);
        return answer;
    }

    /// <summary>A star for the level, and the critical rewards that have been won.</summary>
    private static void Advance(Call call, ConflictRecord run, OpenQuest quest, MasteryRecord level, JsonObject answer)
    {
        var (before, after, opened) = Missions.Win(call, quest.Mission!, quest.Entry, run.Mastery);
        answer["progress"] = MasteryRecord.Change(run.MasteryName, before, after);
        if (opened is { } next)
            answer["mastery_unlocked"] = Conflicts.MasteryLevels[next];
        // The star counts just when the progress has risen: from 1 to 2 it does, while winning a
        // finished level again changes nothing.
        if (after.Int("goal_progress") > before.Int("goal_progress"))
            Expeditions.CountStar(call, quest.Mission!);

        var won = run.Results.Where(result => result.HasJackpot).Select(result => result.Id).ToList();
        var jackpots = level.Jackpots.ToList();
        // Counted before the loop marks the new ones, because the answer shows both sides. With
        // one of three claimed and another won, it goes from 1 of 3 to 2 of 3; one that was
        // claimed already changes nothing.
        var claimed = jackpots.Count(jackpot => jackpot.IsClaimed);
        foreach (var jackpot in jackpots.Where(jackpot => won.Contains(jackpot.Id)))
            jackpot.IsClaimed = true;
        if (jackpots.Count > 0)
        {
            var now = jackpots.Count(jackpot => jackpot.IsClaimed);
            answer["jackpot_progress"] = MasteryRecord.Change(run.MasteryName, MasteryRecord.ProgressOf(claimed, jackpots.Count), MasteryRecord.ProgressOf(now, jackpots.Count));
        }
    }

    /// <summary>The critical rewards of a mission that goes on without end can be won again, for a price.</summary>
    private static void ResetRewards(Call call)
    {
        var mission = Missions.Find(call, call.Int("id"));
        // Those that can be reclaimed are left out, as Spoils pays them again anyway. An unknown
        // mission gives null, which is refused below just like an empty list.
        var taken = mission?.Quests.SelectMany(quest => quest.Levels).SelectMany(level => level.Jackpots).Where(jackpot => jackpot is { IsClaimed: true, CanBeReclaimed: false }).ToList();
        // Who asks again because no answer came has paid once.
        if (mission is not { Type: MissionType.Continuum } || taken is not { Count: > 0 })
            throw new GameError(400, "There is nothing to reset");
        // Paid before the marks are cleared, so a payment that throws leaves the rewards claimed.
        Wallet.Pay(call, "premium_purchasable", mission.ResetCost);
        foreach (var jackpot in taken)
            jackpot.IsClaimed = false;
        Continuum.CountReset(call);
    }

    /// <summary>Money for each success, and for a critical one what the challenge keeps.</summary>
    private static List<JsonObject> Spoils(ConflictRecord run, ChallengeRecord challenge, ResultRecord result)
    {
        if (!result.IsSuccess)
            return [];
        // Grows with the level: 25 at mastery 0, 50 at 1 and 75 at 2.
        var money = Offers.Money("nonpremium", 25 * (1 + run.Mastery))!;
        if (!result.IsCritical || challenge.Critical is not { } critical)
            return [money];
        // The critical's Loot comes with every critical success, its Reward just while it is
        // unclaimed or can be reclaimed.
        var first = !critical.IsClaimed || critical.CanBeReclaimed;
        var extra = critical.Loot.Concat(first ? critical.Reward : []).Select(reward => new RewardRecord(reward).Copy()).ToList();
        // The whole extra loot is marked, not the Reward alone, and Choose takes the mark for a
        // jackpot. The rewards are copies, so the mark stays out of the challenge's own data.
        if (first)
            extra.ForEach(reward => reward.IsJackpot = true);
        return [money, .. extra.Select(reward => reward.Json)];
    }

    private static QuestRecord AtLevel(QuestRecord quest, QuestRecord entry, int mastery)
    {
        // Quest and levels are copied, because the claimed marks set below belong to one player
        // and one level.
        var shown = quest.Copy();
        shown.Levels = entry.Levels.Select(level => level.Copy());
        // What the player's mission doesn't keep count of would be won for the first time again and again.
        var jackpots = entry.Level(mastery).Jackpots.ToList();
        foreach (var challenge in shown.Challenges)
        {
            challenge.Illustrate();
            // A challenge without a jackpot at this level counts as claimed, so Spoils adds its
            // Loot but leaves out its Reward, unless that can be reclaimed.
            challenge.ClaimCritical(jackpots.Find(jackpot => jackpot.Id == challenge.Id)?.IsClaimed ?? true);
        }
        return shown;
    }

    private static OpenQuest Find(Call call) => OpenQuest.Find(call, call.Int("id"), QuestType.Conflict);

    /// <summary>The quest with its board, which a mission's list of its quests doesn't have.</summary>
    private static QuestRecord Board(Call call, OpenQuest open) => call.World["quests"].WithId(open.Entry.Id) is { } quest ? new(quest) : open.Entry;

    private static (QuestRecord Quest, QuestRecord Entry) FindKnown(Call call, int id)
    {
        // A quest open to the player comes first, as its entry has their own progress. Anything
        // else is looked up in the world's list, where it must be a conflict too.
        if (OpenQuest.TryFind(call, id) is { } open && open.Entry.Type == QuestType.Conflict)
            return (Board(call, open), open.Entry);
        return QuestRecord.Listed(call.World, id) is { Type: QuestType.Conflict } entry ? (QuestRecord.Find(call.World, id), entry) : throw new GameError(400, "There is no such conflict");
    }

    /// <summary>
    /// The id must match the run, so a late request for an earlier conflict can't touch the present
    /// one.
    /// </summary>
    private static ConflictRecord Present(Call call) => ConflictRecord.Of(call) is { } run && run.Id == call.Int("id") ? run : throw new GameError(400, "This conflict isn't being played");
}
