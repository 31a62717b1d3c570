/*
 * Decides from a player's saved state which tutorials he can skip, and tops up what a tutorial
 * step asks for. PassOver joins the tutorials of the world with the player's progress records and
 * the tests in _isKnown, and writes a finished record for those he knows. IsOver reads such
 * records back by the same rule, that the last state of a tutorial means done. BringWhatIsMissing
 * works apart from them, on the needs of a single state.
 */
namespace LocalServer;

/// <summary>
/// Which parts of the game a captain knows already who played before anybody showed them: their tutorials count as
/// done for him when he signs in.
/// </summary>
internal static class FirstVisits
{
    /// <summary>
    /// Keyed by tutorial symbol. A symbol without an entry counts as unknown here, and a key
    /// written twice would silently keep only the later test.
    /// </summary>
    private static readonly Dictionary<string, Func<PlayerState, bool>> _isKnown = new()
    {
        ["first_voyage"] = VoyageRoutes.HasSailed,
        ["first_duel"] = Arena.HasFought,
        ["first_gauntlet"] = player => GauntletRecord.Of(player)?.State is GauntletStage.Waiting or GauntletStage.Running or GauntletStage.Over or GauntletStage.Won,
        ["first_fleet"] = player => player.Fleet is not null,
        ["first_season"] = player => SeasonRecord.Of(player).Any(season => season.ClaimedOn(SeasonTrack.Free) > 0),
        ["first_trade"] = Market.HasTraded,
        ["first_charter"] = FactionShops.HasBought,
        ["first_event"] = PastEvent.HasAny,
        ["first_skirmish"] = player => PastEvent.Of(player).Any(past => past.WasAbout(EventKind.Skirmish) && past.Points > 0),
        ["fleet_boss_battles"] = FleetBosses.HasFought,
        ["captains_bridge"] = HasBuiltFromSpoils,
        ["crew_crafting"] = player => Tasks.HasDone(player, "crew_crafting"),
        ["shuttle_bay"] = player => Tasks.HasDone(player, "shuttle_adventure"),
        ["shuttles_out"] = player => Tasks.HasDone(player, "shuttle_adventure"),
        ["first_dilemma"] = player => Tasks.HasDone(player, "dilemmas_complete"),
        ["voyage_log"] = player => Tasks.HasDone(player, "complete_voyages"),
        // After his first attack somebody else speaks. These words come with a later one, perhaps on another day.
        ["boss_spoils"] = HasBuiltFromSpoils,
        ["continuum_mission_1"] = KnowsContinuum,
        ["continuum_mission_2"] = KnowsContinuum,
    };

    public static void PassOver(World world, PlayerState player)
    {
        // A tutorial with a record in whatever state is left alone, so one that is half done keeps
        // its place and none gets a second record.
        var begun = TutorialRecord.Of(player).Select(progress => progress.Symbol).ToHashSet();
        // One of three grounds is enough: a first tutorial for a taught player, a visit for a
        // veteran, or a passed test from the table.
        var known = TutorialArchetype.All(world).Where(tutorial => !begun.Contains(tutorial.Symbol)
            && (tutorial.IsFirst && player.IsTaught || tutorial.IsVisit && player.IsVeteran || _isKnown.GetValueOrDefault(tutorial.Symbol)?.Invoke(player) == true)).ToList();
        if (known.Count > 0)
            TutorialRecord.Add(player, known.Select(tutorial => new TutorialRecord(tutorial.Symbol, tutorial.States[^1])));
    }

    /// <summary>Nobody is asked for what he can't do: a step's "needs" are filled up when he comes to it.</summary>
    public static void BringWhatIsMissing(Call call, TutorialArchetype tutorial, string state)
    {
        foreach (var (symbol, count) in tutorial.NeedsOf(state) ?? [])
        {
            if (KeystoneKind.Find(call.World, symbol) is { IsKeystone: true } keystone)
            {
                // Only the difference is added: with 5 needed and 2 held come 3, with 5 or more
                // none, so a repeated call adds nothing further.
                if ((int)count! - Keystones.Count(call, keystone.Id) is > 0 and var more) Keystones.Add(call, keystone.Id, more);
                continue;
            }
            // Currencies are counted in the wallet, everything else in the inventory, where an
            // item that isn't found counts as 0.
            var missing = (int)count! - (Currency.All.Any(currency => currency.Symbol == symbol)
                ? Wallet.Balance(call, symbol) : Inventory.Find(call, new RewardRecord(Offers.Of(call.World, symbol, 1)).Of)?.Quantity ?? 0);
            if (missing > 0) Grants.Give(call, Offers.Of(call.World, symbol, (int)missing));
        }
    }

    public static bool IsOver(PlayerState player, TutorialArchetype tutorial) =>
        TutorialRecord.Of(player).Any(progress => progress.Symbol == tutorial.Symbol && progress.State == tutorial.States[^1]);

    /// <summary>
    /// A bridge record at level 1 is not enough; one has to have been raised beyond it.
    /// </summary>
    private static bool HasBuiltFromSpoils(PlayerState player) => BridgeRecord.Of(player).Any(bridge => bridge.Level > 1);

    /// <summary>
    /// Without a progress record the comparison is with null, and so false.
    /// </summary>
    private static bool KnowsContinuum(PlayerState player) => ContinuumProgressRecord.Of(player)?.Claimed.Count > 0;
}
