using App;
using Core.Service;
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

    /// <summary>What is told there is told once, whoever leaves a battle has lost it, and a tutorial's box has no arrow.</summary>
    private static readonly HashSet<Type> _moments = [typeof(LevelUpPanel), typeof(CrewCraftingRewardMoment), typeof(SpecialRewardPopup), typeof(ShipBattlePanel), typeof(ShipBattleBossPanel), typeof(TutorialTooltipPanel), typeof(EventResolutionPanel)];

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
        if (PanelTour.Staying.Contains(type) || _moments.Contains(type)) return;
        var panel = Open(type);
        if (panel.IsQuestion) return;
        var said = Texts(panel);
        LookAway(panel);
        RunUntil(() => said.Except(Texts(panel)).Count() * 4 <= said.Count, "it shows the same");

        var (byArrow, byKey) = (Leave(static panel => panel.EscapeButton?.OnClick.Raise()), Leave(static _ => UIMgr.Instance.OnEscapeKeyPressed()));
        Assert.Equal(byArrow, byKey);
        Assert.DoesNotContain(LanguageManager.Get("QuitConfirmTitle"), byKey);

        // Balances and times go on.
        static HashSet<string> Texts(UIPanel panel) =>
            [.. panel.Object.GetAllInChildren<Text>().Where(text => text.Object.IsVisibleInHierarchy()).Select(text => string.Concat(text.Value.Where(sign => !char.IsDigit(sign))))];

        string Leave(Action<UIPanel> go)
        {
            foreach (var open in UIMgr.Instance.AllPanels.Where(open => open.isEntered).ToList()) open.Close();
            Rest();
            var left = Open(type);
            // What is new takes no press, and rewards are revealed one after the other before anybody leaves.
            Frames(30);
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

    /// <summary>Whatever is pressed while the server refuses everything, or is gone: nothing breaks, and nothing stays locked.</summary>
    [Theory]
    [MemberData(nameof(Panels))]
    public void WhateverFailsThePlayerCanGoOn(string name)
    {
        SignInWithStores();
        var type = NavigationIndex.GetPanelTypeNamed(name)!;
        var pressed = new HashSet<string>();
        foreach (var trouble in new[] { Fault.Error(400), Fault.Dropped })
        {
            var panel = Open(type);
            // What stands last in a screen is what it is for; the way back and the purse come first.
            if (Pressable.All().LastOrDefault(control => panel.Object.Holds(control) && !pressed.Contains(control.Path)) is not { } next) break;
            pressed.Add(next.Path);
            Server.Switches.Faults[Switches.Everything] = trouble;
            Player.Click(next);
            Rest();
            Assert.False(UIMgr.Instance.IsAnyUILocked, next.Path);
            if (Logged.Find(entry => entry.Exception is not null).Exception is { } fault) Assert.Fail($"{next.Path}: {fault}");
            Server.Switches.Faults.Clear();
            foreach (var open in UIMgr.Instance.AllPanels.Where(open => open.isEntered).ToList()) open.Close();
            Rest();
        }
    }

    private void SignInWithStores()
    {
        LoadConfig();
        SignInAsVeteran();
        SignInToPlatform();
        ServiceManager.ProvideWithDefaultContainer(new StoreService());
        ServiceManager.ProvideWithDefaultContainer(new BundleInsightsProvider());
    }
}
