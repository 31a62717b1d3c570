using App;
using Core.Service;
using Game.Activities;
using Game.CrewCrafting;
using Game.Offers;
using Game.Shop.FeaturedCrew;
using KelmSpace;
using LocalServer;
using Tests.Server;

namespace Tests;

public sealed class EveryPanelTests : GameTest
{
    // The sign that the server is awaited comes and goes by itself. Of scenes that are missing another test tells.
    public static TheoryData<string> Panels => [.. NavigationIndex.GetAllPanels()
        .Where(panel => panel.subclass != typeof(LoadingServerPanel) && Resources.Exists("scenes/" + panel.SceneName))
        .Select(panel => panel.subclass.FullName!)];

    private const int MostPresses = 24, MostPressesAfterwards = 6;

    /// <summary>Each panel has to find what it is about among the things of a captain who rose by playing, and the pointer what can be pressed.</summary>
    [Theory]
    [MemberData(nameof(Panels))]
    public void OpensWithASampleAndCloses(string name)
    {
        LoadConfig();
        SignInAsRisen(RisenCaptains.InTheMidst);
        // What the start has to say is not about the panel.
        Open<ConfirmationPopupPanel>().Close();
        Logged.Clear();
        var panel = Open(NavigationIndex.GetPanelTypeNamed(name)!);
        var faults = Reach.Faults();
        Assert.True(faults.Count == 0, string.Join('\n', faults));
        panel.Close();
        Frames(60);
        Assert.False(panel.isEntered);
        Assert.Empty(Logged.Where(entry => entry.Level >= LogLevel.Warning).Select(entry => entry.Message));
    }

    /// <summary>
    /// Whoever looks into another screen comes back to the same thing. From there the back key leads where the visible arrow does, and
    /// never out of the game.
    /// </summary>
    [Theory]
    [MemberData(nameof(Panels))]
    public void TheWaysLeadBack(string name)
    {
        SignInWithStores();
        var type = NavigationIndex.GetPanelTypeNamed(name)!;
        if (PanelTour.Staying.Contains(type)) return;
        var panel = Open(type);
        if (panel.IsQuestion || panel.IsOnce) return;
        var said = Texts(panel);
        LookAway(panel);
        RunUntil(() => said.Except(Texts(panel)).Count() * 4 <= said.Count, "it shows the same");

        // From within, too, such as an overview that the screen's main button leads to.
        foreach (var isWithin in new[] { false, true })
        {
            var (byArrow, byKey) = (Leave(static panel => WayOut(panel)?.OnClick.Raise(), isWithin), Leave(static _ => UIMgr.Instance.OnEscapeKeyPressed(), isWithin));
            Assert.Equal(byArrow, byKey);
            Assert.DoesNotContain(LanguageManager.Get("QuitConfirmTitle"), byKey);
        }

        string Leave(Action<UIPanel> go, bool isWithin)
        {
            foreach (var open in UIMgr.Instance.AllPanels.Where(open => open.isEntered).ToList()) open.Close();
            Rest();
            var left = Open(type);
            // What is new takes no press, and rewards are revealed one after the other before anybody leaves.
            Frames(30);
            if (isWithin && Pressable.All().LastOrDefault(control => left.Object.Holds(control) && control.Get<BackKey>() is null) is { } main)
            {
                Player.Click(main);
                Rest();
                Frames(30);
                if (UIMgr.Instance.TopPanel != left || !left.isEntered) return "";
            }
            for (var i = 0; i < 10 && (i == 0 || left.isEntered && UIMgr.Instance.TopPanel is SpecialRewardPopup); i++)
            {
                RunUntil(() =>
                {
                    UIMgr.Instance.FindPanel<SpecialRewardPopup>()?.RequestSkip();
                    return !UIMgr.Instance.IsPanelOpen<SpecialRewardPopup>();
                });
                go(left);
                Rest();
            }
            return string.Join(", ", UIMgr.Instance.AllPanels.Where(open => open.isEntered).Select(open => open.GetType().Name).Order()
                .Concat(SceneTree.FindAll<Text>().Where(text => text.Object.IsVisibleInHierarchy() && text.Object.GetInParents<ConfirmationPopupPanel>() is not null).Select(text => text.Value)));
        }
    }

    /// <summary>
    /// Where a press leads to another screen, such as the shop, a profile or a letter, the arrow leads back, and so does the back key; and
    /// everything is as it was. A screen that is done with says so itself, and the star map leads home. And after a look elsewhere each button
    /// still does what it did.
    /// </summary>
    [Theory]
    [MemberData(nameof(Panels))]
    public void WhoeverIsLedElsewhereComesBack(string name)
    {
        SignInWithStores();
        var type = NavigationIndex.GetPanelTypeNamed(name)!;
        if (PanelTour.Staying.Contains(type)) return;
        Open<HUD>();
        var panel = Open(type);
        if (panel.IsQuestion || panel.IsOnce) return;
        Frames(30);
        // Of rows and tiles that are alike one is enough.
        var controls = Controls().Select(static control => control.Path).DistinctBy(static path => string.Concat(path.Where(sign => !char.IsDigit(sign)))).Take(MostPresses).ToList();
        var (faults, alive) = (new List<string>(), new List<string>());
        foreach (var path in controls)
        {
            foreach (var byKey in new[] { false, true })
            {
                if (!panel.isEntered || Above().Count > 1) OpenAnew();
                if (Controls().FirstOrDefault(control => control.Path == path) is not { } next) break;
                var (said, chosen, seen) = (Texts(panel), Chosen(panel), Seen());
                Player.Click(next);
                Rest();
                if (!seen.SetEquals(Seen())) alive.Add(path);
                if (panel.isEntered || !UIMgr.Instance.Remembers(panel) || Above() is not [_, ..] reached) break;
                Frames(30);
                for (var i = 0; i < 4 && !panel.isEntered && Above() is [.., var top]; i++)
                {
                    if (!byKey && WayOut(top) is { } arrow && Pressable.All().Contains(arrow.Object)) Player.Click(arrow);
                    else UIMgr.Instance.OnEscapeKeyPressed();
                    Rest();
                    Frames(30);
                }
                // Lists are filled once the server has answered, and some texts are written letter by letter.
                for (var i = 0; i < 8 && panel.isEntered && IsOther(); i++) Frames(30);
                var way = $"{path} leads to {string.Join(", ", reached.Select(open => open.GetType().Name))}, and {(byKey ? "the key" : "the arrow")}";
                var gone = string.Join(" / ", said.Except(Texts(panel)).Take(4));
                if (!panel.isEntered) faults.Add($"{way} not back");
                else if (IsOther()) faults.Add($"{way} to something else, without {gone}");
                else if (chosen.Except(Chosen(panel)).Any()) faults.Add($"{way} to another choice than {string.Join(", ", chosen.Except(Chosen(panel)))}");

                bool IsOther() => said.Except(Texts(panel)).Count() * 4 > said.Count;
            }
        }
        LookElsewhere();
        var restless = Restless();
        // What a screen is for stands last.
        foreach (var path in alive.Distinct().TakeLast(MostPressesAfterwards))
        {
            if (!panel.isEntered || Above().Count > 1) LookElsewhere();
            if (!IsDead(path)) continue;
            // What is done once and for all does nothing any more, wherever one has been.
            OpenAnew();
            if (IsDead(path)) continue;
            LookElsewhere();
            if (IsDead(path)) faults.Add($"{path} does nothing after a look elsewhere");
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));

        void OpenAnew()
        {
            UIMgr.Instance.ReturnToHUD();
            Rest();
            panel = Open(type);
            Frames(30);
        }

        // As a balance does that leads to where it is earned.
        void LookElsewhere()
        {
            OpenAnew();
            if (type == typeof(ActivitiesPanel)) UIMgr.Instance.Visit<VipPanel>();
            else UIMgr.Instance.Visit<ActivitiesPanel>();
            Rest();
            Above()[^1].Return();
            Rest();
            Frames(30);
        }

        bool IsDead(string path)
        {
            if (Controls().FirstOrDefault(control => control.Path == path) is not { } next) return false;
            var seen = Seen();
            Player.Click(next);
            Rest();
            return Changes(seen).All(restless.Contains);
        }

        IEnumerable<SceneObject> Controls() => Pressable.All().Where(control => panel.Object.Holds(control) && control.Get<BackKey>() is null);

        static List<UIPanel> Above() => [.. UIMgr.Instance.AllPanels.Where(static open => open is { isEntered: true, IsPlace: true }).OrderBy(static open => open.Layer)];

        static List<string> Chosen(UIPanel panel) => [.. panel.Object.GetAllInChildren<Toggle>().Where(static toggle => toggle.IsOn && toggle.Object.IsVisibleInHierarchy()).Select(static toggle => toggle.Object.Path)];
    }

    /// <summary>Whoever has turned to another page of a screen finds it again after a look elsewhere.</summary>
    [Theory]
    [MemberData(nameof(Panels))]
    public void TheChosenPageStaysWhileThePlayerLooksElsewhere(string name)
    {
        SignInWithStores();
        var type = NavigationIndex.GetPanelTypeNamed(name)!;
        if (PanelTour.Staying.Contains(type) || type == typeof(ActivitiesPanel)) return;
        Open<HUD>();
        var panel = Open(type);
        if (panel.IsQuestion || panel.IsOnce || !panel.IsPlace) return;
        var faults = new List<string>();
        foreach (var path in Pages().Select(static page => page.Object.Path).ToList())
        {
            if (Pages().Find(page => page.Object.Path == path) is not { } page) continue;
            Player.Click(page);
            Rest();
            if (!page.IsOn || UIMgr.Instance.TopPanel != panel) continue;
            UIMgr.Instance.Visit<ActivitiesPanel>();
            Rest();
            UIMgr.Instance.FindPanel<ActivitiesPanel>()!.Return();
            Rest();
            if (panel.isEntered && !page.IsOn) faults.Add($"{path} ({page.Text})");
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));

        List<Toggle> Pages() => [.. Pressable.All().Where(panel.Object.Holds).Select(static control => control.Get<Toggle>()).OfType<Toggle>().Where(static toggle => toggle is { Group: not null, IsOn: false })];
    }

    /// <summary>While the player thinks about an answer, events end and ships come home. All that waits.</summary>
    [Theory]
    [MemberData(nameof(Panels))]
    public void NothingComesBetweenAQuestionAndItsAnswer(string name)
    {
        SignInWithStores();
        var type = NavigationIndex.GetPanelTypeNamed(name)!;
        if (PanelTour.Staying.Contains(type) || Open(type) is { IsQuestion: true } or { IsOnce: true }) return;
        var answer = ConfirmationPopupPanel.Build().Title("Really?").TDeed("Leave").ShowAsync();
        Shown<ConfirmationPopupPanel>();
        foreach (var pause in new[] { TimeSpan.FromHours(1), TimeSpan.FromDays(2) })
        {
            Time.Leap(pause);
            Frames(90);
            Rest();
            Assert.Equal((true, false), (Sees("Really?"), answer.IsCompleted));
            Assert.DoesNotContain(Reach.Faults(), fault => fault.Contains("has opened"));
        }
    }

    /// <summary>
    /// Whatever is pressed while the server refuses everything, or is gone, or its answers get lost: nothing breaks, and nothing stays locked.
    /// And what may have been done is not told as refused.
    /// </summary>
    [Theory]
    [MemberData(nameof(Panels))]
    public void WhateverFailsThePlayerCanGoOn(string name)
    {
        SignInWithStores();
        var type = NavigationIndex.GetPanelTypeNamed(name)!;
        // What stands last in a screen is what it is for; the way back and the purse come first.
        var (refusal, pressed) = PressLast(Switches.Everything, Fault.Error(400));
        PressLast(Switches.Everything, Fault.Dropped, but: pressed);
        var refused = ServerLog.Count;
        var (loss, _) = PressLast(Switches.Deeds, Fault.Unheard, pressed);
        loss.IntersectWith(refusal);
        // What is said without any trouble is no refusal either.
        if (loss.Count > 0 && ServerLog.Count == refused) Assert.Empty(loss.Except(PressLast("", Fault.Dropped, pressed).Said));

        (HashSet<string> Said, string? Pressed) PressLast(string what, Fault trouble, string? same = null, string? but = null)
        {
            var panel = Open(type);
            if (Pressable.All().LastOrDefault(control => panel.Object.Holds(control) && control.Path != but && (same is null || control.Path == same)) is not { } next) return ([], null);
            var (path, before) = (next.Path, Said());
            Server.Switches.Faults[what] = trouble;
            Player.Click(next);
            Rest();
            Assert.False(UIMgr.Instance.IsAnyUILocked, path);
            if (Logged.Find(entry => entry.Exception is not null).Exception is { } fault) Assert.Fail($"{path}: {fault}");
            var said = Said().Except(before).ToHashSet();
            Server.Switches.Faults.Clear();
            foreach (var open in UIMgr.Instance.AllPanels.Where(open => open.isEntered).ToList()) open.Close();
            Rest();
            return (said, path);
        }

        // Sentences, and no captions.
        static IEnumerable<string> Said() => SceneTree.FindAll<Text>().Where(static text => text.Value.EndsWith('.') && text.Object.IsVisibleInHierarchy()).Select(static text => text.Value).ToList();
    }

    /// <summary>What is open and chosen, and what is said where.</summary>
    private static HashSet<object> Seen() => [.. UIMgr.Instance.AllPanels.Where(static open => open.isEntered),
        .. SceneTree.FindAll<Toggle>().Where(static toggle => toggle.IsOn && toggle.Object.IsVisibleInHierarchy()),
        .. SceneTree.FindAll<Text>().Where(static text => text.Object.IsVisibleInHierarchy()).Select(static text => (text.Object.Path, text.Value))];

    /// <summary>What has been opened, closed or chosen since, and the places where something else is said.</summary>
    private static IEnumerable<object> Changes(HashSet<object> seen)
    {
        var changed = Seen();
        changed.SymmetricExceptWith(seen);
        return changed.Select(static one => one is (string path, _) ? path : one);
    }

    /// <summary>What changes without a press: countdowns go on, and some rows tell of one thing after the other.</summary>
    private static HashSet<object> Restless()
    {
        const int LongestTurn = 10;
        HashSet<object> changes = [];
        for (var i = 0; i < LongestTurn; i++)
        {
            var seen = Seen();
            Frames(1, seconds: 1);
            changes.UnionWith(Changes(seen));
        }
        return changes;
    }

    // Balances and times go on.
    private static HashSet<string> Texts(UIPanel panel) =>
        [.. panel.Object.GetAllInChildren<Text>().Where(text => text.Object.IsVisibleInHierarchy()).Select(text => string.Concat(text.Value.Where(sign => !char.IsDigit(sign))))];

    /// <summary>What the player takes for it, whatever the panel says: the arrow or the cross on top, in a picker first.</summary>
    private static Button? WayOut(UIPanel panel) => Pressable.All().Where(panel.Object.Holds).Select(static control => control.Get<Button>())
        .Where(static button => button?.Sprite?.Name == "close" || button?.Sprite?.Name == "arrow_left" && !TurnsPages(button))
        .OrderBy(button => button!.Object.GetInParents<UIReactionRoot>() != panel).LastOrDefault() ?? panel.EscapeButton;

    private static bool TurnsPages(Button button) => button.Object.Parent!.GetAllInChildren<Button>().Exists(static other => other.Sprite?.Name == "arrow_right");

    private void SignInWithStores()
    {
        LoadConfig();
        SignInAsVeteran();
        SignInToPlatform();
        ServiceManager.ProvideWithDefaultContainer(new StoreService());
        ServiceManager.ProvideWithDefaultContainer(new BundleInsightsProvider());
    }
}
