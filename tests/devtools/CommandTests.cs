/*
 * Checks the remaining console commands by their answer and by what they change in the account,
 * the captain, the clock or the client's settings. A test usually keeps the old numbers, sends a
 * line with Say and compares the same objects afterwards, so commands have to update those objects
 * in place. Commands answered with a panel or a level-up need LoadPanels before them. The last
 * test skips the console and examines the admin requests themselves as they are written to a log.
 */
using System.Globalization;
using Core.Service;
using PlatformService = Core.Platform.SDK.PlatformService;

namespace Tests.DevTools;

/// <summary>What the commands change, and what they answer.</summary>
public sealed class CommandTests : ConsoleTest
{
    private static readonly string Done = "\nRequest succeeded";

    [Fact]
    public void CurrenciesAreGivenAndTaken()
    {
        // The account is kept as an object and the honour as a number, so the number still holds
        // the old amount after the gift.
        var (account, honor) = (Account.Instance, Account.Instance.honor);
        Assert.Equal("Giving 100 Honour" + Done, Say("GIVEC honor 100"));
        Assert.Equal("Giving 7 " + Currency("premium_earnable") + Done, Say("pe 7"));
        Assert.Equal(honor + 100, account.honor);
        // The word is not checked here but sent along. The refusal with status 400 comes as the
        // reply to the request.
        Assert.StartsWith("Giving ten Honour\nRequest failed:\n{\"status\":400", Say("hr ten"));
        // Either wording of the refusal is accepted, because the first is turned into the second
        // before the comparison.
        Assert.Contains("There is no such", Say("GIVEC beans 3").Replace("Unknown parameter", "There is no such"));

        Say("ROBME");
        Assert.Equal((0, 0, 0, 0), (account.money, account.honor, account.premiumEarnable, account.premiumPurchasable));
        // The second robbery finds nothing left in the four currencies, and its answer ends after
        // the first line.
        Assert.Equal("Attempting robbery", Say("ROBME"));
    }

    [Fact]
    public void TheStoresAreSeenAtAnotherTime()
    {
        // The platform service is resolved below, so the sign-in has to come first.
        SignInToPlatform();
        var platform = ServiceManager.Resolve<PlatformService>();
        // The time is taken as UTC, so a Z is added to what was typed.
        Assert.Equal("Setting Override: 2018-02-24T13:58:00Z", Say("COMMERCE-TIME 2018-02-24T13:58:00"));
        // An unreadable time is refused and the earlier override stays, as the next line shows in
        // both places where it is kept.
        Assert.Equal("Invalid Time", Say("COMMERCE_TIME soon"));
        Assert.Equal(("2018-02-24T13:58:00Z", "2018-02-24T13:58:00Z"), (platform.TimeOverride, BuilderExtensions.PlatformTimeOverride));
        Assert.Equal("Clearing Override Time", Say("COMMERCE-TIME"));
        // The expression is null only if both overrides are gone.
        Assert.Null(platform.TimeOverride ?? BuilderExtensions.PlatformTimeOverride);
    }

    [Fact]
    public void FilmsAreOfferedForTests()
    {
        VideoAds.qvm_rewarded_scan.DisableForPeriod();
        Assert.Contains("qvm_rewarded_scan is disabled", Say("ADS info"));
        Assert.Equal("Video Ad Reset sent" + Done, Say("ADS reset"));
        Assert.Contains("qvm_rewarded_scan does not have an ad prepared", Say("ADSINFO"));
        // After this command a film is ready without a real advertiser behind it, where the line
        // before still found none prepared.
        Say("ADSTEST");
        Assert.Contains("qvm_rewarded_scan has an ad prepared", Say("ADSINFO"));
        // The provider is static and would outlive this test, so the one without films is put in.
        VideoAds.AdProvider = new Corvane.Ads.NullAdProvider();
    }

    [Fact]
    public void ItemsAndCrewAreGiven()
    {
        var captain = Character.Get;
        var item = captain.items[0];
        // Copies of the numbers are needed, since the gifts change the item and the crew list
        // themselves.
        var (quantity, count) = (item.Quantity, captain.crew.Count);
        Assert.Equal($"Giving 5 {item.symbol}..." + Done, Say($"GIVE {item.symbol} 5"));
        Assert.Equal(quantity + 5, item.Quantity);
        // A word in place of the number is refused with the same message as an amount that is too
        // small.
        Assert.Contains("There must be at least one", Say($"GIVE {item.symbol} many"));
        var letters = Account.Instance.mailboxCounts.received;
        Say($"GIVE {item.symbol} 5 mail");
        // Sent by mail, the gift only adds a letter, and the quantity stays at + 5. With "claimed"
        // it reaches the items at once: the quantity goes to + 10 and the count of letters does
        // not move.
        Assert.Equal((quantity + 5, letters + 1), (item.Quantity, Account.Instance.mailboxCounts.received));
        Say($"GIVE {item.symbol} 5 mail claimed");
        Assert.Equal((quantity + 10, letters + 1), (item.Quantity, Account.Instance.mailboxCounts.received));

        Say("GC ilka_voss 100 5 2");
        // The newest crew member is the one with the highest id.
        var member = captain.crew.MaxBy(m => m.id)!;
        Assert.Equal(("ilka_voss", 100, 5, true, 250), (member.symbol, member.level, member.rarity, member.AreEquipmentSlotsFull, member.zentrits));
        Say("GAC 3");
        // One member came from GC and three from GAC, which makes four.
        Assert.Equal(count + 4, captain.crew.Count);
        Assert.Contains("No crew member has this trait", Say("GT unheard_of"));
    }

    [Fact]
    public void ExperienceRaisesLevels()
    {
        LoadPanels();
        var captain = Character.Get;
        var level = captain.level;
        // Exactly the missing experience is given, so the captain must rise by one level and no
        // more.
        Say($"CXP {captain.xp_for_next_level - captain.xp}");
        Assert.Equal(level + 1, captain.level);
        // The panel of rewards opens some frames after the level-up, hence the wait.
        RunUntil(() => UIMgr.Instance.IsPanelOpen<RewardsPanel>());

        // Someone below level 50 is chosen so that there is room left to rise.
        var member = captain.crew.First(m => m.level < 50);
        level = member.level;
        Say($"XP {member.symbol} 20000");
        Assert.True(member.level > level);
        Assert.EndsWith("No valid crew found, no xp granted.", Say("XP 0 20"));
        // The amount is read as a number, and a word makes the command break off instead of giving
        // nothing.
        Assert.StartsWith("XP broke off", Say($"XP {member.id} many"));
    }

    [Fact]
    public void CrewMembersAreFused()
    {
        var captain = Character.Get;
        Say("GC ilka_voss 1 1");
        Say("GC ilka_voss 1 1");
        // The two copies just given have the highest ids, even if the captain already had someone
        // of that name.
        var pair = captain.crew.OrderByDescending(member => member.id).Take(2).ToArray();
        Assert.Equal("fusing crew..." + Done, Say($"FUSE {pair[0].id} {pair[1].id}"));
        // It does not matter which of the two survives, as long as it is exactly one. Two of
        // rarity 1 make one of rarity 2.
        var left = Assert.Single(captain.crew, pair.Contains);
        Assert.Equal(2, left.rarity);
        // Only the beginning is fixed, so the promotion itself may succeed or be refused. The
        // command must merely get as far as its request.
        Assert.StartsWith("Promoting crew...\nRequest", Say($"PROMOTECREW {left.id}"));
        // Fusing goes by id, so a symbol makes it break off.
        Assert.StartsWith("FUSE broke off", Say("FUSE ilka_voss 3"));
    }

    [Fact]
    public void AMissionIsMastered()
    {
        // The mission is picked by its shape: it must have a quest with three mastery levels, or
        // there would be nothing to count below.
        var mission = Character.Get.accepted_missions.First(m => m.quests?.Any(q => q.masteryLevels?.Count == 3) == true);
        var quest = mission.quests!.First(q => q.masteryLevels?.Count == 3);
        Say($"MASTER {mission.symbol}");
        // Mastering brings three stars in the first two levels and one in the third. The levels
        // must be unlocked as well, not only starred.
        Assert.Equal([3, 3, 1], Enumerable.Range(0, 3).Select(i => quest.Stars((Quest.MasteryLevel)i, 3)));
        Assert.All(quest.masteryLevels!, level => Assert.False(level.locked));
        Assert.Contains("You don't have this mission", Say("MASTER nothing"));
    }

    [Fact]
    public void TheFreePullComesBack()
    {
        // Setting a time makes the free pull unavailable, and the reset brings it back. Big
        // letters are accepted, but a further word makes the subcommand unknown.
        Assert.Equal("request sent\nReset time was set succefully", Say("dfp time 60"));
        Assert.False(Character.Get.dailyFreePull.Available);
        Assert.Equal("request sent\nDaily Free Pull was reset succefully", Say("dfp RESET"));
        Assert.True(Character.Get.dailyFreePull.Available);
        Assert.Equal("unknown subcommand", Say("dfp reset now"));
    }

    /// <summary>
    /// These answers are compared in full. A comma in a number is read as a decimal point, so 0,5
    /// becomes 0.5. "Variable" is unknown with a capital letter, though "variable" works in a later
    /// test. "LAST-ERROR" relies on no exception having been logged before it.
    /// </summary>
    [Theory]
    [InlineData("ITEM_GOD FORCE", "Entered Item God Mode Level force")]
    [InlineData("IGOD FORCE GIVE", "Entered Item God Mode Level default")]
    [InlineData("IGODQ x", "Argument x couldn't be parsed as an int")]
    [InlineData("TIMESCALE Variable", "unknown timescale")]
    [InlineData("TS 0,5", "setting timescale to 0.5")]
    [InlineData("SLOW-SERVER abc", "Argument abc couldn't be parsed as a float")]
    [InlineData("LAST-ERROR", "no exceptions (yet)")]
    [InlineData("LANG SET fr", "unrecognized language command\n\nHelp information about LANG\n\tDescription: Change player's preferred in-game language\n\tUsage: LANG [SET <iso6391-language-code>")]
    [InlineData("CONFIG get volume", "volume = 1")]
    [InlineData("CONFIG set volume 0.5", "volume = 0.5")]
    [InlineData("PPREF GET nothing", "PlayerPrefs(Get) nothing : <UNSET>")]
    [InlineData("PPREF set_int n 5", "PlayerPrefs(Set) n : 5")]
    [InlineData("LOGPLAY on a b", "LogPlay recording turned on for file LogPlay.txt")]
    [InlineData("stagemirror", "This build knows no stage mirror")]
    [InlineData("WEBGL-MEM-STATS on 3", "Cannot use outside of a WebGL build!")]
    [InlineData("TUTORIALSKIP anything", "Skipping NPE tutorial...\n")]
    [InlineData("SHIP-VISUALS set a b c", "Will override a with model=b and icon=ship_previews/c")]
    public void Answers(string line, string answer) => Assert.Equal(answer, Say(line));

    [Fact]
    public void TheClientsStateIsShownAndChanged()
    {
        Assert.StartsWith("Invalid config variable: nope System.Collections.Generic.KeyNotFoundException", Say("CONFIG get nope"));
        Assert.Contains("\nvideoAdCampaignLimit = ", Say("PLAYER_ENVIRONMENT"));
        // The number of entries stands on the last line of the dump.
        Assert.Equal($"{Account.Instance.locationInfo.locationInfoList.Count} Entries", Say("LOCATION dump").Split('\n')[^1]);
        Say("TOKEN_CLEAR");
        Assert.Contains("Auth v1:\n    token: NO", Say("TOKEN"));

        Say("TIMESCALE variable");
        // The variable scale changes from frame to frame, so some must pass before it differs from
        // 1.
        Frames(3);
        Assert.NotEqual(1, Clock.Scale);
        Say("TIMESCALE 1");
        // Two more frames prove that the variation has ended. If it went on, it would overwrite
        // the 1.
        Frames(2);
        Assert.Equal(1, Clock.Scale);
    }

    [Fact]
    public void APurchaseIsAskedForAndCostsNothing()
    {
        LoadPanels();
        // Without an amount the command only shows its help.
        Assert.StartsWith("Help information about PURCH", Say("PURCH pe"));
        var merits = Account.Instance.premiumEarnable;
        // Nobody has any beans.
        foreach (var (line, said) in new[] { ("PURCH beans 10", "You need 10 more"), ("PURCH pe 10", "Purchase fairy dust now") })
        {
            // The same panel serves both cases: it names the missing amount for what cannot be
            // paid, and offers the purchase for what can.
            Assert.Equal("Displaying PurchasePopupPanel...", Say(line));
            var panel = Shown<PurchasePopupPanel>();
            Assert.Contains(panel.Object.GetAllInChildren<Text>(), text => text.Value.Contains(said));
        }
        // Confirms the panel opened last, the one for 10 pe. The purchase is reported as made, yet
        // the balance stays the same.
        Answer("OK");
        Assert.Contains(ConsoleLog.Lines, line => line.Text == "It's been Boughten!");
        Assert.Equal(merits, Account.Instance.premiumEarnable);
    }

    /// <summary>With that, one sees how a screen waits.</summary>
    [Fact]
    public void TheServerCanSeemSlow()
    {
        Say("SLOW-SERVER 2");
        // The unscaled clock is read before the request goes out, because the delay does not
        // follow the game's speed. Up to half a second beyond the 2 is allowed for the reply
        // itself.
        var (start, reply) = (Clock.UnscaledTime, NetMsg.Get("entitlement/refresh").SendAsync(lockUI: true));
        Run(reply);
        Assert.InRange(Clock.UnscaledTime - start, 2, 2.5);
        // Without a number the command takes the delay away again.
        Assert.Equal("Game Server Delay cleared", Say("SLOW-SERVER"));
    }

    [Fact]
    public void NumbersAndFlagsTravelInTheFormTheServerReads()
    {
        // From here on requests are recorded in this file, which is read back below.
        Say("LOGPLAY on requests.txt");
        var culture = CultureInfo.CurrentCulture;
        // German writes 1.5 with a comma. The request must still say 1.5, whatever the culture of
        // the machine is.
        CultureInfo.CurrentCulture = CultureInfo.GetCultureInfo("de-DE");
        // A message may be null if there is nothing to ask for. The reward with neither damage nor
        // percentage is such a case, so nine entries lead to only eight lines.
        NetMsg.Builder?[] requests =
        [
            AdminMessages.GiveItem("crate", 5, useMail: true, autoClaim: false),
            AdminMessages.GiveItemById(7),
            AdminMessages.ScheduleEvent("regatta", 1.5f),
            AdminMessages.ResetDailyActivities(0, all: true),
            AdminMessages.SeedPvpLeaderboards(force: false, rand: true),
            AdminMessages.ReplaceDailyGauntlet(""),
            AdminMessages.FleetBossBattlesGiveReward("hulk", null, null),
            AdminMessages.FleetBossBattlesGiveReward("hulk", null, 40),
            AdminMessages.AddUtcOffset(3),
        ];
        foreach (var request in requests) request?.Send();
        // The culture is restored before the assertions, so a failure does not carry it on.
        CultureInfo.CurrentCulture = culture;
        // Flags have no common form: gifts use 1 and 0, the daily reset writes True, and the
        // seeding writes true and leaves a false flag out altogether. The spelling must stay as it
        // is for each request.
        string[] expected =
        [
            "give_item?archetype=crate&quantity=5&use_mail=1&auto_claim=0", "give_item?archetype_id=7&quantity=1", "schedule_event?symbol=regatta&delay=1.5",
            "reset_daily_activities?delay=0&all=True", "seed_pvp_leaderboards?rand=true", "replace_daily_gauntlet",
            "fleet_boss_battle_give_reward?desc_symbol=hulk&destruction_percent=40", "set_utc_offset?delta=3",
        ];
        // Drops what stands before the name of the request, together with the 6 letters of
        // "admin/".
        var sent = File.ReadAllLines(Files.Data("requests.txt")).Select(line => line[(line.IndexOf("admin/", StringComparison.Ordinal) + 6)..]);
        // The version is joined with & if the request already has parameters and with ? if not, as
        // in replace_daily_gauntlet?client_api=33.
        Assert.Equal(expected.Select(request => $"{request}{(request.Contains('?') ? '&' : '?')}client_api=33"), sent);
    }

    /// <summary>
    /// Takes the shown name from the game's own texts, so the expected answer follows them if they
    /// change.
    /// </summary>
    private static string Currency(string symbol) => Game.Extensions.CurrencyExtensions.ToLocalizedName(CurrencyUtils.FromString(symbol));
}
