using System.Collections;

namespace Voyages;

/// <summary>Has the bar below the newest line burn down until the next one comes.</summary>
/// <param name="firstUse">Whether the player has just come, in the middle of it.</param>
public sealed class CountdownCommand(VoyageDetailsPanel panel, bool firstUse) : UICommand
{
    public IEnumerator Execute()
    {
        var length = firstUse ? VoyageService.Instance.VoyagesSecondsPerNarrativeEvent : panel.timeLeft;
        return panel.CountDown(length);
    }
}
