using App;
using Core.Service;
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

    /// <summary>Whatever is pressed while the server refuses everything, or is gone: nothing breaks, and nothing stays locked.</summary>
    [Theory]
    [MemberData(nameof(Panels))]
    public void WhateverFailsThePlayerCanGoOn(string name)
    {
        LoadConfig();
        SignInAsVeteran();
        SignInToPlatform();
        ServiceManager.ProvideWithDefaultContainer(new StoreService());
        ServiceManager.ProvideWithDefaultContainer(new BundleInsightsProvider());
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
}
