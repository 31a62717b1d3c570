using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>Somebody of the crew rests after an errand. All who do are told together.</summary>
internal static class ErrandRests
{
    private const string List = "galaxy_crew_cooldowns", Crew = "crew_id", End = "disabled_until";

    /// <summary>Null for those who are awake.</summary>
    public static DateTimeOffset? EndOf(Call call, int crew) => Resting(call).Where(rest => rest.Crew == crew).Select(rest => (DateTimeOffset?)rest.End).FirstOrDefault();

    /// <summary>Has somebody rest until a moment; one that has passed ends the rest.</summary>
    public static void Set(Call call, int crew, DateTimeOffset until) => call.Set(call.Character, List, new JsonArray([
        .. Resting(call).Where(rest => rest.Crew != crew).Append((Crew: crew, End: until)).Where(rest => rest.End > call.Now)
            .Select(rest => new JsonObject { [Crew] = rest.Crew, [End] = Moment.Date(rest.End) })]));

    private static IEnumerable<(int Crew, DateTimeOffset End)> Resting(Call call) =>
        call.Character[List].Objects().Select(rest => (Crew: rest.Int(Crew), End: Moment.ReadDate(rest.Text(End)))).Where(rest => rest.End > call.Now);
}
