namespace LocalServer;

/// <summary>The missions and disputes that come to a captain with his level.</summary>
internal static class Openings
{
    public static void Open(Call call)
    {
        foreach (var opening in call.World["openings"].Objects().Where(opening => opening.Int("level") <= call.Character.Int("level")))
        {
            foreach (var symbol in opening["missions"]?.AsArray() ?? [])
                Missions.Start(call, call.World.Find("missions", (string)symbol!)!.Int("id"));
            foreach (var symbol in opening["disputes"]?.AsArray() ?? [])
                Disputes.Open(call, (string)symbol!);
        }
    }
}
