/// <remarks>Items, crew and experience for the player.</remarks>
public sealed partial class KelmCommands
{
    /// <summary>
    /// The third and fourth words are switches by presence: their text is not read, so "GIVE x 5 a"
    /// passes true and then false. To reach the last switch, the quantity and the mail word have to
    /// be typed as well. The line returned is built from the arguments, not from the answer to the
    /// request.
    /// </summary>
    [HostCommand("GIVE", "Gives an thing with the specified archetype to the character", "GIVE archetype [quantity] [use mail] [auto claim]")]
    public string Give(IReadOnlyList<string> arguments)
    {
        if (arguments.Count == 0) return ConsoleController.Refuse("must specify archetype to give");
        var quantity = arguments.ReadInt(1, 1);
        Ask(AdminMessages.GiveItem(arguments[0], quantity, arguments.Count >= 3, arguments.Count >= 4));
        return $"Giving {quantity} {arguments[0]}...";
    }

    [HostCommand("GIVE_RANDOM_ITEMS", "Gives all items", "GIVE_RANDOM_ITEMS <quantity>")]
    public string GiveRandomItems(IReadOnlyList<string> arguments)
    {
        // There is no check for an empty line here, because the second number stands in for a
        // missing quantity: the bare command asks for one item.
        var quantity = arguments.ReadInt(0, 1);
        Ask(AdminMessages.GiveRandomItems(quantity));
        return $"Giving {quantity} random items";
    }

    /// <summary>
    /// The usage text comes from Help, which is handed the first of the names in the attribute;
    /// rename the command and the key passed to Help has to follow.
    /// </summary>
    [HostCommand("GIVE-CREW GC", "Gives a crew with maxed equipment for the given level and rarity with unlocked q-slots", "GIVE-CREW archetype [level [rarity] [q-slots]")]
    public string GiveCrew(IReadOnlyList<string> arguments)
    {
        if (arguments.Count == 0) return Help(["GIVE-CREW"]);
        // Words are read by position, so the slots can be set when level and rarity are typed too.
        // "GIVE-CREW x 20" asks for level 20, rarity 1 and no slots.
        var (level, rarity, slots) = (arguments.ReadInt(1, 1), arguments.ReadInt(2, 1), arguments.ReadInt(3, 0));
        Ask(AdminMessages.GiveCrew(arguments[0], level, rarity, slots));
        return $"Giving {arguments[0]} level:{level} rarity:{rarity} q-slots:{slots}...";
    }

    [HostCommand("GIVE-CREW-WITH-TRAIT GT", "Gives all crew members with the given trait", "GIVE-CREW-WITH-TRAIT trait [level] [rarity]")]
    public string GiveCrewWithTrait(IReadOnlyList<string> arguments)
    {
        if (arguments.Count == 0) return Help(["GIVE-CREW-WITH-TRAIT"]);
        Ask(AdminMessages.GiveCrewWithTrait(arguments[0], arguments.ReadInt(1, 1), arguments.ReadInt(2, 1)));
        return $"Giving all crew with trait {arguments[0]}...";
    }

    [HostCommand("GIVE-ALL-CREW GAC", "Gives all crew members", "GIVE-ALL-CREW trait [limit]")]
    public string GiveAllCrew(IReadOnlyList<string> arguments)
    {
        var request = StandardGet("give_all_crew");
        // ElementAtOrDefault yields null on an empty line instead of throwing. Without a whole
        // number in first place the request carries no limit parameter at all, rather than a zero.
        if (ConsoleArguments.ToInt(arguments.ElementAtOrDefault(0)) is { } limit) request.Param("limit", limit);
        request.Send();
        return "Giving all crew";
    }

    [HostCommand("GIVE-ALL-SLOTS", "Gives all available crew slots", "GIVE-ALL-SLOTS")]
    public string GiveAllCrewSlots(IReadOnlyList<string> arguments)
    {
        Ask(AdminMessages.GiveAllCrewSlots());
        return "Giving all crew slots...";
    }

    /// <summary>
    /// The crew member is looked up before the amount is read, so an unknown crew is refused first.
    /// The request takes the id of the member found, not the word typed.
    /// </summary>
    [HostCommand("XP", "Gives xp to the specified crew", "XP <crew-id> <xp>")]
    public string GiveXp(IReadOnlyList<string> arguments)
    {
        if (arguments.Count < 2) return Help(["XP"]);
        if (FindCrew(arguments[0]) is not { } member) return ConsoleController.Refuse("No valid crew found, no xp granted.");
        var xp = arguments.RequireInt(1);
        Ask(AdminMessages.GiveXp(member.id, xp));
        return "granting xp to crew...";
    }

    /// <summary>
    /// Hands Ask its own success handler, because this grant may bring rewards and new levels that
    /// OnXPGrantSuccess has to show.
    /// </summary>
    [HostCommand("CHARACTER-XP CXP", "gives xp to the current character", "CHARACTER-XP <xp>")]
    public string GiveCharacterXp(IReadOnlyList<string> arguments)
    {
        if (arguments.Count == 0) return Help(["CHARACTER-XP"]);
        var xp = arguments.RequireInt(0);
        Ask(AdminMessages.GiveCharacterXp(xp), OnXPGrantSuccess);
        return "granting xp to character...";
    }

    [HostCommand("FUSE", "fuses the specified crew", "FUSE <crew-id> <other-crew-id>")]
    public string FuseCrew(IReadOnlyList<string> arguments)
    {
        if (arguments.Count < 2) return Help(["FUSE"]);
        // Both ids go out as typed, without the FindCrew lookup that GiveXp does, so it is left to
        // the answer to tell whether such crew exist.
        Ask(CrewMessages.Fuse(arguments.RequireInt(0), arguments.RequireInt(1)));
        return "fusing crew...";
    }

    [HostCommand("FUSEWITHITEM PROMOTECREW", "Attempts to fuse the specified crew using Honorable Citations.", "FUSEWITHITEM <crew-id>")]
    public string FuseCrewWithItem(IReadOnlyList<string> arguments)
    {
        if (arguments.Count == 0) return Help(["FUSEWITHITEM"]);
        Ask(CrewMessages.FuseWithHonorableCitations(arguments.RequireInt(0)));
        return "Promoting crew...";
    }

    [HostCommand("MASTER", "Sets the mastery level of the given dispute or mission", "MASTER <symbol> [level] [stars]")]
    public string ForceMastery(IReadOnlyList<string> arguments)
    {
        if (arguments.Count == 0) return Help(["MASTER"]);
        // The fallback level is 2, not 1 as for the stars: "MASTER x" asks for level 2 with 1
        // star.
        var (level, stars) = (arguments.ReadInt(1, 2), arguments.ReadInt(2, 1));
        Ask(AdminMessages.ForceMastery(arguments[0], level, stars));
        return $"Forcing mastery {arguments[0]} to mastery level {level} with {stars} stars...";
    }

    private void OnXPGrantSuccess(NetMsg.Response reply)
    {
        // Comes before the level test below, so that the level is read after the common handling
        // of the reply has run.
        StandardSuccess(reply);
        // Who has grown so fast needs no lessons for beginners any more.
        if (Character.Get.level > 3 && TutorialStateMachineManager.Instance.IsActiveTutorialStateMachineNPE) TutorialStateMachineManager.Instance.RemoveActiveStateMachine(null);
        // The same reply is read once more, now as a quest response, since the panel needs the
        // rewards of the grant and those of the levels gained separately.
        var granted = Ephemeral.DeserializeResponse<Rewards.EphemeralQuestResponse>(reply);
        RewardsPanel.Build().Rewards(granted.rewards).LevelRewards(granted.levelUpRewards).Show();
    }
}
