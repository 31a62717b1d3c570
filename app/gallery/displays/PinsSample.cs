/*
 * Shows the button for pin mode, then a pin button and its mark for one pinned and one unpinned
 * crew member.
 */
using Game.PinnedCrew;

namespace App;

/// <summary>The buttons pin for real, and the marks beside them follow.</summary>
internal sealed class PinsSample : Sample
{
    protected override void Show()
    {
        // One provider serves the search, the buttons and the marks, so they work from the same
        // pins.
        var pins = new StandardPinProvider(Feature.CrewDetails);
        Add<PinnedModeButton>("PinModeButton").Initialize(null, active: false);
        foreach (var crew in new[] { Character.Get.crew.Find(c => pins.IsPinned(c)), Character.Get.crew.Find(c => !pins.IsPinned(c)) })
        {
            Add<PinnedButton>("PinButton").Initialize(pins, crew);
            Add<PinnedDisplay>("PinMark").Initialize(pins, crew);
        }
    }
}
