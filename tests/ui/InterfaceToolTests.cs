namespace Tests;

public class InterfaceToolTests : EngineTest
{
    [Theory]
    [InlineData(59.9, "59S")]
    [InlineData(125, "2M 5S")]
    [InlineData(5000, "1H 23M")]
    [InlineData(90061, "1D 1H")]
    public void ADurationIsShownInItsTwoLargestUnits(double seconds, string shown)
    {
        var text = new SceneObject("text", isRect: true).Add<Text>();
        text.SetFormattedTime2Elem(seconds);
        Assert.Equal(shown, text.Value);
    }

    [Fact]
    public void GroupsFadeAndCanBeUsedWhenThatIsOver()
    {
        var parent = new SceneObject("parent", isRect: true).Add<CanvasGroup>();
        var child = new SceneObject("child", parent.Object).Add<CanvasGroup>();
        parent.SetVisible(false);
        Assert.Equal((0f, false, false), (parent.Alpha, parent.Interactable, parent.BlocksPointer));
        Assert.False(child.Object.IsVisibleInHierarchy());
        parent.DOVisible(true, 0.1);
        Frames(3);
        Assert.True(child.Object.IsVisibleInHierarchy());
        Assert.False(parent.Interactable);
        Frames(6);
        Assert.Equal((1f, true, true), (parent.Alpha, parent.Interactable, parent.BlocksPointer));
    }

    [Fact]
    public void WidgetsWithoutDataAreHidden()
    {
        var texts = Enumerable.Range(0, 5).Select(i => new SceneObject($"{i}", isRect: true).Add<Text>()).ToArray();
        texts.FillFixedComponents(["a", "b", "c"], (text, item) => text.Value = item);
        Assert.Equal(["a", "b", "c"], texts.Where(t => t.Object.ActiveSelf).Select(t => t.Value));
        texts.FillFixedComponents<Text, string>(null, (_, _) => throw new InvalidOperationException());
        Assert.DoesNotContain(texts, t => t.Object.ActiveSelf);
    }

    [Fact]
    public void ButtonsChangeTheirLookButKeepTheRest()
    {
        var button = new SceneObject("button", isRect: true).Add<Button>();
        button.Colors = button.Colors with { FadeTime = 3, Selected = Color.White };
        button.SetToPrimaryButtonColors();
        Assert.Equal((UIConfig.UIColor.BtnOrange, UIConfig.UIColor.DisabledGrey, Color.White, 3f),
            (button.Normal, button.Disabled, button.Selected, button.Colors.FadeTime));
        button.SetContinuumButtonStyle();
        Assert.Equal((Color.Parse("#6F3B58"), UIConfig.UIColor.DisabledGrey, Color.Parse("#904E74")), (button.Normal, button.Disabled, button.Selected));
    }

    [Fact]
    public void TextsFromOutsideAreReadWithCare()
    {
        Assert.Equal((7, 42, 7L, 1.5f), ("12x".ToInt(7), " 42 ".ToInt(7), ((string?)null).ToLong(7), "1.5".ToFloat(0)));
        Assert.Equal("Ilka's \"best\"", " Ilka\u2019s \u201Cbest\u201D ".SanitizeSearchInput());
        Assert.Null("no such key".Translate());
        Assert.Equal((20f, 10f, 15f), (9f.Remap(0, 5, 10, 20), 3f.Remap(3, 3, 10, 20), 2.5f.Remap(0, 5, 10, 20)));
    }
}
