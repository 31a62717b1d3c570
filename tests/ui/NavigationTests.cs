/*
 * Checks that NavigationHelper turns the name of an area into an open panel, ignores names it
 * doesn't know, and explains why an area is still closed.
 */
namespace Tests.UI;

public sealed class NavigationTests : GameTest
{
    public NavigationTests()
    {
        LoadConfig();
        SignInAsVeteran();
        LoadPanels();
    }

    [Theory]
    [InlineData("crew_training", typeof(CrewDetailsPanel))]
    [InlineData("shuttle_adventure", typeof(ShuttleBayPanel))]
    [InlineData("cadet_challenge", typeof(CadetChallengePanel))]
    [InlineData("map", typeof(SectorMapUIPanel))]
    public void ATaskLeadsToItsScreen(string area, Type panel)
    {
        NavigationHelper.NavigateToArea(area);
        // The panel may take some frames to arrive, so the test waits until it has been entered.
        RunUntil(() => UIMgr.Instance.FindPanel(panel) is { isEntered: true });
    }

    [Theory]
    [InlineData("Crew")]
    [InlineData("ship_battles")]
    [InlineData(null)]
    public void WhatIsNoAreaLeadsNowhere(string? area)
    {
        NavigationHelper.NavigateToArea(area);
        Assert.False(NavigationHelper.LeadsSomewhere(area));
        Assert.DoesNotContain(UIMgr.Instance.AllPanels, panel => panel.isEntered);
    }

    [Fact]
    public void AClosedAreaTellsWhenItOpens()
    {
        // The level changes on the server first, and LoadPlayer then brings it to the client. At
        // level 4 the message has to name level 5.
        Server.Edit(player => player.Character["level"] = 4);
        LoadPlayer();
        NavigationHelper.NavigateToArea("cadet_challenge");
        Assert.Contains("5", Shown<ErrorPanel>().ErrorText);
        Assert.False(UIMgr.Instance.IsPanelOpen<CadetChallengePanel>());
    }
}
