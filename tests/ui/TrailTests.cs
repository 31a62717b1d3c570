/*
 * Opens, closes and leaves panels in various orders and checks which ones the manager brings back.
 * Each `Place` has a subject that is lost on exit, so a panel can only return as it was if its
 * `Resumer` was asked before that. `Shown` turns the entered places into one string that the tests
 * compare, and an empty one means that no place is entered.
 */
namespace Tests;

/// <summary>The way that the player has come, with panels that tell how they were shown again.</summary>
public sealed class TrailTests : PanelTest
{
    private readonly HomePanel _home;
    private readonly Place _first, _second, _third, _dialog;

    public TrailTests()
    {
        (_home, _first, _second, _third, _dialog) = (Make<HomePanel>(), Make<First>(), Make<Second>(), Make<Third>(), Make<Dialog>());
        _home.Open();
    }

    /// <summary>
    /// The order is that of `AllPanels`, not of opening. `Trim` drops the blank after a panel
    /// without a subject.
    /// </summary>
    private static string Shown => string.Join(' ', Manager.AllPanels.Where(panel => panel is { isEntered: true, IsPlace: true }).Select(panel => $"{panel.GetType().Name} {panel.Subject}".Trim()));

    [Fact]
    public void EachScreenLeadsToTheOneBeforeItAsItWas()
    {
        _first.OpenWith("a");
        _second.OpenWith("b");
        // A request may lie between leaving and opening.
        _second.Close();
        // The second screen is already closed here, yet it is still the step that `_third` returns
        // to, subject included.
        _third.Open();
        _third.Return();
        Assert.Equal("Second b", Shown);
        _second.Return();
        Assert.Equal("First a", Shown);
        _first.Return();
        Assert.Equal("", Shown);
    }

    [Fact]
    public void WhoeverComesToAScreenAgainHasGoneBackThere()
    {
        _first.OpenWith("a");
        // Six more openings add no steps, since each leads to a screen already on the way. One
        // `Return` therefore ends it.
        for (var i = 0; i < 3; i++)
        {
            _second.OpenWith("b");
            _first.OpenWith("a");
        }
        _first.Return();
        Assert.Equal("", Shown);
        // About something else it is another screen.
        _first.OpenWith("a");
        _second.OpenWith("b");
        _first.OpenWith("c");
        _first.Return();
        _second.Return();
        Assert.Equal("First a", Shown);
    }

    /// <summary>Such as from a chat to somebody's face, and from there to another chat.</summary>
    [Fact]
    public void AScreenThatOpensAboutSomethingElseLeadsBackToWhatItWasAbout()
    {
        _first.OpenWith("a");
        _dialog.OpenWith("d");
        // The panel is visited while it is open about "a". That subject and the dialog above it
        // must both be remembered before "b" replaces them.
        _first.VisitWith("b");
        Assert.Equal("First b", Shown);
        _first.Return();
        Assert.Equal("First a Dialog d", Shown);
        // About the same again, he has gone back.
        _first.VisitWith("a");
        _first.Return();
        Assert.Equal("", Shown);
    }

    [Fact]
    public void ADialogComesBackWithItsScreen()
    {
        _first.OpenWith("a");
        _dialog.OpenWith("d");
        _second.Visit();
        Assert.Equal("Second", Shown);
        _second.Return();
        Assert.Equal("First a Dialog d", Shown);
        // One that has been closed before the player goes on stays away.
        _dialog.Close();
        // The dialog is closed before this call, so what is remembered on the next visit is the
        // first screen alone.
        Manager.TakeUp(_first);
        _second.Visit();
        _second.Return();
        Assert.Equal("First a", Shown);
    }

    [Fact]
    public void AtHomeAWayBegins()
    {
        _first.Open();
        _first.Close();
        // Closing and then opening another screen would normally lead back to the closed one.
        // Taking up home in between starts a new way.
        Manager.TakeUp(_home);
        // An answer that comes late doesn't bring back what the player has left for home.
        _second.Open();
        _second.Return();
        Assert.Equal("", Shown);

        _first.Open();
        _second.Open();
        Manager.ReturnToHUD();
        _third.Open();
        _third.Return();
        Assert.Equal("", Shown);
    }

    [Fact]
    public void WhatIsDoneWithOrGoneIsPassedOver()
    {
        _first.OpenWith("a");
        _second.OpenWith("gone");
        _second.Close();
        _third.Open();
        _third.CloseForGood();
        _dialog.OpenWith("battle");
        // Going back passes `_third`, which was closed for good, and then `_second`, whose resumer
        // for "gone" goes back once more, and so ends at "First a".
        _dialog.Return();
        Assert.Equal("First a", Shown);
    }

    [Fact]
    public void AnActionOfTheCallersFollowsThePanel()
    {
        var times = 0;
        _first.OpenWith("a");
        // The action takes the place of the step back: the first `Return` runs it and shows
        // nothing, and only `GoBack` reaches the first screen.
        _second.OpenBefore(() => times++);
        _second.Return();
        Assert.Equal((1, ""), (times, Shown));
        Manager.GoBack();
        Assert.Equal((1, "First a"), (times, Shown));
    }

    public abstract class Place(UIMgr.LayerNames layer) : Recorder(layer)
    {
        private string? _subject;

        public override object? Subject => _subject;

        public void OpenWith(string subject)
        {
            // Closing must come before the assignment, because `OnExit` clears the subject.
            if (isEntered) Close();
            _subject = subject;
            Open();
        }

        /// <summary>
        /// The assignment is handed over rather than made here, since made earlier it would
        /// overwrite the subject that `Resumer` has to keep.
        /// </summary>
        public void VisitWith(string subject) => Visit(() => _subject = subject);

        public override Action Resumer()
        {
            // The local copy outlives `OnExit`; a closure over the field would find null by the
            // time it runs.
            var shown = _subject;
            return shown is null ? Open : shown == "gone" ? Manager.GoBack : () => OpenWith(shown);
        }

        protected override void OnExit() => _subject = null;
    }

    public sealed class First() : Place(UIMgr.LayerNames.Fullscreen);
    public sealed class Second() : Place(UIMgr.LayerNames.Fullscreen);
    public sealed class Third() : Place(UIMgr.LayerNames.Panel);
    public sealed class Dialog() : Place(UIMgr.LayerNames.Popup);
}
