using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>Equipment of the continuum: for those who can get no better, and only for some days.</summary>
internal static class Relikits
{
    public const string Type = "Relikit";

    private const string Worn = "relikit";
    private const string Expiration = "relikit_expiration";

    /// <summary>Puts a piece into a slot. What was there is gone.</summary>
    public static void PutOn(Call call, JsonObject member, JsonObject item, int slot)
    {
        var archetype = call.World["items"].WithId(item.Int("archetype_id"))!;
        var costs = Continuum.Info(call)["zentrit_cost_by_slot"].Ints().ToList();
        if (slot < 0 || slot >= costs.Count)
            throw new GameError(400, "There is no such slot");
        if (!Immortals.IsImmortal(member) || !Suits(call.World, archetype, member))
            throw new GameError(400, "The slot doesn't take this");
        if (member.Int("zentrits") < costs[slot])
            throw new GameError(400, "It takes more points to open this slot");
        if (Pieces(member).Any(piece => piece.Item == archetype.Int("id")))
            throw new GameError(400, "One of a kind is enough for anybody");
        Inventory.Take(call, archetype.Int("id"), 1);
        var end = Moment.CountDown(call.Now.AddHours(archetype["definition"]!.Int("duration")));
        Wear(call, member, [.. Pieces(member).Where(piece => piece.Slot != slot), new(slot, archetype.Int("id"), end)]);
        call.Did("crew_item_equip", with: member);
    }

    public static void TakeOff(Call call, JsonObject member, int slot)
    {
        if (!Pieces(member).Any(piece => piece.Slot == slot))
            throw new GameError(400, "There is nothing in this slot");
        Wear(call, member, Pieces(member).Where(piece => piece.Slot != slot));
    }

    /// <summary>Lets a piece last for so many more seconds.</summary>
    public static void SetEnd(Call call, JsonObject member, int slot, int seconds)
    {
        if (Pieces(member).FirstOrDefault(piece => piece.Slot == slot) is not { } worn)
            throw new GameError(400, "There is nothing in this slot");
        Wear(call, member, Pieces(member).Select(piece => piece == worn ? piece with { End = Moment.CountDown(call.Now.AddSeconds(seconds)) } : piece));
    }

    /// <summary>Takes off what has come to its end.</summary>
    public static void RemoveExpired(Call call)
    {
        foreach (var member in call.Character["crew"].Objects().Where(member => Pieces(member).Any(IsOver)).ToList())
        {
            foreach (var piece in Pieces(member).Where(IsOver))
                call.PushNews(call.Player, "RELIKIT.EXPIRED", "", $"{member.Int("id")}", $"{piece.Item}");
            Wear(call, member, Pieces(member).Where(piece => !IsOver(piece)));
        }

        bool IsOver(Piece piece) => Moment.Read(piece.End) <= call.Now;
    }

    /// <summary>Keeps what somebody wears with those who are frozen. Its time goes on.</summary>
    public static void Keep(JsonObject member, JsonObject stored)
    {
        if (Pieces(member).Count > 0)
            (stored[Worn], stored[Expiration]) = (member[Worn]!.DeepClone(), member[Expiration]!.DeepClone());
    }

    /// <summary>Gives back what is left of it.</summary>
    public static void Return(Call call, JsonObject stored, JsonObject member)
    {
        if (stored[Worn] is null)
            return;
        (member[Worn], member[Expiration]) = (stored[Worn]!.DeepClone(), stored[Expiration]!.DeepClone());
        stored.Remove(Worn);
        stored.Remove(Expiration);
        member["base_skills"] = CrewSkills.For(call.World, member);
    }

    /// <summary>Adds to skills what a crew member wears. Nobody gets a new skill from it.</summary>
    public static void Add(World world, JsonObject member, JsonObject skills)
    {
        var stats = world["config"]["stats_config"]!["stat_desc_by_id"]!;
        foreach (var (stat, bonus) in Pieces(member).SelectMany(piece => world["items"].WithId(piece.Item)!["bonuses"]!.AsObject()))
        {
            var skill = stats[stat]!.Text("skill");
            var part = stats[stat]!.Text("symbol")[(skill.Length + 1)..];
            if (skills[skill] is JsonObject value)
                value[part] = value.Int(part) + (int)bonus!;
        }
    }

    // The client clears all slots when it hears of them, so they are always told together.
    private static void Wear(Call call, JsonObject member, IEnumerable<Piece> worn)
    {
        var pieces = worn.ToList();
        call.Set(member, Worn, new JsonArray([.. pieces.Select(piece => new JsonArray(piece.Slot, piece.Item))]));
        call.Set(member, Expiration, new JsonArray([.. pieces.Select(piece => new JsonArray(piece.Slot, piece.End.DeepClone()))]));
        CrewSkills.Update(call, member);
    }

    private static List<Piece> Pieces(JsonObject member) =>
        [.. (member[Worn]?.AsArray() ?? []).Zip(member[Expiration]?.AsArray() ?? [], (piece, end) => new Piece((int)piece![0]!, (int)piece[1]!, end![1]!))];

    private static bool Suits(World world, JsonObject archetype, JsonObject member)
    {
        var (definition, crew) = (archetype["definition"]!, world["crew"].WithId(member.Int("archetype_id"))!);
        var traits = definition["traits_requirement"].Texts().ToList();
        return crew.Int("max_rarity") <= definition.Int("max_rarity_requirement")
            && (traits.Count == 0 || (definition.Text("traits_requirement_operator") == "or" ? traits.Exists(Has) : traits.TrueForAll(Has)));

        bool Has(string trait) => CrewSkills.HasTrait(member, trait);
    }

    private sealed record Piece(int Slot, int Item, JsonNode End);
}
