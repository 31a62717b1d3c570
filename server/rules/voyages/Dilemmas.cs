using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>Choices that only the captain can make. The voyage waits for them.</summary>
internal static class Dilemmas
{
    // How often the captain has met each, on all voyages.
    private const string Met = "dilemmas_met";

    public static void Open(VoyageRun run, int line)
    {
        var drawn = DilemmaRecord.All(run.Call.World).FirstOrDefault(dilemma => dilemma.Symbol == run.NextDecision) ?? Draw(run, line);
        run.Call.Remember(Met, drawn.Symbol, CountMet(run, drawn) + 1);
        run.Note(line, NoteKind.Dilemma, drawn.Symbol);
        // An answer that takes more of a skill than there is aboard is locked.
        run.Record.Dilemma = new(run.Call.Player.NextId(), drawn, drawn.Answers.Select(answer =>
            new DilemmaAnswerRecord(answer, run.Story.Seated(answer.Skill).Select(member => member.Symbol), run.Record.AbilityIn(answer.Skill).Core < answer.Takes)));
    }

    /// <summary>Each comes once before the first comes again, and on each voyage one first that only this way has.</summary>
    private static DilemmaRecord Draw(VoyageRun run, int line)
    {
        var way = VoyageRoutes.Of(run)?.Symbol;
        var possible = DilemmaRecord.All(run.Call.World).Where(dilemma => dilemma.Way is null || dilemma.Way == way).ToList();
        var least = possible.Min(dilemma => CountMet(run, dilemma));
        var open = possible.Where(dilemma => CountMet(run, dilemma) == least).ToList();
        if (!run.Notes.Any(note => note.Kind == NoteKind.Dilemma) && open.Where(dilemma => dilemma.Way is not null).ToList() is { Count: > 0 } own)
            open = own;
        return open[new Random(run.Seed + line).Next(open.Count)];
    }

    private static int CountMet(VoyageRun run, DilemmaRecord dilemma) => run.Call.Player.Hidden[Met].Int(dilemma.Symbol, 0);

    /// <summary>For the developer console.</summary>
    public static void Queue(VoyageRun run, string symbol)
    {
        if (!DilemmaRecord.All(run.Call.World).Any(dilemma => dilemma.Symbol == symbol))
            throw new GameError(400, "There is no such dilemma");
        run.RefuseUnless(VoyageState.Started, "This ship isn't under way");
        run.MeetDecision(symbol);
    }

    public static void Resolve(VoyageRun run, int id, int choice)
    {
        var call = run.Call;
        if (run.State != VoyageState.Started || run.Record.Dilemma is not { IsOpen: true } dilemma || dilemma.Id != id)
            throw new GameError(400, "There is nothing to decide");
        if (!dilemma.CanChoose(choice))
            throw new GameError(400, "Nobody aboard can do this");

        var answer = DilemmaRecord.All(call.World).First(known => known.Symbol == dilemma.Symbol).Answers[choice];
        dilemma.State = DecisionState.Resolved;
        run.Record.Antimatter = Math.Clamp(run.Antimatter + answer.Antimatter, 1, run.Record.MaxAntimatter);
        Grants.Answer(call, Offers.All(call.World, answer.Rewards ?? new JsonObject()));
        run.GoOn();
        call.Did("dilemmas_complete", with: dilemma);
    }
}
