using System.Collections;
using ServerState.Voyage;

namespace Voyages;

/// <summary>Leads to a decision: a dilemma, or those who bar the way of an event's voyage. What the reply has changed beside it is shown when the player comes back.</summary>
public sealed class OpenDilemmaCommand(VoyageDetailsPanel panel, Voyage voyage, NarrativeLog? log) : UICommand
{
    public IEnumerator Execute()
    {
        yield return UIMgr.Instance.UntilAnswered();
        if (voyage is not { WaitsForDecision: true, state: Voyage.State.started }) yield break;
        panel.DoOnReturn(() => panel.UpdateVoyageForEvents(voyage, log));
        if (voyage.IsVoyageEvent()) VoyageEventContestPanel.Open(voyage);
        else UIMgr.Instance.GotoPanel<VoyageDilemmaPanel>();
        yield return null;
    }
}
