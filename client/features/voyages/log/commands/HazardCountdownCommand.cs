using System.Collections;

namespace Voyages;

/// <summary>Keeps the outcome of a danger back for a moment.</summary>
public sealed class HazardCountdownCommand(VoyageDetailsPanel panel, float time) : UICommand
{
    public IEnumerator Execute()
    {
        panel.timeLeft = time;
        return panel.CountDown(time);
    }
}
