using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>Crew members who can get no better. They are never dismissed: the stasis vault keeps them.</summary>
internal static class Immortals
{
    public static bool IsImmortal(CrewRecord member) => member.Level >= CrewRecord.HighestLevel && member.Rarity >= member.MaxRarity && Equipment.IsFull(member) && !member.IsDismissed;

    /// <summary>To be called after whatever makes somebody better. Who can get no better comes by here once.</summary>
    public static void Tell(Call call, CrewRecord member)
    {
        if (!IsImmortal(member))
            return;
        FirstToTheTop.Note(call, member);
        call.Did("crew_immortalize", with: member);
    }

    /// <summary>Brings somebody to the end of all growth.</summary>
    public static void Perfect(Call call, CrewRecord member)
    {
        member.CatchUpWith(Make(call.World, member.Archetype(call.World), member.Id, member.Zentrits));
        Collections.Update(call);
        Tell(call, member);
    }

    public static void Freeze(Call call, CrewRecord member)
    {
        if (call.Frozen.FirstOrDefault(frozen => frozen.Id == member.ArchetypeId) is { } known)
        {
            known.Quantity++;
            // The next who comes out has the most that any of them had.
            known.Zentrits = Math.Max(known.Zentrits, member.Zentrits);
            // What they wear is kept with them. Its time goes on.
            if (member.Relikits.Count > 0)
                known.Relikits = member.Relikits;
        }
        else
            FrozenRecord.Add(call, member);
        member.Remove();
    }

    /// <summary>Somebody as the vault gives one back.</summary>
    public static CrewRecord Make(World world, JsonObject archetype, int id, int zentrits)
    {
        var member = CrewRecord.New(world, archetype, id, new CrewRecord(archetype).MaxRarity, CrewRecord.HighestLevel);
        member.Zentrits = zentrits;
        member.Equipment = Equipment.All(member);
        member.BaseSkills = CrewSkills.For(world, member);
        member.Skills = member.BaseSkills.DeepClone().AsObject();
        member.ShipBonus = ShipBonuses.Of(world, member);
        return member;
    }
}
