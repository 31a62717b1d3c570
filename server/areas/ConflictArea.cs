using System.Text.Json.Nodes;

namespace LocalServer.Areas;

/// <summary>Conflicts: a team goes from challenge to challenge, and each outcome is rolled here.</summary>
internal static class ConflictArea
{
    private const string Run = Conflicts.Run;
    private const int CrewXp = 40;

    // Who went on each quest the last time.
    private const string Teams = "teams";

    private static readonly string[] _board = ["symbol", "id", "mission_id", "stages", "starting_challenge_id", "challenges", "star_background", "material_bundle", "cadet", "cadet_crew_select_info"];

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
        var (quest, entry) = FindKnown(call, id);
        OpenQuest.LevelOf(entry, mastery);
        var shown = AtLevel(quest, entry, mastery);
        foreach (var (at, level) in shown["mastery_levels"].Objects().Index())
            level["rewards"] = Missions.RewardsAt(call, id, at, level)?.DeepClone();
        shown["crew"] = new JsonArray([.. LastTeam(call, quest).Select(member => member["id"]!.DeepClone())]);
        return shown;
    }

    /// <summary>Those who went on the quest the last time, as far as they could go now.</summary>
    private static IEnumerable<JsonObject> LastTeam(Call call, JsonObject quest) => call.Player.Hidden[Teams]?[$"{quest.Int("id")}"].Ints()
        .Select(id => call.Character["crew"].WithId(id)).OfType<JsonObject>().Where(member => CanGo(call, quest, member)) ?? [];

    private static bool CanGo(Call call, JsonObject quest, JsonObject member) =>
        member.Text("active_status") == "Idle" && !new CrewRecord(member).IsDismissed && Meets(call, quest["crew_requirement"], member);

    private static void Start(Call call)
    {
        var open = Find(call);
        var (quest, mission) = (Board(call, open), open.Mission!);
        var team = call.Text("crew").Split(',', StringSplitOptions.RemoveEmptyEntries).Select(id => int.TryParse(id, out var number) ? number : 0).ToList();
        var mastery = call.Int("mastery_level");
        var level = open.Level(mastery);
        Expeditions.Check(call, mission);
        if (call.Character[Run] is JsonObject present)
        {
            if (present.Int("id") != quest.Int("id") || present["results"]!.AsArray().Count > 0)
                throw new GameError(400, "Another conflict isn't over yet");
            call.Repeat(call.Character, Run);
            return;
        }

        var crew = team.Select(id => call.Character["crew"].WithId(id)).OfType<JsonObject>().Distinct().ToList();
        if (crew.Count != Conflicts.TeamSize || team.Count != crew.Count || !crew.TrueForAll(member => CanGo(call, quest, member)))
            throw new GameError(400, "This team can't go");
        Continuum.Begin(call, mission, crew.Select(member => new CrewRecord(member, call)));
        if (quest.Is("cadet"))
        {
            Cadets.Check(call, mission.Int("id"));
            Wallet.Pay(call, "cadet_tickets", 1);
        }
        else
            Wallet.Pay(call, "energy", Energy.Discounted(call, level.Int("energy_cost")));

        var run = new JsonObject(AtLevel(quest, open.Entry, mastery).Where(field => _board.Contains(field.Key)).Select(field => KeyValuePair.Create(field.Key, field.Value?.DeepClone())))
        {
            ["mission_id"] = mission.Int("id"),
            ["title"] = quest.Text("name"),
            ["crew"] = new JsonArray([.. team.Select(id => JsonValue.Create(id))]),
            ["status"] = "Started",
            ["results"] = new JsonArray(),
            ["text"] = "",
            ["tired_crew_id"] = 0,
            ["difficulty_modifiers"] = new JsonObject(),
            ["pending_rewards"] = new JsonObject { ["character_xp"] = 0, ["loot"] = new JsonArray() },
            ["mastery_level"] = Conflicts.MasteryLevels[mastery],
            ["continuum"] = quest.Is("continuum"),
        };
        foreach (var member in crew)
            call.Set(member, "active_status", "InConflict");
        call.Set(call.Character, Run, run);
        call.Remember(Teams, $"{quest.Int("id")}", run["crew"]!.DeepClone());
    }

    private static void Choose(Call call)
    {
        var run = Present(call);
        var id = call.Int("challenge");
        var results = run["results"]!.AsArray();
        var played = results.Objects().Where(result => result.Int("crew") != 0).ToList();
        if (played.Count > 0 && OfferedAfter(run, played[..^1]).Contains(id))
        {
            // This step has been taken, whoever the player would send now.
            call.Repeat(call.Character, Run);
            return;
        }
        var offered = OfferedAfter(run, played);
        var member = call.Character["crew"].WithId(call.Int("crew"));
        if (run.Text("status") != "Started" || !offered.Contains(id) || member is null || !run["crew"].Ints().Contains(member.Int("id")))
            throw new GameError(400, "This challenge can't be played now");
        var challenge = run["challenges"].WithId(id)!;
        if (!Conflicts.IsOpen(call, run, challenge, member))
            throw new GameError(400, "This crew member can't try that");

        var result = Conflicts.Play(call, run, challenge, member);
        var rewards = Spoils(run, challenge, result);
        result["jackpot_claimed"] = rewards.Exists(reward => reward["jackpot"] is not null);
        var story = call.World["stories"].Objects().FirstOrDefault(story => story.Int("quest") == run.Int("id") && story.Int("challenge") == id);
        result["text"] = story?.Text(result.Is("success") ? "success" : "failure") ?? "";
        result["rewards"] = new JsonObject { ["loot"] = new JsonArray([.. rewards.Select(reward => reward.DeepClone())]) };
        // What was reached and not played goes; the client merges the outcome into the one that was.
        foreach (var reached in results.Objects().Where(reached => reached.Int("crew") == 0 && reached.Int("id") != id).ToList())
            call.Remove(reached);
        call.Set(run, "difficulty_modifiers", Conflicts.ModifiersAfter(run, challenge, result));
        call.Set(run, "pending_rewards", Together(run["pending_rewards"]!.AsObject(), result, rewards));
        call.Set(run, "tired_crew_id", member.Int("id"));
        Conflicts.WearOut(call, run, member);
        call.Set(run, "results", new JsonArray([.. played.Select(one => one.DeepClone()), result]));

        // A way that nobody of the team may go on is an end as well.
        var team = Conflicts.Team(call, run).ToList();
        var next = challenge["children"].Ints().Select(one => run["challenges"].WithId(one)!).ToList();
        if (next.Exists(one => team.Exists(other => Conflicts.IsOpen(call, run, one, other))))
            return;
        var won = next.Count == 0 && result.Is("success");
        call.Set(run, "status", won ? "Succeeded" : "Failed");
        call.Set(run, "text", result.Text("text"));
    }

    private static List<int> OfferedAfter(JsonObject run, List<JsonObject> played) => played.Count == 0
        ? [run.Int("starting_challenge_id")]
        : [.. run["challenges"].WithId(played[^1].Int("id"))!["children"].Ints()];

    private static void Complete(Call call)
    {
        var run = Present(call);
        if (run.Text("status") is not ("Succeeded" or "Failed"))
            throw new GameError(400, "This conflict isn't over yet");
        var answer = run.Text("status") == "Succeeded" ? Reward(call, run) : [];
        Conflicts.End(call, run);
        foreach (var (key, value) in answer)
            call.Ephemeral(key, value);
    }

    private static void Resign(Call call)
    {
        // When the first answer was lost, there is nothing left to do.
        if (call.Character[Run] is JsonObject run && run.Int("id") == call.Int("id"))
            Conflicts.End(call, run);
    }

    private static void ResetRun(Call call)
    {
        if (call.Character[Run] is JsonObject run)
            Conflicts.End(call, run);
    }

    private static JsonObject Reward(Call call, JsonObject run)
    {
        var quest = Find(call);
        var (mission, mastery) = (quest.Mission!, Conflicts.Level(run.Text("mastery_level")));
        var level = OpenQuest.LevelOf(quest.Entry, mastery);
        var pending = run["pending_rewards"]!.AsObject();
        var team = Conflicts.Team(call, run).ToList();
        var loot = pending["loot"].Objects().Concat(Missions.RewardsAt(call, run.Int("id"), mastery, level).Objects()).Select(reward => Grants.Give(call, reward)).ToList();
        Grants.KeepToDouble(call, run.Int("id"), loot);
        loot.AddRange(Expeditions.Points(call, mission, mastery).Select(points => Grants.Give(call, points)));
        var (missionXp, missionLoot) = Missions.RewardFor(mission, run.Int("id"));
        var captainXp = Missions.Lesson(Math.Max(1, pending.Int("character_xp")), mastery) + missionXp + Continuum.CaptainXp(call, mission);
        Growth.Captain(call, captainXp);
        Missions.Tell(call, quest);
        loot.AddRange(missionLoot.Select(reward => Grants.Give(call, reward)));
        var answer = new JsonObject
        {
            ["rewards"] = new JsonObject
            {
                ["character_xp"] = captainXp,
                ["crew_xp"] = Growth.Team(call, [.. team.Select(member => new CrewRecord(member, call))], Missions.Lesson(CrewXp, mastery)),
                ["loot"] = new JsonArray([.. loot]),
                ["stim_pack_loot"] = StimPacks.GiveMore(call, loot),
            },
        };
        Advance(call, run, quest, level, answer);
        Continuum.Reward(call, mission, mastery, team.Select(member => new CrewRecord(member, call)), answer["rewards"]!.AsObject());
        if (quest.Next is { } played)
            Missions.Complete(call, played, mission);
        Continuum.FollowMission(call, mission);
        return answer;
    }

    /// <summary>A star for the level, and the critical rewards that have been won.</summary>
    private static void Advance(Call call, JsonObject run, OpenQuest quest, JsonObject level, JsonObject answer)
    {
        var (before, after, opened) = Missions.Win(call, quest.Mission!, quest.Entry, Conflicts.Level(run.Text("mastery_level")));
        answer["progress"] = new JsonObject { ["level"] = run.Text("mastery_level"), ["before"] = before, ["after"] = after };
        if (opened is { } next)
            answer["mastery_unlocked"] = Conflicts.MasteryLevels[next];
        if (after.Int("goal_progress") > before.Int("goal_progress"))
            Expeditions.CountStar(call, quest.Mission!);

        var won = run["results"].Objects().Where(result => result.Is("jackpot_claimed")).Select(result => result.Int("id")).ToList();
        var jackpots = level["jackpots"].Objects().ToList();
        var claimed = jackpots.Count(IsClaimed);
        foreach (var jackpot in jackpots.Where(jackpot => won.Contains(jackpot.Int("id"))))
            call.Set(jackpot, "claimed", true);
        if (jackpots.Count > 0)
        {
            answer["jackpot_progress"] = new JsonObject
            {
                ["level"] = run.Text("mastery_level"),
                ["before"] = new JsonObject { ["goal_progress"] = claimed, ["goals"] = jackpots.Count },
                ["after"] = new JsonObject { ["goal_progress"] = jackpots.Count(IsClaimed), ["goals"] = jackpots.Count },
            };
        }
    }

    /// <summary>The critical rewards of a mission that goes on without end can be won again, for a price.</summary>
    private static void ResetRewards(Call call)
    {
        var mission = call.Character["accepted_missions"].WithId(call.Int("id"));
        var taken = mission?["quests"].Objects().SelectMany(quest => quest["mastery_levels"].Objects()).SelectMany(level => level["jackpots"].Objects())
            .Where(jackpot => IsClaimed(jackpot) && !jackpot.Is("can_reclaim")).ToList();
        // Who asks again because no answer came has paid once.
        if (mission is null || mission.Text("type", "") != "Continuum" || taken is not { Count: > 0 })
            throw new GameError(400, "There is nothing to reset");
        Wallet.Pay(call, "premium_purchasable", mission.Int("rewards_reset_cost"));
        foreach (var jackpot in taken)
            call.Set(jackpot, "claimed", false);
        Continuum.CountReset(call);
    }

    /// <summary>Money for each success, and for a critical one what the challenge keeps.</summary>
    private static List<JsonObject> Spoils(JsonObject run, JsonObject challenge, JsonObject result)
    {
        if (!result.Is("success"))
            return [];
        var money = Offers.Money("nonpremium", 25 * (1 + Conflicts.Level(run.Text("mastery_level"))))!;
        if (!result.Is("critical_success") || challenge["critical"] is not JsonObject critical)
            return [money];
        var first = !critical.Is("claimed") || critical.Is("can_reclaim");
        var extra = critical["standard_loot"].Objects().Concat(first ? critical["reward"].Objects() : []).Select(reward => reward.DeepClone().AsObject()).ToList();
        if (first)
            extra.ForEach(reward => reward["jackpot"] = true);
        return [money, .. extra];
    }

    private static JsonObject Together(JsonObject before, JsonObject result, List<JsonObject> more)
    {
        var sum = before.DeepClone().AsObject();
        sum["character_xp"] = before.Int("character_xp") + (result.Is("success") ? 3 : 1);
        sum["loot"] = new JsonArray([.. Offers.Together([.. before["loot"].Objects(), .. more])]);
        return sum;
    }

    private static JsonObject AtLevel(JsonObject quest, JsonObject entry, int mastery)
    {
        var shown = quest.DeepClone().AsObject();
        shown["mastery_levels"] = entry["mastery_levels"]!.DeepClone();
        // What the player's mission doesn't keep count of would be won for the first time again and again.
        foreach (var critical in shown["challenges"].Objects().Select(challenge => challenge["critical"]).OfType<JsonObject>())
            critical["claimed"] = true;
        foreach (var jackpot in entry["mastery_levels"]![mastery]!["jackpots"].Objects())
        {
            if (shown["challenges"].WithId(jackpot.Int("id"))?["critical"] is JsonObject critical)
                critical["claimed"] = IsClaimed(jackpot);
        }
        return shown;
    }

    private static OpenQuest Find(Call call) => OpenQuest.Find(call, call.Int("id"), "ConflictQuest");

    /// <summary>The quest with its board, which a mission's list of its quests doesn't have.</summary>
    private static JsonObject Board(Call call, OpenQuest open) => call.World["quests"].WithId(open.Entry.Int("id")) ?? open.Entry;

    private static (JsonObject Quest, JsonObject Entry) FindKnown(Call call, int id)
    {
        if (OpenQuest.TryFind(call, id) is { } open && open.Entry.Text("quest_type") == "ConflictQuest")
            return (Board(call, open), open.Entry);
        var entry = call.World["missions"].Objects().Select(mission => mission["quests"].WithId(id)).FirstOrDefault(entry => entry is not null);
        return entry?.Text("quest_type") == "ConflictQuest" ? (call.World["quests"].WithId(id)!, entry) : throw new GameError(400, "There is no such conflict");
    }

    private static JsonObject Present(Call call) => call.Character[Run] is JsonObject run && run.Int("id") == call.Int("id")
        ? run
        : throw new GameError(400, "This conflict isn't being played");

    private static bool IsClaimed(JsonObject jackpot) => jackpot.Is("claimed");

    private static bool Meets(Call call, JsonNode? requirement, JsonObject member)
    {
        if (requirement is null)
            return true;
        var stars = call.World["crew"].WithId(member.Int("archetype_id"))!.Int("max_rarity");
        return stars >= requirement.Int("min_stars", 0) && stars <= requirement.Int("max_stars", 5)
            && requirement["traits"].Texts().All(trait => CrewSkills.HasTrait(member, trait));
    }
}
