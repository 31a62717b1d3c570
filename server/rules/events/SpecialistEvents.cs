using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>
/// Phases in which single crew members go on errands that take hours. Each errand that is done brings the great one nearer, and another
/// takes its place.
/// </summary>
internal sealed class SpecialistEvents : EventContent
{
    private const string Resting = "galaxy_crew_cooldowns";

    private const int Offered = 4;
    private const int ErrandProgress = 10, BonusProgress = 10;
    private const int ErrandPoints = 40, PointsPerLevel = 40, MainPoints = 200, MainPointsPerLevel = 100;

    // No speed divides a prime. The client shows one gain of points more than a speed would need that did, and a full bar meanwhile.
    private const int WholeErrand = 30011;

    private static readonly TimeSpan _rest = TimeSpan.FromHours(4);

    public override string Kind => "galaxy";

    public override JsonObject Begin(World world, JsonObject running, JsonObject phase)
    {
        var archetype = Archetype(world, running);
        var main = archetype["main"]!.AsObject();
        var content = new JsonObject
        {
            ["content_type"] = Kind,
            ["main_mission"] = new JsonObject
            {
                ["title"] = main.Text("title"),
                ["description"] = main.Text("description"),
                ["icon"] = Records.Picture(main.Text("icon")),
                ["victory_points_reward"] = MainPointsAt(1),
                ["progress"] = 0,
                ["bonus_failures"] = 0,
                ["bonus"] = false,
                ["level"] = 1,
            },
            ["missions"] = new JsonArray(),
            ["reroll_cost"] = new JsonObject { ["currency"] = "PremiumEarnable", ["amount"] = 10 },
            ["galaxy_cooldown_reset_cost"] = new JsonObject { ["currency"] = "PremiumEarnable", ["amount"] = 15 },
            ["skip_mission_cost_interval"] = 1800,
            ["skip_mission_cost_per_interval"] = 4,
            ["completion_progress"] = WholeErrand,
            ["passive_progress_interval"] = 300,
            ["start_mission_cost"] = 5,
            ["featured_crews"] = archetype["featured_crews"]!.DeepClone(),
            ["featured_traits"] = archetype["featured_traits"]!.DeepClone(),
            ["featured_crew_bonus_chance"] = 30,
            ["featured_trait_bonus_chance"] = 15,
            ["main_mission_bonus_chance_min"] = 5,
            ["main_mission_progress_bonus"] = BonusProgress,
            ["bonus_chance_inc"] = 5,
        };
        var first = running.Int("instance_id") * 1000 + phase.GetElementIndex() * 500 + 1;
        for (var i = 0; i < Offered; i++)
            content["missions"]!.AsArray().Add(Next(running, content, archetype, first + i));
        return content;
    }

    /// <summary>Puts some of a sample player's crew on errands.</summary>
    public static void SendSample(JsonObject running, JsonNode? given, DateTimeOffset now)
    {
        foreach (var (sent, errand) in given.Objects().Zip(running["content"]?["missions"].Objects() ?? []))
        {
            var end = now.AddHours(sent.Number("hours_left"));
            (errand["crew_id"], errand["state"], errand["bonus_chance"]) = (sent.Int("crew"), "started", 10);
            (errand["start_time"], errand["completion_time"], errand["progress_speed"]) = (Moment.Date(end.AddHours(-5)), Moment.Date(end), 500);
        }
    }

    /// <summary>Whoever was back in time has earned the points, though nobody has asked for them.</summary>
    public override void End(Call call, JsonObject running)
    {
        var end = Moment.Read(PhaseOf(running)["seconds_to_end"]!);
        var faction = PhaseOf(running)["goals"]![0]!.Int("faction_id");
        foreach (var errand in running["content"]!["missions"].Objects().Where(errand => IsStarted(errand) && EndOf(errand) <= end))
            GameEvents.Earn(call, running, errand.Int("vp_rewards_amount"), faction);
    }

    /// <summary>Finds an errand of an event that still goes on.</summary>
    public static (JsonObject Running, JsonObject Errand) Find(Call call, int id)
    {
        var running = Open(call).FirstOrDefault(running => running["content"]!["missions"].WithId(id) is not null) ?? throw new GameError(400, "Nobody needs this any more");
        return (running, running["content"]!["missions"].WithId(id)!);
    }

    /// <summary>The events whose errands can be run now.</summary>
    public static IEnumerable<JsonObject> Open(Call call) => GameEvents.Open(call, "galaxy");

    public static bool IsStarted(JsonObject errand) => errand.Text("state") == "started";

    public static DateTimeOffset EndOf(JsonObject errand) => Moment.ReadDate(errand.Text("completion_time"));

    /// <summary>Finds somebody who can go. They may have other duties: an errand is run on the side.</summary>
    public static CrewRecord FindSpecialist(Call call, JsonObject running, JsonObject errand, int id)
    {
        if (IsStarted(errand))
            throw new GameError(400, "Somebody is on this errand already");
        var member = Quarters.Member(call, id);
        if (running["content"]!["missions"].Objects().Any(other => other.Int("crew_id") == id))
            throw new GameError(400, "This crew member is on another errand");
        if (IsResting(call, id))
            throw new GameError(400, "This crew member is resting");
        if (errand["requirements"].Texts().Count(skill => member.Skills[skill] is not null) < errand.Int("min_req_threshold"))
            throw new GameError(400, "This crew can't go");
        return member;
    }

    /// <summary>How many points somebody gains with each interval: the best of the skills that are asked for, more with the right traits.</summary>
    public static int SpeedOf(World world, JsonObject errand, CrewRecord member, JsonObject? boost)
    {
        var speed = errand["requirements"].Texts().Where(skill => member.Skills[skill] is not null)
            .Max(skill => member.Skills[skill].Int("core", 0) + ShuttleChance.Bonus(world, boost, skill));
        return errand["bonus_traits"].Texts().Count(trait => CrewSkills.HasTrait(member, trait)) switch
        {
            1 => speed * 3 / 2,
            2 => speed * 2,
            _ => speed,
        };
    }

    /// <summary>How long an errand takes at a speed.</summary>
    public static TimeSpan TimeFor(JsonObject content, int speed) =>
        TimeSpan.FromSeconds((content.Int("completion_progress") / speed + 1) * content.Int("passive_progress_interval"));

    /// <summary>The energy for which nobody has to wait that long.</summary>
    public static int PriceOf(Call call, JsonObject content, double seconds) =>
        Energy.Discounted(call, (int)Math.Ceiling(Math.Max(0, seconds) / content.Int("skip_mission_cost_interval")) * content.Int("skip_mission_cost_per_interval"));

    /// <summary>The chance, in percent, that somebody brings the great errand further than others would.</summary>
    public static int BonusChance(JsonObject content, CrewRecord member)
    {
        var least = content.Int("main_mission_bonus_chance_min");
        int chance;
        if (content["featured_crews"].Texts().Contains(member.Symbol))
            chance = content.Int("featured_crew_bonus_chance");
        else if (content["featured_traits"].Texts().Any(trait => CrewSkills.HasTrait(member, trait)))
            chance = content.Int("featured_trait_bonus_chance");
        else
            return least;
        chance += content.Int("bonus_chance_inc") * content["main_mission"]!.Int("bonus_failures");
        return chance == 0 ? least : chance;
    }

    /// <summary>Rewards an errand that is done, gives its crew member a rest and puts another errand in its place.</summary>
    /// <param name="goal">The place of the goal for which it was done.</param>
    public static void Complete(Call call, JsonObject running, JsonObject errand, int crew, int chance, int goal)
    {
        var content = running["content"]!.AsObject();
        var faction = (PhaseOf(running)["goals"].Objects().ElementAtOrDefault(goal) ?? throw new GameError(400, "Nobody needs this any more")).Int("faction_id");
        var archetype = Archetype(call.World, running);
        List<JsonObject> rewards = [Points(running, errand.Int("vp_rewards_amount"), faction), .. Offers.All(call.World, archetype["rewards"]!)];

        var main = content["main_mission"]!.AsObject();
        var hasBonus = call.Random.Next(100) < chance;
        var progress = main.Int("progress") + ErrandProgress + (hasBonus ? BonusProgress : 0);
        if (progress >= 100)
        {
            var level = main.Int("level") + 1;
            rewards.Add(Points(running, main.Int("victory_points_reward"), faction));
            rewards.AddRange(Offers.All(call.World, archetype["main"]!["rewards"]!));
            call.Set(main, "level", level);
            call.Set(main, "victory_points_reward", MainPointsAt(level));
            progress -= 100;
        }
        call.Set(main, "progress", progress);
        call.Set(main, "bonus", hasBonus);
        call.Set(main, "bonus_failures", hasBonus ? 0 : main.Int("bonus_failures") + 1);

        Rest(call, crew, call.Now + _rest);
        var next = Replace(call, running, errand);
        call.Ephemeral("new_galaxy_mission", next);
        call.Ephemeral("update_main_mission", main);
        Grants.Answer(call, rewards);
        call.Did("specialist_mission", with: errand);
    }

    /// <summary>Takes an errand off the list, and puts the next one there.</summary>
    public static JsonObject Replace(Call call, JsonObject running, JsonObject errand)
    {
        var content = running["content"]!.AsObject();
        var next = Next(running, content, Archetype(call.World, running), content["missions"].Objects().Max(other => other.Int("id")) + 1);
        call.Remove(errand);
        call.Add(content["missions"]!.AsArray(), next);
        return next;
    }

    public static bool IsResting(Call call, int crew) => EndOfRest(call, crew) is not null;

    /// <summary>Null for those who are awake.</summary>
    public static DateTimeOffset? EndOfRest(Call call, int crew) =>
        call.Character[Resting].Objects().FirstOrDefault(rest => rest.Int("crew_id") == crew) is { } rest && Moment.ReadDate(rest.Text("disabled_until")) is var end && end > call.Now ? end : null;

    /// <summary>Has somebody rest until a moment; one that has passed ends the rest.</summary>
    public static void Rest(Call call, int crew, DateTimeOffset until)
    {
        var others = call.Character[Resting].Objects().Where(rest => rest.Int("crew_id") != crew && Moment.ReadDate(rest.Text("disabled_until")) > call.Now);
        var list = new JsonArray([.. others.Select(rest => rest.DeepClone())]);
        if (until > call.Now)
            list.Add(new JsonObject { ["crew_id"] = crew, ["disabled_until"] = Moment.Date(until) });
        call.Set(call.Character, Resting, list);
    }

    // They come in turn, and none twice at a time.
    private static JsonObject Next(JsonObject running, JsonObject content, JsonObject archetype, int id)
    {
        var errands = archetype["errands"].Objects().ToList();
        var offered = content["missions"].Objects().Select(errand => errand.Text("title")).ToHashSet();
        var next = Enumerable.Range(id, errands.Count).Select(at => errands[at % errands.Count]).First(errand => !offered.Contains(errand.Text("title")));
        var level = content["main_mission"]!.Int("level") + next.Int("level") - 1;
        return new()
        {
            ["id"] = id,
            ["event_instance_id"] = running.Int("instance_id"),
            ["title"] = next.Text("title"),
            ["description"] = next.Text("description"),
            ["icon"] = Records.Picture(next.Text("icon")),
            ["crew_id"] = 0,
            ["state"] = "available",
            ["progress_speed"] = 0,
            ["bonus_chance"] = 0,
            ["bonus_traits"] = next["traits"]!.DeepClone(),
            ["requirements"] = next["skills"]!.DeepClone(),
            ["min_req_threshold"] = next.Int("needed", 1),
            ["vp_rewards_amount"] = ErrandPoints + PointsPerLevel * level,
            ["level"] = level,
        };
    }

    private static int MainPointsAt(int level) => MainPoints + MainPointsPerLevel * level;

    private static JsonObject PhaseOf(JsonObject running) => running["phases"]![running.Int("opened_phase")]!.AsObject();

    private static JsonObject Archetype(World world, JsonObject running) => world.Find("events", running.Text("symbol"))!;
}
