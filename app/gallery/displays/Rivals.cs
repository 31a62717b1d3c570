/*
 * Makes places for the ranking samples. Places gives a run of ranks held by captains of the local
 * server's world, and Own gives the sample captain at a rank. Both take the points from the rank
 * alone, so the results of separate calls fit together into one ranking.
 */
using System.Text.Json.Nodes;
using Leaderboard;

namespace App;

/// <summary>Captains for samples of rankings: those whom players meet on the local server.</summary>
internal static class Rivals
{
    /// <summary>
    /// Read from a new world when the class is first used, then kept for later calls.
    /// </summary>
    private static readonly JsonArray _captains = new LocalServer.World()["captains"].AsArray();

    /// <summary>
    /// The second number is a length, not a last rank: Places(28, 1) gives rank 28 alone.
    /// </summary>
    public static List<RankingPlace> Places(int first, int count) =>
        [.. Enumerable.Range(first, count).Select(rank => new RankingPlace(rank, RivalAt(rank)) { Points = PointsAt(rank), OnPressed = () => { } })];

    /// <summary>The sample captain at a place.</summary>
    public static RankingPlace Own(int rank) =>
        new(rank, new Rival(Character.Get.display_name, Character.Get.crewAvatar?.icon, Character.Get.level)) { Points = PointsAt(rank), IsOwn = true };

    /// <summary>
    /// Falls as the rank rises, in whole numbers: rank 1 has 4,000,000 / 21 = 190,476 points and
    /// rank 4,310 has 923.
    /// </summary>
    private static string PointsAt(int rank) => FormatUtil.FormatAmount(4_000_000 / (rank + 20));

    /// <summary>
    /// Walks the captains in steps of seven and wraps at the end: of 50 captains, rank 8 gets index
    /// 56 % 50 = 6. A rank keeps its captain, but a long ranking repeats them.
    /// </summary>
    private static Rival RivalAt(int rank)
    {
        var captain = _captains[rank * 7 % _captains.Count]!;
        return new((string)captain["display_name"]!, new ImageRef($"crew/{captain["face"]}"), (int)captain["level"]!);
    }

    /// <summary>
    /// Rivals differ in name, avatar and level; they share the id 0, so it cannot tell them apart.
    /// </summary>
    private sealed record Rival(string? DisplayName, ImageRef? Avatar, int Level) : IPlayerDisplayInfo
    {
        public int PlayerId => 0;
        public ImageRef? Background => null;
        public AssetBundleReference? Material => null;
    }
}
