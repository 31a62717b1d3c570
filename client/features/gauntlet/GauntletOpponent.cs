/*
 * Holds what is known of one opponent and of the crew they bring to a contest. Serialize binds
 * each field to its key, and the display properties hand the same fields to whatever draws a
 * player. The crew is nested under "crew_contest_data", and GetContestCrew picks the fighting
 * member out of it.
 */
using Leaderboard;

/// <summary>Another player in the gauntlet.</summary>
public sealed class GauntletOpponent : ISerializable, IPlayerDisplayInfo
{
    public int playerId;
    public int rank;
    public int level;
    public string? name;
    public ImageRef? icon;
    public CrewContestOpponentData? contestData;
    public string? squad;
    public string? fleet;
    public int value;
    public ImageRef? background;
    public AssetBundleReference? material;

    public string? DisplayName => name;
    public int PlayerId => playerId;
    public int Level => level;
    public ImageRef? Avatar => icon;
    public ImageRef? Background => background;
    public AssetBundleReference? Material => material;

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("player_id", ref playerId);
        s.Serialize("rank", ref rank);
        s.Serialize("squad", ref squad);
        s.Serialize("fleet", ref fleet);
        s.Serialize("value", ref value);
        s.Serialize("level", ref level);
        s.Serialize("name", ref name);
        s.Serialize("icon", ref icon);
        s.Serialize("background", ref background);
        s.Serialize("material", ref material);
        s.Serialize("crew_contest_data", ref contestData);
    }
}

public sealed class CrewContestOpponentData : ISerializable
{
    public ContestCrew[]? crew;

    public void Serialize(IStreamSerializer s) => s.SerializeArray("crew", ref crew);

    /// <summary>The crew member that the opponent sends into the contest.</summary>
    public ContestCrew? GetContestCrew()
    {
        // A null array and an empty one are treated alike: logged, and answered with null. Callers
        // must cope with an opponent who has nobody to send.
        if (crew is not { Length: > 0 })
        {
            Log.Error("opponent does not have correct crew data");
            return null;
        }
        // If several are marked as selected, the first in the array counts. If none is, Find gives
        // null, which is logged and passed on.
        var chosen = Array.Find(crew, member => member.selected);
        if (chosen is null) Log.Error("no crew from opponent had selected set.");
        return chosen;
    }
}
