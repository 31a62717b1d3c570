using App;
using Core.Service;
using Game.Offers;
using Game.Shop.FeaturedCrew;
using Game.Zarod;
using KelmSpace;

namespace Tests;

/// <summary>
/// What something costs stands on its button or in a question before it is spent. What costs more than a day brings in asks, and one press spends
/// once, however often the hand comes down. Nobody pays for what has come by itself while he was asked.
/// </summary>
public sealed class PriceTests : GameTest
{
    private const int MostPresses = 40, FirstTab = -1, MostTabs = 8, MostQuestions = 3, WhileAsked = 150;

    private static readonly string[] _purse = ["money", "premium_purchasable", "premium_earnable", "honor", "shuttle_rental_tokens"];

    // Medals, laurels and shuttles stand for other things, too.
    private static readonly string[] _money = ["credits", "coin", "crystal", "energy"];

    // In frames: a double click, and somebody who hammers for four seconds.
    private static readonly (int Presses, int Pause)[] _rhythms = [(2, 9), (10, 24)];

    // What has been spent to the last one isn't there any more to be asked for it.
    private static readonly Dictionary<string, string?> _pictures = [];

    // A conflict has been paid for before it is seen, and can't be played twice.
    public static TheoryData<string> Panels => [.. EveryPanelTests.Panels.Select(static row => row.Data).Where(static name => name != typeof(ConflictPanel).FullName)];

    [Theory]
    [MemberData(nameof(Panels))]
    public void NothingGoesThatWasNotToldAndOnePressSpendsOnce(string name)
    {
        SignIn();
        var type = NavigationIndex.GetPanelTypeNamed(name)!;
        var faults = new List<string>();
        foreach (var place in FindPlaces(type))
        {
            if (Reach(type, place) is not { } control) continue;
            var (before, spends) = (Purse(), Spends(control));
            var (told, questions) = AnswerAll(control);
            var loss = Loss(before);
            faults.AddRange(loss.Where(lost => !told.Names(lost.Key, lost.Value)).Select(lost => $"{place} takes {lost.Value} {lost.Key}, and says only: {told.Said.ReplaceLineEndings(" / ")}"));
            if (questions == 0) faults.AddRange(loss.Where(static lost => lost.Value > ADay(lost.Key)).Select(lost => $"{place} takes {lost.Value} {lost.Key} without a question"));
            if (!spends && loss.Count == 0) continue;
            foreach (var (presses, pause) in _rhythms)
            {
                if (Reach(type, place) is not { } again) continue;
                (before, told) = (Purse(), Told.By(again));
                Hammer(again.Rect.WorldRect.Center, presses, pause);
                faults.AddRange(Loss(before).Where(lost => questions > 0 || !told.Names(lost.Key, lost.Value)).Select(lost => $"{place}, pressed {presses} times, takes {lost.Value} {lost.Key}"));
            }
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    /// <summary>Whoever sees on a button what he would pay with sees beside it how much that is.</summary>
    [Fact]
    public void NoButtonShowsMoneyWithoutAnAmount()
    {
        SignIn();
        var (faults, buttons) = (new HashSet<string>(), 0);
        foreach (var type in Panels.Select(static row => NavigationIndex.GetPanelTypeNamed(row.Data)!))
        {
            var tabs = Math.Min(MostTabs, Tabs(Open(type)).Count);
            for (var tab = FirstTab; tab < tabs; tab++)
            {
                if (Turn(type, tab) is not { isEntered: true } panel) continue;
                var pictures = PicturesOfMoney(panel).ToList();
                buttons += pictures.Count;
                faults.UnionWith(pictures.Where(picture => !HasAmount(panel, picture)).Select(static picture => WithoutNumbers(picture.Object.Path)));
            }
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));
        Assert.True(buttons > 0, "Nothing costs anything");
    }

    /// <summary>Those that lie on a button, be they a part of it or not. A reward is no price.</summary>
    private static IEnumerable<Graphic> PicturesOfMoney(UIPanel panel)
    {
        var money = _money.Select(Sprites.Get).ToHashSet();
        var buttons = panel.Object.GetAllInChildren<Button>().Where(static button => button.Object.IsVisibleInHierarchy()).Select(static button => button.Rect.WorldRect).ToList();
        return panel.Object.GetAllInChildren<Graphic>().Where(picture => picture.Object.IsVisibleInHierarchy() && IsMoney(picture) && picture.Object.GetInParents<ItemDisplay>() is null && buttons.Exists(button => button.Contains(picture.Rect.WorldRect.Center)));

        bool IsMoney(Graphic picture) => picture is Image { Sprite: { } sprite } && money.Contains(sprite)
            || picture is WebSprite { ImageRef: { } image } && CurrencyInfo.All.Any(info => info.Currency != Currency.ShuttleRentalTokens && info.Icon == image.file);
    }

    private static bool HasAmount(UIPanel panel, Graphic picture)
    {
        var rect = picture.Rect.WorldRect;
        var around = new Rect(rect.Min - rect.Size, rect.Size * 3);
        return panel.Object.GetAllInChildren<Text>().Exists(text => text.Object.IsVisibleInHierarchy() && (text.Value.Any(char.IsDigit) || text.Value == LanguageManager.Get("ScanningFree")) && around.Overlaps(Printed(text)));

        // The element may be far wider than what is written there.
        static Rect Printed(Text text)
        {
            var line = text.GetLine(0).Rect;
            var (min, max) = (text.Rect.ToWorld(line.Min).XY, text.Rect.ToWorld(line.Max).XY);
            return new(min, max - min);
        }
    }

    /// <summary>Whoever thinks about a question for a day may have by then what he would pay for.</summary>
    [Theory]
    [InlineData(typeof(StarbaseMainPanel))]
    [InlineData(typeof(ContinuumContainersPanel))]
    [InlineData(typeof(FactionStorePanel))]
    public void WhatComesByItselfIsNotPaidFor(Type type)
    {
        SignIn(static player => player.Character["starbase"]![0]!["donations_today"] = player.Character["starbase"]![0]!["donation_limit"]!.DeepClone());
        var (questions, faults) = (0, new List<Place>());
        foreach (var place in FindPlaces(type))
        {
            if (Reach(type, place) is not { } control) continue;
            Click(control);
            if (UIMgr.Instance.TopPanel is not PurchasePopupPanel question) continue;
            questions++;
            LeapTo(Time.GetUtcNow().AddDays(1));
            Server.Beat();
            Frames(WhileAsked);
            Rest();
            if (!question.isEntered || Pressable.All().LastOrDefault(answer => question.Object.Holds(answer) && answer.Get<BackKey>() is null) is not { } yes) continue;
            var (before, owned) = (Purse(), Belongings());
            Click(yes);
            if (Loss(before).Count > 0 && Belongings() == owned) faults.Add(place);
        }
        Assert.True(faults.Count == 0, $"Paid for nothing: {string.Join('\n', faults)}");
        Assert.True(questions > 0, "Nothing asks");
    }

    private void SignIn(Action<LocalServer.PlayerState>? prepare = null)
    {
        LoadConfig();
        SignInAsVeteran(prepare);
        SignInToPlatform();
        LoadPanels();
        var stores = new StoreService();
        ServiceManager.ProvideWithDefaultContainer(stores);
        ServiceManager.ProvideWithDefaultContainer(new BundleInsightsProvider());
        RunUntil(() => stores.SpecialOffers is not null);
        Open<HUD>();
    }

    /// <summary>All that the server knows of the player, but for his money.</summary>
    private string Belongings()
    {
        var all = "";
        Server.Edit(player => all = string.Join('\n', player.Others.Prepend(player.Character).Append(player.Account).SelectMany(static record => record).Where(static entry => !_purse.Contains(entry.Key)).Select(static entry => $"{entry.Key} {entry.Value?.ToJsonString()}")));
        return all;
    }

    /// <summary>All that can be pressed in a panel, and on its other tabs what spends. Of rows and tiles that are alike one is enough.</summary>
    private List<Place> FindPlaces(Type type)
    {
        var panel = Open(type);
        var places = Controls().TakeLast(MostPresses).Select(static control => Place.Of(control, FirstTab)).ToList();
        for (var tab = 0; tab < Math.Min(MostTabs, Tabs(panel).Count); tab++)
            if (Turn(type, tab) is { isEntered: true } turned)
            {
                panel = turned;
                places.AddRange(Controls().Where(Spends).Select(control => Place.Of(control, tab)));
            }
        return [.. places.DistinctBy(static place => (place.Path, place.Caption))];

        IEnumerable<SceneObject> Controls() => Pressable.All().Where(panel.Object.Holds).DistinctBy(static control => (WithoutNumbers(control.Path), Place.Of(control, FirstTab).Caption));
    }

    private SceneObject? Reach(Type type, Place place) => Turn(type, place.Tab) is null ? null : Pressable.All().FirstOrDefault(control => Place.Of(control, place.Tab) == place);

    /// <summary>Opens the panel anew, on one of its tabs.</summary>
    private UIPanel? Turn(Type type, int tab)
    {
        foreach (var open in UIMgr.Instance.AllPanels.Where(static open => open is { isEntered: true } and not (HUD or HUDHideable)).ToList()) open.Close();
        Rest();
        var panel = Open(type);
        if (tab == FirstTab) return panel;
        if (Tabs(panel).ElementAtOrDefault(tab) is not { } found || !Pressable.All().Contains(found.Object)) return null;
        Click(found.Object);
        return panel;
    }

    private static List<Toggle> Tabs(UIPanel panel) => panel.Object.GetAllInChildren<Toggle>();

    private static bool Spends(SceneObject control) => control.Get<Button>()?.Spends == true;

    private static string WithoutNumbers(string text) => string.Concat(text.Where(static sign => !char.IsDigit(sign)));

    private static void Click(SceneObject control)
    {
        Player.Click(control);
        Rest();
    }

    /// <summary>Presses something and agrees to all that it asks. Gives back what the player had been told by then.</summary>
    private static (Told Told, int Questions) AnswerAll(SceneObject control)
    {
        var (before, origin, told, questions) = (Purse(), control.GetInParents<UIPanel>(), Told.By(control), 0);
        Click(control);
        while (questions < MostQuestions && UIMgr.Instance.TopPanel is { IsQuestion: true, isEntered: true } question && question != origin && Loss(before).Count == 0
            && Pressable.All().LastOrDefault(answer => question.Object.Holds(answer) && answer.Get<BackKey>() is null) is { } yes)
        {
            told = told with { Said = $"{told.Said}\n{Read(question.Object)}" };
            questions++;
            Click(yes);
        }
        return (told, origin is { IsQuestion: true } ? questions + 1 : questions);
    }

    private static void Hammer(Vector2 place, int presses, int pause)
    {
        const int Look = 70, Click = 3;
        Novelty.Time = 0.3;
        Frames(Look);
        for (var i = 0; i < presses; i++)
        {
            Player.Click(place);
            RunUntil(static () => Http.InFlight.Count == 0);
            Frames(pause - Click);
        }
        Novelty.Time = 0;
        Rest();
    }

    private static string Read(SceneObject element) => string.Join('\n', element.GetAllInChildren<Text>().Where(static text => text.Object.IsVisibleInHierarchy()).Select(static text => text.Value));

    private static long ADay(string what) => CurrencyInfo.All.FirstOrDefault(info => info.Symbol == what)?.ADay ?? long.MaxValue;

    private static Dictionary<string, long> Loss(Dictionary<string, long> before)
    {
        var now = Purse();
        return before.Where(owned => now.GetValueOrDefault(owned.Key) < owned.Value).ToDictionary(owned => owned.Key, owned => owned.Value - now.GetValueOrDefault(owned.Key));
    }

    private static Dictionary<string, long> Purse()
    {
        var captain = Character.Get;
        foreach (var item in captain.items) _pictures[item.name!] = item.icon?.file;
        return CurrencyInfo.All.Select(static info => (Name: info.Symbol, Count: (long)info.BalanceOf(Account.Instance)))
            .Concat(captain.items.Select(static item => (Name: item.name, Count: (long)item.Quantity)))
            .Concat(ZarodRoot.Get().Items.Where(static item => item.Archetype is Game.Archetype.NamedArchetype).Select(static item => (((Game.Archetype.NamedArchetype)item.Archetype!).Name, (long)item.Quantity)))
            .Concat(captain.crew.Select(static member => (member.name, 1L)))
            .GroupBy(static owned => owned.Item1).ToDictionary(static same => same.Key!, static same => same.Sum(static owned => owned.Item2));
    }

    /// <param name="Tab">On which it stands.</param>
    /// <param name="Caption">Of what spends: the same button may sell different things.</param>
    private sealed record Place(int Tab, string Path, string Caption)
    {
        public static Place Of(SceneObject control, int tab) => new(tab, control.Path, Spends(control) ? WithoutNumbers(Read(control)) : "");
    }

    /// <param name="Said">On the button, and in questions.</param>
    /// <param name="Seen">In the whole panel, with its pictures.</param>
    private sealed record Told(string Said, string Seen)
    {
        public static Told By(SceneObject control)
        {
            var panel = control.GetInParents<UIPanel>()?.Object ?? control;
            var pictures = panel.GetAllInChildren<WebSprite>().Where(static picture => picture.Object.IsVisibleInHierarchy()).Select(static picture => $"[{picture.ImageRef?.file}]");
            return new(Read(control), string.Join('\n', pictures.Prepend(Read(panel))));
        }

        /// <summary>Money by its amount, and things by their names or pictures.</summary>
        public bool Names(string what, long amount) => CurrencyInfo.All.Any(info => info.Symbol == what) ? Said.Contains(FormatUtil.FormatAmount(amount))
            : (amount == 1 || $"{Said}{Seen}".Contains(FormatUtil.FormatAmount(amount))) && (Said.Contains(what) || _pictures.TryGetValue(what, out var picture) && Seen.Contains($"[{picture}]"));
    }
}
