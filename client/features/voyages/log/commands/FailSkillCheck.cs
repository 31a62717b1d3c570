/*
 * Has the panel show the damage, then holds the command for 1.5 seconds.
 */
using System.Collections;

namespace Voyages;

/// <summary>The ship is hit.</summary>
public sealed class FailSkillCheck(VoyageDetailsPanel panel) : UICommand
{
    public IEnumerator Execute()
    {
        panel.ShowDamage();
        yield return Wait.Seconds(1.5);
    }
}
