/*
 * Offers buttons that open the fleet hub and the starbase for three ranks, and the hub in two
 * special states. Show builds them through AddCase; a press runs Open, which writes the state into
 * the shared account and then goes to the panel.
 */
using Engine;

namespace App;

/// <summary>The fleet's hub and its starbase, as captains of each rank find them.</summary>
internal sealed class FleetStatesSample : Sample
{
    /// <summary>
    /// A year back in Unix seconds, the joining time for cases that name none.
    /// </summary>
    private static readonly long _longAgo = DateTimeOffset.UtcNow.AddYears(-1).ToUnixTimeSeconds();

    /// <summary>
    /// Set in Show before the first AddCase, which puts its buttons into it.
    /// </summary>
    private SceneObject _cases = null!;

    private static Account Captain => Account.Instance;

    protected override void Show()
    {
        _cases = Add<Grid>("SampleCases").Object;
        Classes.Clear();
        Classes.UnionWith([nameof(FleetHubPanel), nameof(StarbaseMainPanel)]);
        foreach (var (rank, key) in ((string, string)[])[("LEADER", "FleetTitleLeader"), ("OFFICER", "FleetTitleOfficer"), ("MEMBER", "FleetTitleMember")])
        {
            AddCase("Gallery.FleetHubAs", key, () => Open<FleetHubPanel>(rank));
            AddCase("Gallery.StarbaseAs", key, () => Open<StarbaseMainPanel>(rank));
        }
        AddCase("Gallery.FleetJustJoined", null, () => Open<FleetHubPanel>("MEMBER", joined: DateTimeOffset.UtcNow.ToUnixTimeSeconds()));
        AddCase("Gallery.FleetFirstRanking", null, () => Open<FleetHubPanel>("OFFICER", hasTopFleets: false));
    }

    /// <summary>
    /// Sets the rank, the joining time and the leaderboard switch at each call, so nothing stays
    /// over from the case before: after the one without top fleets, the next press turns them on
    /// again.
    /// </summary>
    private static void Open<T>(string rank, long? joined = null, bool hasTopFleets = true) where T : UIPanel
    {
        // Only the screens take him for one. The server knows better.
        (Captain.fleetInfo.rank, Captain.fleetInfo.joinedEpochTime) = (rank, joined ?? _longAgo);
        Captain.environment.useV2FleetLeaderboardModule = hasTopFleets;
        UIMgr.Instance.GotoPanel<T>();
    }

    /// <summary>
    /// Here rank is the key of a title, not the code that Open takes. It is wrapped in a TextKey to
    /// fill the place in the button's text; null leaves the plain key.
    /// </summary>
    private void AddCase(string key, string? rank, Action open)
    {
        var button = Templates.Create<Button>("SampleCase", _cases);
        if (rank is null) button.Key = key;
        else button.SetKey(key, new TextKey(rank));
        button.OnClick.Add(open);
    }
}
