/*
 * Loads a tab controller with two toggles and two contents, which are paired by their order, and
 * checks that visibility, touch and tab height follow the chosen toggle.
 */
namespace Tests;

public sealed class TabTests : PanelTest
{
    [Fact]
    public void TheContentOfTheChosenTabIsSeenAndTouched()
    {
        var tabs = Load<UITabController>("""
            <UITabController>
              <Column><ToggleGroup/><Toggle name="toggles"/><Toggle name="toggles" isOn="true"><ToggleImageTabDisplay/></Toggle></Column>
              <Object name="contents"><CanvasGroup/><UITabContent/></Object>
              <Object name="contents"><CanvasGroup/><UITabContent/></Object>
            </UITabController>
            """);
        var toggles = tabs.Object.GetAllInChildren<Toggle>();
        var contents = tabs.Object.GetAllInChildren<CanvasGroup>();
        Frames(2);
        var size = toggles[1].Get<LayoutElement>()!;
        Assert.Equal([(0, false), (1, true)], contents.Select(c => ((int)c.Alpha, c.Interactable)));
        Assert.Equal(190, size.MinHeight);

        toggles[0].IsOn = true;
        Frames(5);
        // The cast cuts off fractions, so only a full alpha counts as 1. The contents have changed
        // over after five frames, while the height is still on its way from 190 to 125.
        Assert.Equal([(1, true), (0, false)], contents.Select(c => ((int)c.Alpha, c.Interactable)));
        Assert.InRange(size.MinHeight, 126, 189);
        Frames(15);
        Assert.Equal(125, size.MinHeight);

        // The group refuses to switch off its only chosen toggle.
        toggles[0].IsOn = false;
        Assert.True(toggles[0].IsOn);
    }
}
