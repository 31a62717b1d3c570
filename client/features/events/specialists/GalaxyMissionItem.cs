/*
 * Ties one mission to its place in the list: Set stores and follows it, Render passes it to the
 * view, and the view's button handlers call back into OpenSetup, Skip, Claim and Abandon. Skip and
 * Claim end in Finish, which sends the request and hands a good reply to the panel. A mission that
 * completes while it is shown raises MissionItemUpdated, on which the panel sorts the missions and
 * sets the items anew.
 */
using Game;

/// <summary>One errand in the list, and what the player can do with it.</summary>
public sealed class GalaxyMissionItem : Component
{
    private readonly GalaxyMissionItemView view = null!;

    private int _goalIndex;
    private bool _wasUnderWay;

    public GalaxyMission? Mission { get; private set; }

    private GalaxyMainPanel Panel { get; set; } = null!;

    /// <summary>The errand is done, and comes first now.</summary>
    public Signal MissionItemUpdated { get; } = new();

    /// <summary>Whether somebody is sought for it.</summary>
    public bool IsChosen { set => view.IsChosen = value; }

    /// <param name="goalIndex">For which of the goals it is done.</param>
    /// <param name="isFirst">Whether it stands before all others.</param>
    public void Set(GalaxyMainPanel panel, GalaxyMission mission, int goalIndex, bool isFirst)
    {
        // Must be set before Follow, because rendering reads it and the view doesn't redraw when
        // it changes.
        view.IsFirst = isFirst;
        (Panel, Mission, _goalIndex) = (panel, mission, goalIndex);
        _wasUnderWay = mission is { State: GalaxyMission.GalaxyMissionState.started, Completed: false };
        // Only a running mission is redrawn every second, for its countdown and to notice its end.
        this.Follow(Render, mission.MissionChanged, _wasUnderWay ? Seconds.Passed : null);
    }

    internal void OpenSetup() => GalaxyMainPanel.OpenMissionSetupPanel(Mission!);

    internal async void Skip()
    {
        var mission = Mission!;
        var cost = mission.SkipCost;
        if (!Account.Instance.CanPay(cost)) PurchasePopupPanel.OpenExchange(Currency.Energy, "");
        else if (await ConfirmationPopupPanel.Build().TTitle("GalaxyMissionSkipTitle")
            .Message($"{LanguageManager.Get("GalaxyMissionSkipText")} {cost.amount} {LanguageManager.Get("EnergyShort")}.")
            .ConfirmText(LanguageManager.Get("GalaxyMissionSkip")).CancelText(LanguageManager.Get("NotNow")).ShowAsync()) Finish(GalaxyMessages.SkipMission(mission.id, _goalIndex));
    }

    internal void Claim() => Finish(GalaxyMessages.ClaimMission(Mission!.id, _goalIndex));

    internal async void Abandon()
    {
        var mission = Mission!;
        if (!await ConfirmationPopupPanel.Build().TTitle("GalaxyMissionAbandonTitle").TMessage("GalaxyMissionAbandonText").Warn()
            .ConfirmText(LanguageManager.Get("VoyageAbandon")).CancelText(LanguageManager.Get("NotNow")).ShowAsync()) return;
        if (!ErrorPanel.TryHandleError(await GalaxyMessages.AbandonMission(mission.id).SendAsync(lockUI: true))) mission.CancelCompletionNotification();
    }

    private async void Finish(NetMsg.Builder request)
    {
        // The next errand takes its place with the reply.
        var (panel, mission) = (Panel, Mission!);
        var reply = await request.SendAsync(lockUI: true);
        if (ErrorPanel.TryHandleError(reply)) return;
        // Comes before OnClaimed, which may write the next mission into this very object;
        // cancelling afterwards could then concern the wrong one.
        mission.CancelCompletionNotification();
        panel.OnClaimed(mission.id, reply);
    }

    private void Render()
    {
        var mission = Mission!;
        view.Render(mission);
        if (!_wasUnderWay || !mission.Completed) return;
        // Cleared before the signal, because the panel answers it by calling Set on this item
        // again, perhaps with another mission. Clearing it afterwards would wipe out the value
        // that Set had just stored.
        _wasUnderWay = false;
        MissionItemUpdated.Raise();
    }
}
