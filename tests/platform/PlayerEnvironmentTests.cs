/*
 * Tests what the server's settings do in the client: the switches of the player environment, the
 * daily refresh timer, the restoring of a tutorial and the texts of store tiles. Most tests feed
 * JSON to the game and read the resulting objects. The timer test moves the game's clock instead,
 * and the tutorial test answers a real request by hand.
 */
using CorvaneEngine;
using Tests.Net;

namespace Tests.Platform;

/// <summary>How the server steers the client, and the time of its new day.</summary>
public class PlayerEnvironmentTests : GameTest
{
    [Fact]
    public void SwitchesKeepTheirValuesUntilTheServerChangesThem()
    {
        var environment = Account.Instance.environment;
        Apply("'player': {'id': 1, 'environment': {'fleet_activities_restriction_enabled': false, 'consent_age': 16, 'age_gate': true, 'ironsource_underage_android_app_id': 'young'}}");
        // The app id for the young was sent, but it reads as empty until the player is marked as
        // under 13 below.
        Assert.Equal((false, true, ""), (environment.fleetActivitiesRestrictionEnabled, Account.Instance.PreGamePopupsRequired, environment.IronSourceAppId));
        // An empty environment updates the same object and does not treat all values alike: the
        // consent age stays 16, while the fleet restriction, sent as false before, now reads true.
        Apply("'player': {'id': 1, 'u_13': true, 'environment': {}}");
        Assert.Same(environment, PlayerEnvironment.Get());
        Assert.Equal((true, 16, false, "young"), (environment.fleetActivitiesRestrictionEnabled, environment.consentAge, Account.Instance.AgePopupRequired, environment.IronSourceAppId));
    }

    [Theory]
    [InlineData(-1, false)]
    [InlineData(0, true)]
    [InlineData(2, false)]
    public void HelpInBattleDependsOnTheLevel(int level, bool isEligible) =>
        Assert.Equal(isEligible, new PlayerEnvironment { shipBattleAssistCharacterLevel = level }.EligibleForShipBattleAssist);

    [Fact]
    public void EveryNewDayIsTold()
    {
        var days = 0;
        Time.LeapToHour(10);
        GlobalGameTimerUtils.Instance.StartDailyRefreshTimer(() => days++);
        // A second call takes the place of the first, also while the server has not answered.
        GlobalGameTimerUtils.Instance.StartDailyRefreshTimer(() => days++);
        void Pass(int hours)
        {
            // The timer has to know its time before the clock leaps, so open requests are finished
            // first. The frames after the leap let it notice the new hour.
            RunUntil(() => Http.InFlight.Count == 0);
            Frames(70);
            Time.Leap(TimeSpan.FromHours(hours));
            Frames(70);
        }
        // From 10 o'clock this leads to 11 on the same day; 23 hours more lead to 10 on the next
        // day, the first one counted.
        Pass(1);
        Assert.Equal(0, days);
        Pass(23);
        Assert.Equal(1, days);
        Pass(24);
        Assert.Equal(2, days);
        RunUntil(() => Http.InFlight.Count == 0);
        Frames(2);
        GlobalGameTimerUtils.Instance.Cancel();
        Pass(24);
        Assert.Equal(2, days);
    }

    [Fact]
    public void ATutorialIsBroughtBack()
    {
        using var platform = new ManualServer();
        // The last id is larger than an int can hold and must reach the path unchanged.
        new RestoreTutorial(platform.Address, 7, "halden_reach", 7_000_000_001).Send();
        FramesUntil(() => platform.Arrived == 1);
        var request = platform.Next();
        using var body = new StreamReader(request.Request.InputStream);
        Assert.Equal(("/tutorial/7/halden_reach/7000000001/restore", "x=y"), (request.Request.Url!.AbsolutePath, body.ReadToEnd()));
        ManualServer.Answer(request, "");
    }

    [Fact]
    public void AStoreTileReadsItsTexts()
    {
        var layout = Read<StoreLayout>("""
            {'refresh_guards': [{'offer': {'cost': {'currency': 'premium_earnable', 'amount': 5}}}], 'grids': [
              {'primary_content': [{'locked': false, 'lock_prereq': {'fail_msg': 'no'}, 'subtitle_2': 'one\\ntwo', 'offer': {'game_item': {'name': 'Medal'}}}],
               'secondary_content': [{'locked': true, 'lock_prereq': {'fail_msg': 'no'}, 'count': 3}, {}]}]}
            """);
        var (grid, tile) = (layout.grids[0], layout.grids[0].primary_content!);
        // An unlocked tile hides its lock_prereq, though the JSON has one, and a missing count
        // reads as -1. The locked tile below shows both.
        Assert.Equal(("one\ntwo", "", -1, "Medal", null), (tile.subtitle_2, tile.info_text, tile.amount, tile.Reward?.name, tile.lock_prereq));
        Assert.Null(grid.secondary_content);
        Assert.Equal(("no", 3), (grid.secondary_content_raw[0].lock_prereq?.failMessage, grid.secondary_content_raw[0].amount));
        Assert.Equal((Currency.PremiumEarnable, 5), (layout.refreshGuard!.cost!.ToGameCost().currency, layout.refreshGuard.cost.amount));

        LoadPlatform();
        var commerce = ConfigFromServer.Instance.platform.commerce;
        commerce.ReplaceStorefront("main", "lesson");
        // Replacing a storefront that does not exist changes nothing, so "lesson" appears once.
        commerce.ReplaceStorefront("nowhere", "lesson");
        Assert.Equal(["lesson", "event", "event_ships"], commerce.storeFronts.Select(front => front.symbol));
    }
}
