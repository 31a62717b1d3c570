/*
 * Has the panel's skills stop their effects and ends without a wait.
 */
using System.Collections;

namespace Voyages;

/// <summary>The test is over.</summary>
public sealed class StopAllSkillFX(VoyageDetailsPanel panel) : UICommand
{
    public IEnumerator Execute()
    {
        panel.Skills.StopEffects();
        yield break;
    }
}
