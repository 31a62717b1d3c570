using System.Collections;
using ServerState.Voyage;

namespace Voyages;

/// <summary>Writes a line into the story. Each ordinary one has the wait for the next begin anew.</summary>
public sealed class LineItemCommand(VoyageDetailsPanel panel, NarrativeEvent line) : UICommand
{
    public IEnumerator Execute()
    {
        panel.Append(line);
        if (line.encounter_type is not ("hazard" or "hp_change")) panel.timeLeft = VoyageService.Instance.VoyagesSecondsPerNarrativeEvent;
        yield break;
    }
}
