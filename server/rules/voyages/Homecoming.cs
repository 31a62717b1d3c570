using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>How a voyage ends.</summary>
internal static class Homecoming
{
    // Nobody looks around on the way back.
    private const double ShareOfWay = 0.4;
    private const int MinutesPerPrism = 10, XpPerHour = 40, LevelPerHour = 2;

    private static readonly TimeSpan _shortestWay = TimeSpan.FromMinutes(1);

    public static void Recall(VoyageRun run)
    {
        run.RefuseUnless(VoyageState.Started, "This ship isn't under way");
        var way = TimeSpan.FromSeconds(run.Line * VoyageRun.LineSeconds * ShareOfWay);
        var home = run.Call.Now + (way > _shortestWay ? way : _shortestWay);
        run.Record.State = VoyageState.Recalled;
        run.Record.Dilemma = null;
        run.Record.Home = home;
        run.Record.Lasted = run.Call.Now - run.Begun;
        run.Record.Announce(VoyageNews.Recalled, home);
        run.Record.HomePrice = PriceOf(run);
        run.NoteNow(NoteKind.Recalled);
        run.Save();
    }

    /// <summary>Whoever sails for an event is back at once, with all that was found.</summary>
    public static void ReturnAtOnce(VoyageRun run)
    {
        run.Play();
        if (!run.IsOfEvent || run.State is not (VoyageState.Started or VoyageState.Failed))
            throw new GameError(400, "This ship isn't under way");
        run.Record.Encounter = null;
        Arrive(run);
    }

    /// <summary>The event is over: whatever was found is unloaded without the captain.</summary>
    public static void EndWithEvent(VoyageRun run)
    {
        run.Play();
        foreach (var find in Cargo(run))
            Grants.Give(run.Call, find);
        Release(run);
    }

    public static void SpeedUp(VoyageRun run)
    {
        run.RefuseUnless(VoyageState.Recalled, "This ship isn't on its way home");
        Wallet.Pay(run.Call, PriceOf(run));
        Arrive(run);
    }

    public static void Complete(VoyageRun run)
    {
        run.RefuseUnless(VoyageState.Recalled, "This ship isn't on its way home");
        if (TimeLeft(run) > TimeSpan.Zero)
            throw new GameError(400, "They aren't home yet");
        Arrive(run);
    }

    /// <summary>Unloads the ship.</summary>
    public static void Claim(VoyageRun run)
    {
        run.RefuseUnless(VoyageState.Completed, "They aren't home yet");
        if (IsGivenUp(run))
            throw new GameError(400, "They aren't home yet");
        var (call, crew) = (run.Call, run.Aboard.ToList());
        var xp = Math.Max(1, (int)Math.Ceiling(XpPerHour * run.Line * VoyageRun.LineSeconds / 3600.0));
        Release(run);
        Grants.Answer(call, Growth.Share(call, LevelPerHour * xp / XpPerHour, xp), crew, xp, Cargo(run), bringsMore: false);
        // The client opens it when all else is unloaded.
        if (run.HasChoice && VoyageRoutes.Of(run) is { } way)
            Grants.Give(call, Offers.Choice(call.World, way.Choice, heldBy: "Voyage"));
        call.Did("complete_voyages", with: run.Record);
        call.Did("voyage_hours", run.Line * VoyageRun.LineSeconds / 3600, run.Record);
    }

    /// <summary>Gives up a ship without antimatter. What it had found is lost, and help would come too late.</summary>
    public static void Abandon(VoyageRun run)
    {
        run.RefuseUnless(VoyageState.Failed, "This ship isn't lost");
        run.Record.EmptyHold();
        run.Record.State = VoyageState.Completed;
        run.Save();
    }

    public static void CompleteAsFailed(VoyageRun run)
    {
        if (!IsGivenUp(run))
            run.RefuseUnless(VoyageState.Failed, "This ship isn't lost");
        Release(run);
    }

    /// <summary>The price of arriving now, which falls with the way that is left.</summary>
    public static JsonObject PriceOf(VoyageRun run) =>
        Wallet.Price("PremiumPurchasable", (int)Math.Ceiling(TimeLeft(run).TotalMinutes / MinutesPerPrism));

    private static TimeSpan TimeLeft(VoyageRun run) => run.Record.Home - run.Call.Now is { Ticks: > 0 } left ? left : TimeSpan.Zero;

    private static bool IsGivenUp(VoyageRun run) => run.State == VoyageState.Completed && run.Antimatter == 0 && !run.IsOfEvent;

    private static void Arrive(VoyageRun run)
    {
        run.Record.State = VoyageState.Completed;
        run.Record.Home = null;
        run.Record.Announce(VoyageNews.Recalled, when: null);
        run.Note(run.Line, NoteKind.Home);
        run.Save();
    }

    /// <summary>Ship and crew are free again, and the voyage is over.</summary>
    private static void Release(VoyageRun run)
    {
        var call = run.Call;
        if (call.Ships.FirstOrDefault(ship => ship.Id == run.Record.ShipId) is { } ship)
            ship.Status = ShipStatus.Idle;
        foreach (var member in run.Aboard)
            member.Status = CrewStatus.Idle;
        run.Record.Remove();
        VoyageRun.Forget(call, run.Id);
        if (!run.IsOfEvent)
            VoyageRoutes.Change(call);
    }

    /// <summary>What is in the hold, and who has come along. Points have counted already.</summary>
    private static IEnumerable<JsonObject> Cargo(VoyageRun run) =>
        run.Record.Hold.Where(find => !VoyageEvents.IsPoints(find)).SelectMany(find => new RewardRecord(find) is { Type: RewardType.Crew } crew ? OneByOne(crew) : [find]);

    // Namesakes are kept as one, like things.
    private static IEnumerable<JsonObject> OneByOne(RewardRecord crew) => Enumerable.Range(0, crew.Quantity).Select(_ => crew.Times(1).Json);
}
