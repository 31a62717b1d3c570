/*
 * Interrupts one panel switch with a second and checks that the last chosen panel ends up as the
 * sole active one, fully opaque, on a display built from inline markup.
 */
namespace Tests.Features.Events;

public sealed class FactionContainerTests : PanelTest
{
    [Fact]
    public void OneOfThreePanelsIsSeen()
    {
        var display = Load<FactionContainerDisplay>("""
            <FactionContainerDisplay>
              <Object name="factionPanel"><CanvasGroup/></Object>
              <Object name="missionPanel"><CanvasGroup/></Object>
              <Object name="eventPanel"><CanvasGroup/></Object>
            </FactionContainerDisplay>
            """);
        // Reports active children with their alpha, so a second panel left active or a fade
        // stopped halfway would change the string.
        string Seen() => string.Join(' ', display.Object.Children.Where(panel => panel.ActiveSelf).Select(panel => $"{panel.Name}:{panel.Get<CanvasGroup>()!.Alpha}"));
        Frames(2);
        Assert.Equal("factionPanel:1", Seen());
        display.TransitionPanels(FactionContainerDisplay.Panel.Mission);
        Frames(5);
        // Another choice takes over from where the last one stands.
        display.TransitionPanels(FactionContainerDisplay.Panel.Event);
        Frames(60);
        Assert.Equal("eventPanel:1", Seen());
    }
}
