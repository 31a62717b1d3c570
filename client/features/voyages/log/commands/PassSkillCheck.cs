using System.Collections;

namespace Voyages;

/// <summary>Tells that a danger has been mastered.</summary>
public sealed class PassSkillCheck(VoyageDetailsPanel panel) : UICommand
{
    public IEnumerator Execute()
    {
        panel.ShowPassed();
        yield return Wait.Seconds(2);
        panel.FadePassed(3);
    }
}
