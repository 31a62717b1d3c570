/// <remarks>Items, crew and experience for the player.</remarks>
public sealed partial class KelmCommands
{
    [HostCommand("GIVE", "Gives an thing with the specified archetype to the character", "GIVE archetype [quantity] [use mail] [auto claim]")]
    public string Give(IReadOnlyList<string> arguments)
    {
        if (arguments.Count == 0) return ConsoleController.Refuse("must specify archetype to give");
        var quantity = arguments.ReadInt(1, 1);
        MarkRunning();
        AdminMessages.GiveItem(arguments[0], quantity, arguments.Count >= 3, arguments.Count >= 4, StandardSuccess, StandardFailure);
        return $"Giving {quantity} {arguments[0]}...";
    }

    [HostCommand("GIVE_RANDOM_ITEMS", "Gives all items", "GIVE_RANDOM_ITEMS <quantity>")]
    public string GiveRandomItems(IReadOnlyList<string> arguments)
    {
        var quantity = arguments.ReadInt(0, 1);
        MarkRunning();
        AdminMessages.GiveRandomItems(quantity, StandardSuccess, StandardFailure);
        return $"Giving {quantity} random items";
    }

    [HostCommand("GIVE-CREW GC", "Gives a crew with maxed equipment for the given level and rarity with unlocked q-slots", "GIVE-CREW archetype [level [rarity] [q-slots]")]
    public string GiveCrew(IReadOnlyList<string> arguments)
    {
        if (arguments.Count == 0) return Help(["GIVE-CREW"]);
        var (level, rarity, slots) = (arguments.ReadInt(1, 1), arguments.ReadInt(2, 1), arguments.ReadInt(3, 0));
        MarkRunning();
        AdminMessages.GiveCrew(arguments[0], level, rarity, slots, StandardSuccess, StandardFailure);
        return $"Giving {arguments[0]} level:{level} rarity:{rarity} q-slots:{slots}...";
    }

    [HostCommand("GIVE-CREW-WITH-TRAIT GT", "Gives all crew members with the given trait", "GIVE-CREW-WITH-TRAIT trait [level] [rarity]")]
    public string GiveCrewWithTrait(IReadOnlyList<string> arguments)
    {
        if (arguments.Count == 0) return Help(["GIVE-CREW-WITH-TRAIT"]);
        MarkRunning();
        AdminMessages.GiveCrewWithTrait(arguments[0], arguments.ReadInt(1, 1), arguments.ReadInt(2, 1), StandardSuccess, StandardFailure);
        return $"Giving all crew with trait {arguments[0]}...";
    }

    [HostCommand("GIVE-ALL-CREW GAC", "Gives all crew members", "GIVE-ALL-CREW trait [limit]")]
    public string GiveAllCrew(IReadOnlyList<string> arguments)
    {
        var request = StandardGet("give_all_crew");
        if (ConsoleArguments.ToInt(arguments.ElementAtOrDefault(0)) is { } limit) request.Param("limit", limit);
        request.Send();
        return "Giving all crew";
    }

    [HostCommand("GIVE-ALL-SLOTS", "Gives all available crew slots", "GIVE-ALL-SLOTS")]
    public string GiveAllCrewSlots(IReadOnlyList<string> arguments)
    {
        MarkRunning();
        AdminMessages.GiveAllCrewSlots(StandardSuccess, StandardFailure);
        return "Giving all crew slots...";
    }

    [HostCommand("XP", "Gives xp to the specified crew", "XP <crew-id> <xp>")]
    public string GiveXp(IReadOnlyList<string> arguments)
    {
        if (arguments.Count < 2) return Help(["XP"]);
        if (FindCrew(arguments[0]) is not { } member) return ConsoleController.Refuse("No valid crew found, no xp granted.");
        var xp = arguments.RequireInt(1);
        MarkRunning();
        AdminMessages.GiveXp(member.id, xp, StandardSuccess, StandardFailure);
        return "granting xp to crew...";
    }

    [HostCommand("CHARACTER-XP CXP", "gives xp to the current character", "CHARACTER-XP <xp>")]
    public string GiveCharacterXp(IReadOnlyList<string> arguments)
    {
        if (arguments.Count == 0) return Help(["CHARACTER-XP"]);
        var xp = arguments.RequireInt(0);
        MarkRunning();
        AdminMessages.GiveCharacterXp(xp, StandardSuccess, StandardFailure);
        return "granting xp to character...";
    }

    [HostCommand("MASTER", "Sets the mastery level of the given dispute or mission", "MASTER <symbol> [level] [stars]")]
    public string ForceMastery(IReadOnlyList<string> arguments)
    {
        if (arguments.Count == 0) return Help(["MASTER"]);
        var (level, stars) = (arguments.ReadInt(1, 2), arguments.ReadInt(2, 1));
        MarkRunning();
        AdminMessages.ForceMastery(arguments[0], level, stars, StandardSuccess, StandardFailure);
        return $"Forcing mastery {arguments[0]} to mastery level {level} with {stars} stars...";
    }
}
