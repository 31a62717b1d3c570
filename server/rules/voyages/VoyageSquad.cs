using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>How those aboard stand after the contests of an encounter: who is out, and what each has held back.</summary>
internal sealed class VoyageSquad(JsonObject json)
{
    private const string Lost = "lost", Out = "disabled", Held = "unused_skills";

    /// <summary>What the latest defeat has cost; null after a victory, or once it was made good.</summary>
    public VoyageDefeat? Defeat
    {
        get => json[Lost] is JsonObject lost ? new(lost.Int("contest"), lost.Int("crew"), lost.Number("multiplier")) : null;
        set => json[Lost] = value is null ? null : new JsonObject { ["contest"] = value.Contest, ["crew"] = value.Crew, ["multiplier"] = value.Multiplier };
    }

    /// <summary>Everybody is there again, and rested.</summary>
    public void Rest() => json.Clear();

    public bool IsOut(CrewRecord member) => Of(member).Is(Out);

    public void SetOut(CrewRecord member, bool isOut) => json.Child($"{member.Id}")[Out] = isOut;

    /// <summary>What somebody brings on top, by skill, each a <see cref="SkillRangeRecord"/>.</summary>
    public JsonObject HeldBy(CrewRecord member) => Of(member)?[Held]?.DeepClone().AsObject() ?? [];

    public SkillRangeRecord? HeldBy(CrewRecord member, string skill) => Of(member)?[Held]?[skill] is JsonObject held ? new(held) : null;

    /// <summary>What the winner hasn't needed grows, and what he has needed is as before.</summary>
    /// <returns>By how much.</returns>
    public JsonObject HoldBack(CrewRecord member, ICollection<string> used, int min, int max)
    {
        var (held, gained) = (json.Child($"{member.Id}").Child(Held), new JsonObject());
        foreach (var (skill, _) in member.Skills)
        {
            if (used.Contains(skill))
            {
                held.Remove(skill);
                continue;
            }
            var before = HeldBy(member, skill);
            gained[skill] = new SkillRangeRecord(skill, min, max).Json;
            held[skill] = new SkillRangeRecord(skill, (before?.Min ?? 0) + min, (before?.Max ?? 0) + max).Json;
        }
        return gained;
    }

    private JsonObject? Of(CrewRecord member) => json[$"{member.Id}"]?.AsObject();
}

/// <summary>Who has lost which contest, and what the next victory was worth before.</summary>
internal sealed record VoyageDefeat(int Contest, int Crew, double Multiplier);
