using System.Globalization;
using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>Tells what happens on a voyage, in the captain's language, with the names of those aboard.</summary>
internal sealed class VoyageStory
{
    // Larger than the number of lines of any kind, so that each comes once before the first comes again.
    private const int Stride = 7919;

    // The first line and each ninth after it are told on this way only.
    private const int OwnLines = 9;

    private readonly VoyageRun _run;
    private readonly JsonNode _texts;
    private readonly JsonNode? _ownWatches;
    private readonly List<(CrewRecord Member, string Skill)> _aboard;

    public VoyageStory(VoyageRun run)
    {
        _run = run;
        _texts = run.Call.World["voyages"]["story"]!;
        _ownWatches = VoyageRoutes.Of(run)?.Watches;
        _aboard = [.. from seat in run.Record.Seats
                      join member in run.Call.Crew on seat.CrewId equals member.Id
                      select (member, seat.Skill)];
    }

    /// <summary>The lines after one, whose number is 0 for the whole story.</summary>
    public IEnumerable<StoryLineRecord> After(int line)
    {
        var notes = _run.Notes.ToLookup(note => note.Line);
        foreach (var number in Enumerable.Range(line + 1, Math.Max(0, _run.Line - line)))
        {
            var decision = notes[number].FirstOrDefault(note => note.IsDecision);
            foreach (var told in decision is not null ? [Decision(number, decision)] : VoyageHazard.At(_run, number) is { } hazard ? Tell(number, hazard) : [Usual(number)])
                yield return told;
            foreach (var note in notes[number].Where(note => note != decision))
            {
                var noted = Line(number, note.Kind == NoteKind.Failed ? StoryLineKind.Damage : StoryLineKind.Usual, Pick(_texts[note.Kind]!, number), [], Duration(note));
                if (note.At is { } moment)
                    noted.At = moment;
                yield return noted;
            }
        }
    }

    /// <summary>How the voyage has gone.</summary>
    public JsonObject Summary() => new()
    {
        ["skill_checks"] = new JsonObject(Enumerable.Range(1, _run.Line).Except(_run.Notes.Where(note => note.IsDecision).Select(note => note.Line))
            .Select(line => VoyageHazard.At(_run, line)).OfType<VoyageHazard>().GroupBy(hazard => hazard.Skill)
            .Select(skill => KeyValuePair.Create(skill.Key, (JsonNode?)new JsonObject { ["count"] = skill.Count(), ["passed"] = skill.Count(hazard => hazard.IsPassed) }))),
        ["dilemmas"] = new JsonObject { ["count"] = _run.Notes.Count(note => note.Kind == NoteKind.Dilemma) },
        ["rewards"] = new JsonObject { ["loot"] = new JsonArray([.. _run.Record.Hold.Select(find => find.DeepClone())]) },
    };

    /// <summary>To five minutes, since nobody reads the gauge more closely. All languages write it like this.</summary>
    private static string Duration(VoyageNote note) => note.Kind is NoteKind.Lasts or NoteKind.RunsDry && int.Parse(note.Symbol!, CultureInfo.InvariantCulture) / 5 * 5 is var minutes
        ? (minutes < 60 ? "" : $"{minutes / 60}\u00A0h ") + $"{minutes % 60}\u00A0min" : "";

    /// <summary>Whoever has the place for a skill; without one, whoever is best at it.</summary>
    public List<CrewRecord> Seated(string skill) =>
        [.. _aboard.OrderByDescending(one => one.Skill == skill).ThenByDescending(one => one.Member.AbilityIn(skill).Core).Select(one => one.Member).Take(1)];

    /// <summary>The call by which they hear of it.</summary>
    private StoryLineRecord Decision(int number, VoyageNote note)
    {
        var (kind, known) = note.Kind == NoteKind.Dilemma ? (StoryLineKind.Dilemma, "dilemmas") : (StoryLineKind.Encounter, "encounters");
        return Line(number, kind, _run.Call.World["voyages"][known].Objects().First(known => known.Text("symbol") == note.Symbol).Text("call"), []);
    }

    /// <summary>A danger takes two lines, which are played within the time of one.</summary>
    private IEnumerable<StoryLineRecord> Tell(int number, VoyageHazard hazard)
    {
        var dangers = _texts["dangers"]![hazard.Skill]!.AsArray();
        var danger = dangers[(int)(hazard.Turn % dangers.Count)]!;
        var seated = Seated(hazard.Skill);
        var line = Line(number, StoryLineKind.Danger, danger.Text("text"), seated);
        line.Test(hazard.Skill, hazard.IsPassed);
        yield return line;
        var outcome = Line(number, StoryLineKind.Damage, danger[hazard.IsPassed ? "passed" : "failed"]!.Text("text"), seated);
        outcome.Test(hazard.Skill, hazard.IsPassed);
        outcome.NameNobody();
        yield return outcome;
    }

    private StoryLineRecord Usual(int number)
    {
        if (number % VoyageRun.LinesPerFind != 0)
            return Line(number, StoryLineKind.Usual, Pick(number % OwnLines == 1 && _ownWatches is not null ? _ownWatches : _texts["watches"]!, number), Some(number));
        var find = new RewardRecord(VoyageFinds.At(_run, number));
        var (quantity, name) = (find.Quantity, _run.Call.Translate((string)find.Name!));
        var line = Line(number, VoyageFinds.IsRare(find) ? StoryLineKind.RareFind : StoryLineKind.Find, Pick(_texts[find.Type == RewardType.Crew ? "guests" : "finds"]!, number), Some(number),
            quantity == 1 ? name : $"{_run.Call.Write(quantity)} × {name}");
        line.Rewards = [find];
        return line;
    }

    /// <summary>Two of those aboard, others each time. Nobody meets a namesake unless there is no one else.</summary>
    private List<CrewRecord> Some(int number)
    {
        var members = _aboard.Select(one => one.Member).ToArray();
        new Random(_run.Seed + number).Shuffle(members);
        return [.. members.DistinctBy(member => member.Symbol).Concat(members).Take(2)];
    }

    private string Pick(JsonNode texts, int number)
    {
        var list = texts.AsArray();
        return list[(int)((_run.Seed + (long)number * Stride) % list.Count)]!.Text("text");
    }

    /// <param name="text">"{0}" and "{1}" stand for two of those aboard, "{2}" for a thing.</param>
    private StoryLineRecord Line(int number, string kind, string text, List<CrewRecord> crew, string thing = "")
    {
        var names = Enumerable.Range(0, 2).Select(place => crew.ElementAtOrDefault(place)?.ShortName ?? "").ToList();
        return new(number, kind, string.Format(null, _run.Call.Translate(text), names[0], names[1], thing),
            crew.Where((_, place) => text.Contains($"{{{place}}}")).Select(member => member.Symbol), _run.MomentOf(number));
    }
}
