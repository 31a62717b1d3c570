/*
 * Asks the player to confirm, sends the request to join and tells what came of it. Success passes
 * in silence; two of the error codes have messages of their own, and the rest go to the
 * ErrorPanel.
 */
using Fleet;

/// <summary>The way into a squadron, from wherever one sees it.</summary>
public static class SquadronJoining
{
    public static async void Ask(FleetDetails squad)
    {
        var fleet = Account.Instance.GetFleetId;
        var question = ConfirmationPopupPanel.Build().TTitle("SquadJoinConfirm").TMessage("SquadJoinConfirmMsg", squad.fleetName).TDeed("FleetJoin");
        // The player must still be in the same fleet and in no squadron. An id below 1 means no
        // fleet, and nothing is sent.
        if (!await question.While(() => Account.Instance.GetFleetId == fleet && !Account.Instance.InSquadron).ShowAsync() || fleet < 1) return;
        var reply = await FleetMessages.JoinSquad(squad.fleetID, fleet).SendAsync(lockUI: true);
        if (!reply.IsError) return;
        switch (FleetError.CodeOf(reply))
        {
            case FleetError.TooManyRequests:
                ConfirmationPopupPanel.Tell("SquadRequest", "SquadRequestExceeded");
                break;
            // Comes as an error reply, but is told as an application handed in.
            case FleetError.Submitted:
                ConfirmationPopupPanel.Tell("SquadRequestSubmitted", "SquadApplication", squad.fleetName);
                break;
            default:
                ErrorPanel.TryHandleError(reply);
                break;
        }
    }
}
