using ServerState.Voyage;
using Voyages;

/// <summary>The voyage of an event that runs.</summary>
[HomePart(HomeArea.Rows, 11)]
public sealed class EventVoyageBtn : VoyageBtn
{
    public override ISignal?[] Changes => [Character.Get.EventsChanged, .. base.Changes];

    protected override Voyage? Voyage => Character.Get.Events?.Select(VoyageService.Instance.FindEventVoyage).FirstOrDefault(static voyage => voyage is not null);

    public override bool Show()
    {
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
