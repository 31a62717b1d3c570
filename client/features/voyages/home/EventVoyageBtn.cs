using ServerState.Voyage;
using Voyages;

/// <summary>The voyage of an event that runs.</summary>
public sealed class EventVoyageBtn : VoyageBtn
{
    private Voyage? _voyage;

    protected override Voyage? Voyage => _voyage;

    /// <summary>False when it is nothing to look at yet.</summary>
    public bool Show(Voyage? voyage)
    {
        _voyage = voyage;
        SetState();
        return State != VoyageHUDBtnState.Ready;
    }

    /// <summary>Points that are being counted come first.</summary>
    protected override async void Open()
    {
        if (Voyage is not { } voyage) return;
        using (UIMgr.Instance.MakeLockScope(this, true))
            while (VoyageService.Instance.EventVoyagePointsRefreshInProgress(voyage)) await Task.Yield();
        VoyageDetailsPanel.Open(voyage);
    }
}
