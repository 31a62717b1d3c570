/*
 * Checks that a panel derived from UIPanelStyle shows only the parts that belong to its present
 * style, which the test sets by hand.
 */
namespace Tests;

public class PanelStyleTests : PanelTest
{
    [Fact]
    public void OnlyThePresentLookIsSeen()
    {
        var panel = Load<TwoFacedPanel>("""
            <TwoFacedPanel rect="fill">
              <Text name="plain"><StyleObject part="header"/></Text>
              <Text name="strange"><StyleObject part="header" look="continuum"/></Text>
              <Text name="footer"><StyleObject part="footer"/></Text>
            </TwoFacedPanel>
            """);
        string Seen() => string.Join(" ", panel.Object.Children.Where(c => c.ActiveSelf).Select(c => c.Name));
        panel.UpdatePanelStyle();
        Assert.Equal("plain footer", Seen());
        panel.Current = UIPanelStyle.PanelStyle.Continuum;
        panel.UpdatePanelStyle();
        Assert.Equal("strange", Seen());
        Assert.Equal("strange", panel.GetStyleComponent<Text>("header")!.Name);
        // The singular call gives the part of the present look, this one gives those of both
        // looks.
        Assert.Equal(2, panel.GetStyleComponents<Text>("header").Count());
        // The footer has no continuum variant, and the plain one doesn't stand in for it, so the
        // key isn't found.
        Assert.Contains("no style key footer found", Assert.Throws<KeyNotFoundException>(() => panel.GetStyleObject("footer")).Message);
    }

    private sealed class TwoFacedPanel : UIPanelStyle
    {
        public PanelStyle Current { get; set; }
        public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Popup;
        protected override PanelStyle CheckStyleContext() => Current;
    }
}
