/*
 * Checks the small helpers behind the interface: duration texts, fading groups, widget lists,
 * button colours, parsing, number formats, easing curves and colour mixing. The tests share no
 * fields, and those that need scene objects build their own. Where an effect takes time, a test
 * moves the clock with Frames and then reads the state, so frame counts and durations belong
 * together.
 */
namespace Tests;

public class InterfaceToolTests : EngineTest
{
    /// <summary>
    /// Smaller units are cut off, not rounded: 5000 seconds are 1 h 23 min 20 s and show as "1H
    /// 23M", and 59.9 stays at 59.
    /// </summary>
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
        // Three frames fall inside the fade of 0.1 seconds and nine lie past its end. The group
        // counts as visible while it fades but takes input only when the fade is over.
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
        // A null list hides all five widgets, and the callback throws to prove that it isn't
        // called.
        texts.FillFixedComponents<Text, string>(null, (_, _) => throw new InvalidOperationException());
        Assert.DoesNotContain(texts, t => t.Object.ActiveSelf);
    }

    [Fact]
    public void ButtonsChangeTheirLookButKeepTheRest()
    {
        var button = new SceneObject("button", isRect: true).Add<Button>();
        // Selected and FadeTime get values of their own here, so that a style which overwrites
        // them is noticed.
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
        // The argument is the fallback: "12x" and null give 7, while spaces around a number are
        // accepted.
        Assert.Equal((7, 42, 7L, 1.5f), ("12x".ToInt(7), " 42 ".ToInt(7), ((string?)null).ToLong(7), "1.5".ToFloat(0)));
        Assert.Equal("Ilka's \"best\"", " Ilka\u2019s \u201Cbest\u201D ".SanitizeSearchInput());
        Assert.Null("no such key".Translate());
        // Remap clamps, so 9 in 0 to 5 gives the upper end 20. An empty source range (3 to 3)
        // gives the lower end instead of dividing by zero.
        Assert.Equal((20f, 10f, 15f), (9f.Remap(0, 5, 10, 20), 3f.Remap(3, 3, 10, 20), 2.5f.Remap(0, 5, 10, 20)));
    }

    [Fact]
    public void NumbersAndNamesAreWrittenOut()
    {
        Assert.Equal(["MCMXCIV", "IV", ""], new[] { 1994, 4, 0 }.Select(FormatUtil.ConvertToRoman));
        Assert.Equal("A B C", FormatUtil.SnakeToTitleCase("a_b_c"));
    }

    [Fact]
    public void CurvesPassThroughTheirDigits()
    {
        Func<float, float, float>[] curves = [KelmEase.Interp011, KelmEase.Interp001, KelmEase.Interp010, KelmEase.Interp110, KelmEase.Interp100, KelmEase.Interp101];
        // The digits in a name are the values at the start, at the middle point (0.25 here) and at
        // the end.
        Assert.Equal(["011", "001", "010", "110", "100", "101"], curves.Select(c => $"{c(0, 0.25f)}{c(0.25f, 0.25f)}{c(1, 0.25f)}"));
        Assert.Equal((0.25f, 0.75f, 0.5f), (KelmEase.EaseIn(0.5f, 2), KelmEase.EaseOut(0.5f, 2), KelmEase.EaseInOut(0.5f, 3)));
    }

    [Fact]
    public void GreysTakeOnTheHueOfTheirNeighbour()
    {
        var (red, grey, black) = (HsbColor.From(new(1, 0, 0)), HsbColor.From(new(0.5f, 0.5f, 0.5f)), HsbColor.From(Color.Black));
        // Grey has no hue to mix, so the result has the full 0.5 of the other colour and not 0.25.
        Assert.Equal(new HsbColor(0.5f, 0.5f, 0.75f), HsbColor.Lerp(grey, red with { Hue = 0.5f }, 0.5f));
        // Black lends neither hue nor saturation. Only the brightness is halved.
        Assert.Equal(new HsbColor(0, 1, 0.5f), HsbColor.Lerp(red, black, 0.5f));
        // Hues mix the short way round the circle: 350 and 10 degrees meet at 0, not at 180.
        Assert.Equal(0, HsbColor.Lerp(red with { Hue = 350 / 360f }, red with { Hue = 10 / 360f }, 0.5f).Hue, 0.001f);
    }
}
