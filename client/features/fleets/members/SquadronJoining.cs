using Fleet;

/// <summary>The way into a squadron, from wherever one sees it.</summary>
public static class SquadronJoining
{
    public static async void Ask(FleetDetails squad)
    {
        var fleet = Account.Instance.GetFleetId;
        var question = ConfirmationPopupPanel.Build().TTitle("SquadJoinConfirm").TMessage("SquadJoinConfirmMsg", squad.fleetName);
        if (!await question.While(() => Account.Instance.GetFleetId == fleet && !Account.Instance.InSquadron).ShowAsync() || fleet < 1) return;
        var reply = await FleetMessages.JoinSquad(squad.fleetID, fleet).SendAsync(lockUI: true);
        if (!reply.IsError) return;
        switch (FleetError.CodeOf(reply))
        {
            case FleetError.TooManyRequests:
                Tell("SquadRequest", "SquadRequestExceeded");
                break;
            case FleetError.Submitted:
                Tell("SquadRequestSubmitted", "SquadApplication", squad.fleetName);
                break;
            default:
                ErrorPanel.TryHandleError(reply);
                break;
        }
    }

    public static void Tell(string title, string message, params object?[] arguments) =>
        ConfirmationPopupPanel.Build().TTitle(title).TMessage(message, arguments).UseBigConfirm(true).ConfirmText(LanguageManager.Get("Understood")).Show();
}
