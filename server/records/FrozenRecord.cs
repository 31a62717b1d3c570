using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>All copies of a crew member that sleep in the stasis vault. Its id is that of their archetype.</summary>
internal sealed class FrozenRecord(JsonObject json, Call? call = null) : WearerRecord(json, call)
{
    private const string List = "stored_immortals";

    public int Quantity { get => Json.Int("quantity"); set => Set("quantity", value); }

    public static IEnumerable<FrozenRecord> Of(JsonObject character, Call? call = null) => character[List].Objects().Select(frozen => new FrozenRecord(frozen, call));

    /// <summary>Puts the first of a kind into the vault.</summary>
    public static void Add(Call call, CrewRecord member)
    {
        if (!call.Character.ContainsKey(List))
            call.Set(call.Character, List, new JsonArray());
        var frozen = new FrozenRecord(new() { ["id"] = member.ArchetypeId, ["quantity"] = 1, ["zentrits"] = member.Zentrits });
        if (member.Relikits.Count > 0)
            frozen.Relikits = member.Relikits;
        call.Add(call.Character[List]!.AsArray(), frozen);
    }
}
