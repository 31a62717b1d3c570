using System.Collections;
using ServerState.Voyage;

namespace Voyages;

/// <summary>Leads to those who bar the way. What the reply has changed beside them is shown when the player comes back.</summary>
public sealed class OpenEncounterCommand(VoyageDetailsPanel panel, Voyage voyage, NarrativeLog? log) : UICommand
{
    public IEnumerator Execute()
    {
        yield return UIMgr.Instance.UntilAnswered();
        if (voyage is not { WaitsForDecision: true, state: Voyage.State.started }) yield break;
        panel.DoOnReturn(() => panel.UpdateVoyageForEvents(voyage, log));
        VoyageEventContestPanel.Open(voyage);
        yield return null;
    }
}
