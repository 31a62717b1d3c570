using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>How crew members do at the challenges of a conflict.</summary>
internal static class Conflicts
{
    public const string Run = "active_conflict";
    public const int TeamSize = 3;

    private const int CriticalEase = 10;

    public static readonly string[] MasteryLevels = ["Standard", "Elite", "Epic"];

    /// <summary>The crew on the way, in the order of their seats.</summary>
    public static IEnumerable<JsonObject> Team(Call call, JsonObject run) => run["crew"].Ints().Select(id => call.Character["crew"].WithId(id)).OfType<JsonObject>();

    /// <summary>The crew comes back, however the run has ended.</summary>
    public static void End(Call call, JsonObject run)
    {
        foreach (var member in Team(call, run))
            call.Set(member, "active_status", "Idle");
        call.Set(call.Character, Run, null);
    }

    /// <summary>Whether a crew member may try a challenge. Any one of its locks that is open will do.</summary>
    public static bool IsOpen(Call call, JsonObject run, JsonObject challenge, JsonObject member) =>
        !challenge["locks"].Objects().Any() || challenge["locks"].Objects().Any(condition => IsMet(call, run, condition, member));

    /// <summary>Plays a challenge: the outcome as the client shows it, step by step.</summary>
    public static JsonObject Play(Call call, JsonObject run, JsonObject challenge, JsonObject member)
    {
        var config = call.World["config"]["conflict"]!;
        var level = Level(run.Text("mastery_level"));
        var strength = StrengthOf(call, run, member);
        var skills = member["skills"]!.AsObject();
        var share = strength;
        if (skills[challenge.Text("skill")] is not JsonObject skill)
        {
            skill = skills.Select(known => known.Value!.AsObject()).MinBy(known => known.Int("core"))!;
            share *= config.Number("untrained_skill_coefficient");
        }

        var bonuses = new JsonArray(Bonus("Skill", Name(challenge.Text("skill").Replace("_skill", "")), (int)(skill.Int("core") * share)));
        var traits = 0;
        foreach (var trait in challenge["trait_bonuses"].Objects().Where(trait => member["traits"].Texts().Contains(trait.Text("trait"))))
        {
            var bonus = trait["bonuses"].Ints().ElementAt(level);
            traits += bonus;
            bonuses.Add(Bonus("Trait", Name(trait.Text("trait")), (int)(bonus * strength)));
        }

        var sure = bonuses.Objects().Sum(bonus => bonus.Int("value"));
        var (low, high) = (Reach("range_min") - sure, Reach("range_max") - sure);
        var roll = call.Random.Next(low, high + 1);
        var competency = roll + sure;
        var difficulty = DifficultyOf(run, challenge);
        var success = competency >= difficulty;
        return new JsonObject
        {
            ["id"] = challenge.Int("id"),
            ["crew"] = member.Int("id"),
            ["competency"] = competency,
            ["competency_bonus"] = roll,
            ["min_competency_bonus"] = low,
            ["max_competency_bonus"] = high,
            ["bonuses_applied"] = bonuses,
            ["success"] = success,
            ["critical_success"] = success && challenge["critical"]?["threshold"] is { } threshold && competency >= difficulty + (int)threshold,
        };

        // Rounded as a whole, as players are promised it: part by part it could fall short of a sure success.
        int Reach(string end) => (int)(float)((skill.Int("core") + skill.Int(end)) * share + traits * strength);
    }

    /// <summary>A critical success makes what follows easier, and a defeat makes it harder.</summary>
    public static JsonObject ModifiersAfter(JsonObject run, JsonObject challenge, JsonObject result)
    {
        var modifiers = run["difficulty_modifiers"]?.DeepClone().AsObject() ?? [];
        var change = challenge["difficulty_by_mastery"].Ints().ElementAt(Level(run.Text("mastery_level"))) / CriticalEase;
        if (result.Is("critical_success"))
            change = -change;
        else if (result.Is("success"))
            return modifiers;
        foreach (var next in challenge["children"]!.AsArray())
            modifiers[$"{next}"] = modifiers.Int($"{next}", 0) + change;
        return modifiers;
    }

    /// <summary>An expedition takes more out of somebody with each challenge, whereas others are only tired after it.</summary>
    public static void WearOut(Call call, JsonObject run, JsonObject member)
    {
        if (Expedition(call, run) is { } expedition)
            Expeditions.SetDebuffs(call, expedition, new(member), expedition["crew_debuffs"].WithId(member.Int("id")).Int("debuffs", 0) + 1);
    }

    public static int Level(string masteryLevel) => Array.IndexOf(MasteryLevels, masteryLevel);

    /// <summary>The share of their skills that somebody still brings.</summary>
    private static double StrengthOf(Call call, JsonObject run, JsonObject member)
    {
        if (Expedition(call, run) is { } expedition)
            return Math.Max(0, 1 - expedition.Number("modifier_per_debuff") * expedition["crew_debuffs"].WithId(member.Int("id")).Int("debuffs", 0));
        return member.Int("id") == run.Int("tired_crew_id") ? call.World["config"]["conflict"]!.Number("tired_crew_coefficient") : 1;
    }

    /// <summary>What there is to know about the expedition that a run belongs to; null for any other run.</summary>
    private static JsonObject? Expedition(Call call, JsonObject run) =>
        call.Character["accepted_missions"].WithId(run.Int("mission_id")).Text("type", "") != "Expedition" ? null
            : call.Character["events"].Objects().Select(happening => happening["content"]).OfType<JsonObject>().FirstOrDefault(content => content.Int("mission_id", 0) == run.Int("mission_id"));

    private static int DifficultyOf(JsonObject run, JsonObject challenge) =>
        challenge["difficulty_by_mastery"].Ints().ElementAt(Level(run.Text("mastery_level")))
        + run["difficulty_modifiers"].Int($"{challenge.Int("id")}", 0);

    private static bool IsMet(Call call, JsonObject run, JsonObject condition, JsonObject member) =>
        (condition["trait"] is not { } trait || CrewSkills.HasTrait(member, (string)trait!))
        && (condition["faction"] is not { } faction || call.Character["factions"].WithId((int)faction) is not { } judge || judge.Int("reputation") >= condition.Int("reputation"))
        && (condition["success_on_node_id"] is not { } node || run["results"].WithId((int)node).Is("success"));

    private static string Name(string symbol) => char.ToUpperInvariant(symbol[0]) + symbol[1..];

    private static JsonObject Bonus(string type, string name, int value) => new() { ["type"] = type, ["name"] = name, ["value"] = value };
}
