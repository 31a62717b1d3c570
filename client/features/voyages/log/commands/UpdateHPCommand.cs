using System.Collections;

namespace Voyages;

/// <summary>Shows what is left of the antimatter.</summary>
public sealed class UpdateHPCommand(VoyageDetailsPanel panel, int newHP) : UICommand
{
    public IEnumerator Execute()
    {
        panel.UpdateHP(newHP);
        yield break;
    }
}
