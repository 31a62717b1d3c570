using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>Crew members who can get no better. They are never dismissed: the stasis vault keeps them.</summary>
internal static class Immortals
{
    private static readonly string[] _growing =
        ["rarity", "level", "xp", "xp_for_current_level", "xp_for_next_level", "equipment_rank", "equipment_slots", "equipment", "skills", "base_skills"];

    public static bool IsImmortal(JsonObject member) => member.Int("level") >= Records.MaxCrewLevel
        && member.Int("rarity") >= member.Int("max_rarity") && Equipment.IsFull(member) && !member.Is("in_buy_back_state");

    /// <summary>To be called after whatever makes somebody better. Who can get no better comes by here once.</summary>
    public static void Tell(Call call, JsonObject member)
    {
        if (!IsImmortal(member))
            return;
        FirstToTheTop.Note(call, member);
        call.Did("crew_immortalize", with: member);
    }

    /// <summary>Brings somebody to the end of all growth.</summary>
    public static void Perfect(Call call, JsonObject member)
    {
        var best = Make(call.World, call.World["crew"].WithId(member.Int("archetype_id"))!, member.Int("id"), member.Int("zentrits"));
        foreach (var key in _growing)
            call.Set(member, key, best[key]?.DeepClone());
        Collections.Update(call);
        Tell(call, member);
    }

    public static void Freeze(Call call, JsonObject member)
    {
        if (!call.Character.ContainsKey("stored_immortals"))
            call.Set(call.Character, "stored_immortals", new JsonArray());
        var frozen = call.Character["stored_immortals"]!.AsArray();
        if (frozen.WithId(member.Int("archetype_id")) is { } known)
        {
            call.Set(known, "quantity", known.Int("quantity") + 1);
            // The next who comes out has the most that any of them had.
            call.Set(known, "zentrits", Math.Max(known.Int("zentrits"), member.Int("zentrits")));
        }
        else
            call.Add(frozen, known = new JsonObject { ["id"] = member.Int("archetype_id"), ["quantity"] = 1, ["zentrits"] = member.Int("zentrits") });
        Relikits.Keep(member, known);
        call.Remove(member);
    }

    /// <summary>Somebody as the vault gives one back.</summary>
    public static JsonObject Make(World world, JsonObject archetype, int id, int zentrits)
    {
        var member = Records.Crew(world, archetype, id, archetype.Int("max_rarity"), Records.MaxCrewLevel);
        member["equipment"] = Equipment.All(member["equipment_slots"]!.AsArray());
        member["zentrits"] = zentrits;
        member["skills"] = CrewSkills.For(world, member);
        member["base_skills"] = member["skills"]!.DeepClone();
        return member;
    }
}
