namespace Pvp;

/// <summary>When the arena closes to reward its players, and when it opens again.</summary>
public sealed class RewardTimer : ISerializable
{
    public bool supportsRewarding;
    /// <summary>The arena is open.</summary>
    public bool pvpAllowed;
    public Timestamp changesAt;
    private bool _requestedRefresh;

    public bool Stale => supportsRewarding && changesAt.IsComplete;

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("supports_rewarding", ref supportsRewarding);
        s.Serialize("pvp_allowed", ref pvpAllowed);
        s.SerializeTimestamp("changes_in", ref changesAt);
        if (s.isLoading) _requestedRefresh = false;
    }

    /// <summary>Asks the server once what has changed. Screens that show the time call it again and again.</summary>
    public void CheckForRefresh()
    {
        if (!Stale || _requestedRefresh) return;
        _requestedRefresh = true;
        PvpMessages.RewardTimer().OnSuccess(_ => _requestedRefresh = false).OnError(ErrorPanel.DoStandardError).Send();
    }
}
