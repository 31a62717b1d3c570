/*
 * Brings up to two crew into the picture, the second half a second after the first, and clears
 * both five seconds later.
 */
using System.Collections;

namespace Voyages;

/// <summary>Whoever a line tells of comes into the picture for a while.</summary>
public sealed class SlideCrewCommand(VoyageDetailsPanel panel, string[] crewSymbols) : UICommand
{
    private const double BeforeSecond = 0.5, Stay = 5;

    public IEnumerator Execute()
    {
        // OfType drops symbols without an owned crew, so these are the first two found, not the
        // first two symbols.
        var crew = crewSymbols.Select(Character.Get.TryToFindFirstCrewWithSymbol).OfType<OwnedCrew>().Take(2).ToList();
        if (crew.Count == 0) yield break;
        UISoundMgr.PlayClip(panel.crewTransitionSound);
        panel.ShowFigures(crew[0], null);
        if (crew.Count > 1)
        {
            yield return Wait.Seconds(BeforeSecond);
            panel.ShowSecondFigure(crew[1]);
        }
        yield return Wait.Seconds(Stay);
        UISoundMgr.PlayClip(panel.shipTransitionSound);
        panel.ShowFigures(null, null);
    }
}
