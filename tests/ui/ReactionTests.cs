/*
 * Tests how UIReaction animates panels and their parts when they open and close. Each test loads a
 * small panel from markup, opens or closes it, steps a chosen number of frames of a chosen length,
 * and compares alpha, scale, position and activity with the share of the transition that has
 * passed. Frame lengths are binary fractions such as 0.125, so the sums of time stay exact.
 */
namespace Tests;

public class ReactionTests : PanelTest
{
    [Fact]
    public void APanelFadesWithItsParts()
    {
        var panel = Load<ScreenPanel>("""
            <ScreenPanel rect="fill">
              <UIReaction onEnter="Noted">
                <Transition on="enter, show" time="0.5" fade="over-time" fadeCurve="linear"/>
                <Transition on="exit, hide" time="0.5" fade="over-time" fadeCurve="linear"/>
              </UIReaction>
              <Object name="page"/>
              <Object name="hint" active="false"/>
            </ScreenPanel>
            """);
        var (group, page) = (panel.Get<CanvasGroup>()!, panel.Object.Find("page")!);
        Frames(3);
        // Before it is opened the panel already rests in its closed state: transparent, its parts
        // inactive and its canvas off.
        Assert.Equal((0f, false, false), (group.Alpha, page.IsActive, panel.Get<Canvas>()!.Enabled));
        panel.Open();
        Assert.Equal("noted enter", panel.News());
        Assert.Equal((true, true), (page.IsActive, panel.Get<Canvas>()!.Enabled));
        // Opening wakes the page but not a part that the markup declares inactive.
        Assert.False(panel.Object.Find("hint")!.IsActive);
        // Two frames of 0.125 are half of the 0.5 transition, hence an alpha near 0.5. One frame
        // moves it by 0.25, so the tolerance of 0.13 is about half a frame.
        Frames(2, 0.125);
        Assert.Equal(0.5f, group.Alpha, 0.13f);

        // Leaving starts from the present place.
        panel.Close();
        // Input is refused from the moment of closing, while the parts stay active until the fade
        // is over.
        Assert.False(group.Interactable);
        Frames(1, 0.25);
        Assert.True(page.IsActive);
        Frames(2, 0.25);
        Assert.Equal((0f, false, false), (group.Alpha, page.IsActive, panel.Get<Canvas>()!.Enabled));
        Assert.False(panel.Get<UIReaction>()!.isRunning);
    }

    [Fact]
    public void PartsFollowOneAfterAnother()
    {
        var panel = Load<ScreenPanel>("""
            <ScreenPanel rect="fill">
              <UIReaction><Transition on="enter" time="0.5" fade="instant-at-end"/><Transition on="exit" time="0.5" fade="instant-at-end"/></UIReaction>
              <Object name="first" rect="center 100 100">
                <UIReaction><Transition on="enter" time="0.5" scale="0 1 1" fromScale="2" position="10 20 0"/></UIReaction>
              </Object>
              <Object name="second" rect="center 100 100">
                <UIReaction sequenceDelay="1"><Transition on="enter" time="0.5" fade="over-time"/><Transition on="exit" position="0 -50 0"/></UIReaction>
              </Object>
            </ScreenPanel>
            """);
        var (first, second) = (panel.Object.Find("first")!, panel.Object.Find("second")!);
        // The first part has no fade among its transitions and so gets no CanvasGroup. The second
        // one fades in and is transparent before the panel opens.
        Assert.Equal((null, 0f), (first.Get<CanvasGroup>()?.Alpha, second.Get<CanvasGroup>()!.Alpha));
        // The exit position is also where the part waits before its first entrance.
        Assert.Equal(-50, second.Transform.LocalPosition.Y);
        Frames(3);
        panel.Open();
        // The starting scale applies at once on opening, before any frame has run.
        Assert.Equal((1f, new Vector3(2, 2, 2)), (panel.Get<CanvasGroup>()!.Alpha, first.Transform.LocalScale));
        // After 0.5 the second part is still transparent, but its waiting already counts as
        // running. After 1.25 in all its fade is complete.
        Frames(4, 0.125);
        Assert.Equal(0, second.Get<CanvasGroup>()!.Alpha);
        Assert.True(second.Get<UIReaction>()!.isRunning);
        Frames(6, 0.125);
        Assert.Equal(1, second.Get<CanvasGroup>()!.Alpha);
        // The markup asks for a width scale of 0, but the part ends at 0.01.
        Assert.Equal(0.01f, first.Transform.LocalScale.X, 0.0001f);
        Assert.Equal(new(10, 20, 0), first.Transform.Position);

        panel.Close();
        Frames(3, 0.125);
        // With "instant-at-end" the panel stays opaque at 0.375 and is gone at 0.75, past the 0.5
        // of the exit.
        Assert.Equal(1, panel.Get<CanvasGroup>()!.Alpha);
        Frames(3, 0.125);
        Assert.Equal((0f, false), (panel.Get<CanvasGroup>()!.Alpha, first.IsActive));
    }

    [Fact]
    public void AnElementCanJumpToTheEnd()
    {
        var panel = Load<ScreenPanel>("""
            <ScreenPanel rect="fill">
              <UIReaction><Transition on="enter" fade="over-time" scale="1.5"/><Transition on="exit" fade="over-time" scale="1.5"/></UIReaction>
            </ScreenPanel>
            """);
        var reaction = panel.Get<UIReaction>()!;
        panel.Open();
        // The end values must be there without a single frame passing, and nothing may be left
        // running.
        reaction.ResetToState(UIReaction.UIEventType.Enter, false);
        Assert.Equal((1f, 1.5f, false), (panel.Get<CanvasGroup>()!.Alpha, panel.Transform.LocalScale.X, reaction.isRunning));
        reaction.ResetToState(UIReaction.UIEventType.Exit, false);
        // The exit ends at scale 1, although its transition names 1.5 just as the entrance does.
        Assert.Equal((0f, 1f), (panel.Get<CanvasGroup>()!.Alpha, panel.Transform.LocalScale.X));
    }

    [Fact]
    public void SoundsGoOnForAsLongAsThePanelIsOpen()
    {
        Sounds.Add(new Sound("hum", new short[48000], 48000, 1));
        var panel = Load<ScreenPanel>("""
            <ScreenPanel rect="fill">
              <UIReaction backgroundGroup="ui_environments"><Transition on="enter, exit" fade="over-time"/><Background clip="hum" fadeOut="0.5"/></UIReaction>
            </ScreenPanel>
            """);
        panel.Open();
        Frames(3, 0.25);
        var source = panel.Get<AudioSource>()!;
        Assert.Equal((true, 1f, "ui_environments"), (source.IsPlaying, source.Volume, source.Group?.Name));
        panel.Close();
        Assert.True(source.IsPlaying);
        // The sound outlasts the closing by its fade of 0.5; five frames of 0.25 make 1.25, well
        // past that.
        Frames(5, 0.25);
        Assert.False(source.IsPlaying);
    }
}
