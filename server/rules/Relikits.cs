/*
 * Puts timed pieces into the numbered slots of immortal crew members, takes them off and lets them
 * run out. Changes made in play go through Wear, which replaces the whole list of worn pieces and
 * then has the skills brought up to date. Add is the other half: it puts the bonuses of the worn
 * pieces on top of given skills.
 */
using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>Equipment of the continuum: for those who can get no better, and only for some days.</summary>
internal static class Relikits
{
    /// <summary>Puts a piece into a slot. What was there is gone.</summary>
    public static void PutOn(Call call, CrewRecord member, ItemRecord item, int slot)
    {
        var kind = item.Kind(call.World);
        var costs = ContinuumRecord.Of(call).SlotCosts;
        // Slots count from 0, and there are as many as costs: with four costs, slots 0 to 3.
        if (slot < 0 || slot >= costs.Count)
            throw new GameError(400, "There is no such slot");
        if (!Immortals.IsImmortal(member) || !Suits(call.World, kind, member))
            throw new GameError(400, "The slot doesn't take this");
        // The points are only compared with the cost here, not spent.
        if (member.Zentrits < costs[slot])
            throw new GameError(400, "It takes more points to open this slot");
        // This looks at all slots, also the one to be filled, so a piece can't be renewed by
        // putting on another of its kind.
        if (member.Relikits.Any(piece => piece.ItemId == kind.Id))
            throw new GameError(400, "One of a kind is enough for anybody");
        // Taken only after every check above, so that a refused slot costs no item.
        Inventory.Take(call, kind.Id, 1);
        var end = Moment.CountDown(call.Now.AddHours(kind.Hours));
        Wear(call, member, [.. member.Relikits.Where(piece => piece.Slot != slot), new(slot, kind.Id, end)]);
        call.Did("crew_item_equip", with: member);
    }

    public static void TakeOff(Call call, CrewRecord member, int slot)
    {
        // Called only for its refusal when the slot is empty.
        Find(member, slot);
        Wear(call, member, [.. member.Relikits.Where(piece => piece.Slot != slot)]);
    }

    /// <summary>Lets a piece last for so many more seconds.</summary>
    public static void SetEnd(Call call, CrewRecord member, int slot, int seconds)
    {
        var worn = Find(member, slot);
        // The time counts from now, not from the old end: a piece with 3600 seconds left that is
        // given 600 ends in 600.
        Wear(call, member, [.. member.Relikits.Select(piece => piece.Slot == worn.Slot ? piece with { End = Moment.CountDown(call.Now.AddSeconds(seconds)) } : piece)]);
    }

    /// <summary>Takes off what has come to its end.</summary>
    public static void RemoveExpired(Call call)
    {
        foreach (var member in call.Crew.Where(member => member.Relikits.Any(IsOver)).ToList())
        {
            // The news has to go out before Wear, while the expired pieces are still in the list.
            foreach (var piece in member.Relikits.Where(IsOver))
                call.PushNews(call.Player, "RELIKIT.EXPIRED", "", $"{member.Id}", $"{piece.ItemId}");
            Wear(call, member, [.. member.Relikits.Where(piece => !IsOver(piece))]);
        }

        bool IsOver(RelikitPiece piece) => Moment.Read(piece.End) <= call.Now;
    }

    /// <summary>Gives somebody out of the vault what is left of their equipment.</summary>
    public static void Return(World world, FrozenRecord frozen, CrewRecord member)
    {
        if (frozen.Relikits.Count == 0)
            return;
        // The pieces keep their ends, so the time in the vault counts. They are set before the
        // skills are worked out for their wearer.
        member.Relikits = frozen.Relikits;
        member.BaseSkills = CrewSkills.For(world, member);
    }

    /// <summary>Adds to skills what a crew member wears. Nobody gets a new skill from it.</summary>
    public static void Add(World world, CrewRecord member, JsonObject skills)
    {
        foreach (var (number, bonus) in member.Relikits.SelectMany(piece => ItemKind.Find(world, piece.ItemId)!.Bonuses!))
        {
            var stat = SkillStat.Find(world, number);
            // A skill that the member lacks is passed over. Bonuses of several pieces add up: 300
            // with 40 and 25 becomes 365.
            if (skills[stat.Skill] is JsonObject value)
                value[stat.Part] = value.Int(stat.Part) + (int)bonus!;
        }
    }

    private static RelikitPiece Find(CrewRecord member, int slot) => member.Relikits.FirstOrDefault(piece => piece.Slot == slot) ?? throw new GameError(400, "There is nothing in this slot");

    private static void Wear(Call call, CrewRecord member, IReadOnlyList<RelikitPiece> worn)
    {
        member.Relikits = worn;
        CrewSkills.Update(call, member);
    }

    private static bool Suits(World world, ItemKind kind, CrewRecord member)
    {
        var traits = kind.WearerTraits;
        // A kind that names no traits suits everybody within the rarity. With two traits named, a
        // member who has one passes only if not all are wanted.
        return member.Archetype(world).MaxRarity <= kind.HighestWearer
            && (traits.Count == 0 || (kind.WantsAllTraits ? traits.All(Has) : traits.Any(Has)));

        bool Has(string trait) => CrewSkills.HasTrait(member, trait);
    }
}
