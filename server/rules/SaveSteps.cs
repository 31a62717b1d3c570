namespace LocalServer;

/// <summary>
/// What has to be done once for a player whom an earlier version of the game has saved. How many steps have been done is the version of
/// the save: whoever changes the form of what is kept adds a step at the end, and never changes one before it.
/// </summary>
internal static class SaveSteps
{
    private static readonly Action<PlayerState, World, DateTimeOffset>[] _steps = [MendWhatHadNoVersion, TellOneThingAtATime, ForgetWhatWasOnlyLookedAt, NameStoresWithCrew, LetTheMarketFollowTheClock, ForgetGivenReplies, LeadToWhoeverWrote];

    public static int Version => _steps.Length;

    public static void Take(PlayerState player, World world, DateTimeOffset now)
    {
        foreach (var step in _steps.Skip(player.Version))
            step(player, world, now);
        player.Version = Version;
    }

    // These saves are of any age, so each mend looks for itself whether it is needed.
    private static void MendWhatHadNoVersion(PlayerState player, World world, DateTimeOffset now)
    {
        // There was a gauntlet without rules.
        if (GauntletRecord.Of(player) is { State: GauntletStage.Waiting or GauntletStage.Running } gauntlet && gauntlet.Rules.Team.Count < GauntletRun.TeamSize)
            GauntletRecord.Put(player, GauntletDays.Open(world, player, now));
        SquadronCrew.SendHome(player);
        Equipment.Renew(world, player);
        // These settings had another value.
        foreach (var key in new[] { "glimmerite_purchase_popup_threshold", "honor_purchase_popup_threshold", "brakmarz_mobile_linking_enabled" })
            player.Settings[key] = world["start"]["player"]!["environment"]![key]?.DeepClone();
        if (!CollectionRecord.HasAny(player.Character))
            Collections.Fill(world, player.Character);
    }

    // Offers and news came home one after the other.
    private static void TellOneThingAtATime(PlayerState player, World world, DateTimeOffset now)
    {
        if (player.Settings["hud_popup_queue"] is { } queue)
            queue["max_sequential_popups"] = 1;
    }

    // Stories that somebody had only read about were kept as his, and waited on the star map.
    private static void ForgetWhatWasOnlyLookedAt(PlayerState player, World world, DateTimeOffset now)
    {
        foreach (var mission in player.Character[MissionRecord.List].Objects().Where(mission => new MissionRecord(mission).State == MissionState.Unstarted).ToList())
            mission.Parent!.AsArray().Remove(mission);
    }

    // The client knew by itself which stores sell crew.
    private static void NameStoresWithCrew(PlayerState player, World world, DateTimeOffset now) =>
        player["crew_crafting_root"]["env"] = world["start"]["crew_crafting_root"]!["env"]!.DeepClone();

    // Its orders stayed where a wrong clock had put them.
    private static void LetTheMarketFollowTheClock(PlayerState player, World world, DateTimeOffset now) => Market.CountInMilliseconds(player);

    // They lay in one list, whoever had asked.
    private static void ForgetGivenReplies(PlayerState player, World world, DateTimeOffset now) => GivenReplies.Forget(player);

    // The letters of all factions led to the same shop.
    private static void LeadToWhoeverWrote(PlayerState player, World world, DateTimeOffset now)
    {
        var written = FactionGifts.Letters(world).ToList();
        foreach (var letter in Mail.Of(player))
            letter.LeadsTo = written.Find(other => other.Subject == letter.Subject)?.LeadsTo ?? letter.LeadsTo;
    }
}
