using System.Collections;

namespace Voyages;

/// <summary>Shows what can be done now.</summary>
public sealed class SetupUIForStateCommand(VoyageDetailsPanel panel) : UICommand
{
    public IEnumerator Execute()
    {
        panel.SetupUIForState();
        yield break;
    }
}
