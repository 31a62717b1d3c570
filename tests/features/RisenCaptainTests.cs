using App;
using LocalServer;
using Tests.Server;

namespace Tests.Features;

/// <summary>What opens to a captain on the way up is of use to him: with what he has by then he can do what it is for, as he would, by pressing.</summary>
public sealed class RisenCaptainTests : GameTest
{
    private const int MarketCoins = 5121;

    /// <param name="presses">What is pressed one after the other, once the panel is open.</param>
    /// <param name="record">What the server keeps differently afterwards.</param>
    [Theory]
    [InlineData("DailyRewardsPanel", "Open", "daily_rewards_state")]
    [InlineData("FactionStorePanel", "Free", "items")]
    [InlineData("FleetHubPanel", "Claim", "fleet_activities")]
    [InlineData("GauntletOpponentsPanel", "Challenge|chooseButton|Begin", "gauntlets")]
    [InlineData("PVPMatchPanel", "Engage", "ship_battle")]
    [InlineData("MarketplacePanel", "Buy one|_okayBtn", "zarod_root")]
    [InlineData("CrewCraftingPanel", "ShelfKeystone|Send the call|Confirm|confirmBtn", "crew")]
    [InlineData("ZarvoWheelPanel", "Spin", "zarvo")]
    [InlineData("SeasonalEventShopPanel", "6|Buy", "seasonal_event_shop_root")]
    [InlineData("FleetBossBattleAttackPanel", "button|CrewRowCard|Engage|Fight", "ship_battle")]
    [InlineData("ContinuumContainersPanel", "Open|confirmBtn", "continuum_containers")]
    [InlineData("ExpeditionPanel", "Set out", "event_tickets")]
    [InlineData("SkirmishBattleStartPanel", "Fight", "ship_battle")]
    [InlineData("GalaxyMainPanel", "startButton|Whom will you ask?|SpecialistRowCard|Start", "events")]
    [InlineData("GatherQuestPanel", "Hand over", "events")]
    [InlineData("VoyageSelectPanel", "Captain's Chair|CrewRowCard|Radio Room|CrewRowCard|Helm|CrewRowCard|Airlock|CrewRowCard|Sick Bay|CrewRowCard|Listening Post|CrewRowCard|Next|Set out", "voyage")]
    public void WhatHasOpenedCanBeDone(string panel, string presses, string record)
    {
        LoadConfig();
        SignInAsRisen(RisenCaptains.InTheMidst, player =>
        {
            if (record == "voyage") player.Character["voyage"]!.AsArray().Clear();
            // The market begins with what he holds himself, and a legend's keystone is dear.
            if (record == "zarod_root") player[record]["items"].WithId(MarketCoins)!["quantity"] = 9000;
        });
        if (record == "fleet_activities")
        {
            // A fleet has reached something by the evening, whoever is in it.
            Time.Leap(TimeSpan.FromHours(12));
            Server.Beat();
        }
        Open(Autopilot.FindPanel(panel)!);
        var before = Kept(record);
        foreach (var press in presses.Split('|'))
        {
            // Not everybody is asked whether he is sure.
            if (Kept(record) == before) Answer(press);
        }
        RunUntil(() => Kept(record) != before, $"{record} is another; what can be pressed is {Pressable.List()}");
        Assert.Empty(ServerLog);
    }

    private string? Kept(string record)
    {
        string? found = null;
        Server.Edit(player => found = (player.Character[record] ?? player.Hidden[record] ?? player[record]).ToJsonString());
        return found;
    }
}
