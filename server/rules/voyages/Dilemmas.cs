using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>Choices that only the captain can make. The voyage waits for them.</summary>
internal static class Dilemmas
{
    // How often the captain has met each, on all voyages.
    private const string Met = "dilemmas_met";

    public static void Open(VoyageRun run, int line)
    {
        var drawn = run.Call.World["voyages"]["dilemmas"].Objects().FirstOrDefault(dilemma => dilemma.Text("symbol") == run.NextDilemma) ?? Draw(run, line);
        run.Call.Remember(Met, drawn.Text("symbol"), CountMet(run, drawn) + 1);
        run.Note(line, "dilemma", drawn.Text("symbol"));
        run.Record.Dilemma = new(Describe(run, drawn));
    }

    /// <summary>Each comes once before the first comes again, and on each voyage one first that only this way has.</summary>
    private static JsonObject Draw(VoyageRun run, int line)
    {
        var way = VoyageRoutes.Of(run).Text("symbol", "");
        var possible = run.Call.World["voyages"]["dilemmas"].Objects().Where(dilemma => dilemma.Text("route", way) == way).ToList();
        var least = possible.Min(dilemma => CountMet(run, dilemma));
        var open = possible.Where(dilemma => CountMet(run, dilemma) == least).ToList();
        if (!run.Notes.Any(note => note.Text("kind") == "dilemma") && open.Where(dilemma => dilemma.ContainsKey("route")).ToList() is { Count: > 0 } own)
            open = own;
        return open[new Random(run.Seed + line).Next(open.Count)];
    }

    private static int CountMet(VoyageRun run, JsonObject dilemma) => run.Call.Player.Hidden[Met].Int(dilemma.Text("symbol"), 0);

    /// <summary>For the developer console.</summary>
    public static void Queue(VoyageRun run, string symbol)
    {
        if (!run.Call.World["voyages"]["dilemmas"].Objects().Any(dilemma => dilemma.Text("symbol") == symbol))
            throw new GameError(400, "There is no such dilemma");
        run.RefuseUnless(VoyageState.Started, "This ship isn't under way");
        run.MeetDilemma(symbol);
    }

    public static void Resolve(VoyageRun run, int id, int choice)
    {
        var call = run.Call;
        if (run.State != VoyageState.Started || run.Record.Dilemma is not { IsOpen: true } dilemma || dilemma.Id != id)
            throw new GameError(400, "There is nothing to decide");
        if (!dilemma.CanChoose(choice))
            throw new GameError(400, "Nobody aboard can do this");

        var drawn = call.World["voyages"]["dilemmas"].Objects().First(known => known.Text("symbol") == dilemma.Symbol)["resolutions"]![choice]!;
        dilemma.State = DecisionState.Resolved;
        run.Record.Antimatter = Math.Clamp(run.Antimatter + drawn.Int("antimatter", 0), 1, run.Record.MaxAntimatter);
        Grants.Answer(call, Offers.All(call.World, drawn["rewards"] ?? new JsonObject()));
        run.GoOn();
        call.Did("dilemmas_complete", with: dilemma);
    }

    /// <summary>An answer that takes more of a skill than there is aboard is locked.</summary>
    private static JsonObject Describe(VoyageRun run, JsonObject dilemma) => new()
    {
        ["id"] = run.Call.Player.NextId(),
        ["symbol"] = dilemma.Text("symbol"),
        ["title"] = dilemma.Text("title"),
        ["icon"] = dilemma.Text("icon"),
        ["intro"] = dilemma.Text("intro"),
        ["state"] = DecisionState.Open,
        ["resolutions"] = new JsonArray([.. dilemma["resolutions"].Objects().Select(answer => new JsonObject
        {
            ["option"] = answer.Text("option"),
            ["skill"] = answer.Text("skill"),
            ["outro"] = answer.Text("outro"),
            ["outro_crew"] = new JsonArray([.. run.Story.Seated(answer.Text("skill")).Select(member => JsonValue.Create(member.Symbol))]),
            ["locked"] = run.Record.Ability[answer.Text("skill")]!.Int("core") < answer.Int("takes", 0),
        })]),
    };
}
