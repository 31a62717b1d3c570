/*
 * Shows three crew cards as rows in one column: somebody pinned, somebody on a shuttle and the
 * member with the highest level.
 */
using Engine;
using Game.PinnedCrew;

namespace App;

/// <summary>The crew card as a row of a picker.</summary>
internal sealed class CrewRowsSample : Sample
{
    protected override void Show()
    {
        var rows = Add<Column>("SampleRows");
        // Empties the list of classes so that CrewCard is the only one named, not the column
        // around it.
        Classes.Clear();
        Classes.Add(nameof(CrewCard));
        var pins = new StandardPinProvider(Feature.Voyage);
        var crew = Character.Get.crew;
        // Find gives null if nobody is pinned or on a shuttle, and that row then gets null as its
        // crew.
        foreach (var member in new[] { crew.Find(c => pins.IsPinned(c)), crew.Find(c => c.ActiveStatus == CrewActiveStatus.OnShuttle), crew.MaxBy(c => c.level) })
        {
            var row = Templates.Create<CrewCard>("CrewRowCard", rows.Object);
            row.crew = member;
            row.InitializePinDisplay(pins);
            row.HighlightTraits(["officer", "veteran"]);
            // Goes by the member and not by the row, so an earlier row is selected too if it shows
            // the same person.
            row.selected = member == crew.MaxBy(c => c.level);
        }
    }
}
