/*
 * Checks how a component follows signals: Follow runs a method at once and again when a signal is
 * raised, for as long as the component is switched on. Row writes down each text it shows, and
 * News hands these over and empties the list, so each check sees only what came since the last
 * one. QuietRow shows nothing, which leaves the cost of following itself to be measured.
 */
namespace Tests;

public sealed class FollowTests : GameTest
{
    /// <summary>
    /// The test framework makes a new instance for each test, so no listeners carry over from one
    /// to the next.
    /// </summary>
    private readonly Signal _name = new();
    private readonly Signal<int> _health = new();

    [Fact]
    public void APartShowsWhatItsRecordHas()
    {
        LanguageManager.SetLanguage("en");
        var row = new SceneObject("row").Add<Row>();
        row.Set("first", _name, _health);
        _name.Raise();
        _health.Raise(3);
        // Once from Set and once from each of the two signals.
        Assert.Equal("first first first", row.News());

        // Another record takes the place of the first.
        var other = new Signal();
        row.Set("second", other, null);
        _name.Raise();
        // Following anew lets go of all earlier signals, even where null takes the place of one.
        // Otherwise a reused row would still react to its old record.
        Assert.False(_name.HasListeners || _health.HasListeners);
        other.Raise();
        LanguageManager.SetLanguage("de");
        // The raise of the old name adds nothing; the three are Set, the new signal and the change
        // of language.
        Assert.Equal("second second second", row.News());
    }

    [Fact]
    public void APartThatIsSwitchedOffRestsAndCatchesUp()
    {
        var row = new SceneObject("row").Add<Row>();
        row.Set("crew", _name);
        row.News();
        row.Object.SetActive(false);
        _name.Raise();
        _name.Raise();
        Assert.Equal("", row.News());
        row.Object.SetActive(true);
        // Two raises while it was off are made up for by a single showing. Without a raise, as
        // below, switching on shows nothing.
        Assert.Equal("crew", row.News());
        row.Object.SetActive(false);
        row.Object.SetActive(true);
        Assert.Equal("", row.News());

        row.Object.DestroyNow();
        Assert.False(_name.HasListeners);
        // A row that was never on hears nothing of its end.
        row = new SceneObject("row", active: false).Add<Row>();
        row.Set("crew", _name);
        row.Object.DestroyNow();
        // The raise comes before the check, so a listener left by a row that was never on may go
        // as late as this.
        _name.Raise();
        Assert.False(_name.HasListeners);
    }

    [Fact]
    public void ItIsShownOnceAfterTheWholeReply()
    {
        LoadPlayer();
        var captain = Character.Get;
        var row = new SceneObject("row").Add<Row>();
        // The text is put together when it is shown, so it reads level and xp as they are then,
        // here 5:77.
        row.Set(() => $"{captain.level}:{captain.xp}", captain.LevelChanged, captain.XpChanged);
        Server.Edit(player => (player.Character["xp"], player.Character["level"]) = (77, 5));
        LoadPlayer();
        Assert.EndsWith(" 5:77", row.News());
    }

    [Fact]
    public void WhatRaisesItsOwnSignalIsShownOnce()
    {
        var row = new SceneObject("row").Add<Row>();
        row.Set(() => { _name.Raise(); return "crew"; }, _name);
        _name.Raise();
        // One text is from Set and one from the raise; the raise inside the showing adds none, or
        // it would go round without end.
        Assert.Equal("crew crew", row.News());
    }

    [Fact]
    public void AVariableAroundTheLambdaIsRefused()
    {
        var (row, text) = (new SceneObject("row").Add<Row>(), "crew");
        // A lambda that captures a local is refused with an exception, whereas a method of the
        // component itself is accepted.
        Assert.Throws<ArgumentException>(() => row.Follow(() => Log.Info(text), _name));
    }

    [Fact]
    public void FillingARowAnewMakesHardlyAnyGarbage()
    {
        var row = new SceneObject("row").Add<QuietRow>();
        var other = new Signal();
        row.Set(_name, _health);
        // Both signals are followed once before the count begins, so that what is set up only the
        // first time stays out of it.
        row.Set(other, _health);
        var before = GC.GetAllocatedBytesForCurrentThread();
        // Alternating makes each turn really change the signal, starting with the first, since the
        // row follows the other one by now.
        for (var turn = 0; turn < 1000; turn++) row.Set(turn % 2 == 0 ? _name : other, _health);
        // The only garbage is the method that is handed over.
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 1000 * 64);
    }

    private sealed class Row : Component
    {
        private readonly List<string> _heard = [];
        private Func<string> _text = () => "";

        /// <summary>
        /// This lambda does capture its text, but it is only kept in the field; Follow is handed
        /// Show.
        /// </summary>
        public void Set(string text, params ReadOnlySpan<ISignal?> changes) => Set(() => text, changes);

        public void Set(Func<string> text, params ReadOnlySpan<ISignal?> changes)
        {
            _text = text;
            this.Follow(Show, changes);
        }

        /// <summary>The texts shown since the last look.</summary>
        public string News()
        {
            var news = string.Join(' ', _heard);
            _heard.Clear();
            return news;
        }

        private void Show() => _heard.Add(_text());
    }

    private sealed class QuietRow : Component
    {
        public void Set(Signal name, Signal<int> health) => this.Follow(Show, name, health);

        private void Show() { }
    }
}
