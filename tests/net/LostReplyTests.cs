/*
 * Checks that a request whose reply is lost or damaged takes effect once on the server, and that
 * the game ends up showing the server's truth. Spoil puts a proxy between the game and the local
 * server, which damages replies and notes the server's state in _states at that moment. Make
 * builds a request from a line of text, and Send runs the game until its reply is there. The tests
 * then compare the server's records, read through Server.Edit, with what Account and Character
 * show.
 */
using System.Text.RegularExpressions;
using LocalServer;
using static Tests.SpoilingProxy;

namespace Tests.Net;

/// <summary>Replies that are lost after the server has done what it was asked for.</summary>
public sealed class LostReplyTests : GameTest
{
    /// <summary>
    /// The first exchange costs 15 merits and the next one 20. A balance 15 lower therefore means
    /// paid once, and 35 lower means paid twice.
    /// </summary>
    private const string Exchange = "POST player/exchange_currency source=2 target=0 count=1";

    /// <summary>One for each way to spend something, and the claims that would otherwise be gone.</summary>
    private static readonly string[] _paid =
    [
        Exchange,
        "POST crew/purchase_crew_max_increase",
        "POST crew/buy_back id=37",
        "POST crew/use_experience_training crew_id=33 training_id=211 quantity=2",
        "POST crew/fuse id=33 other_crew_id=34",
        "POST stasis_vault/restore_immortal symbol=lunet_isk",
        "POST item/replicate id=3010 fuels[3001]=20",
        "POST shuttle/purchase_shuttle_bay",
        "POST shuttle/speedup id=810",
        "POST shuttle/redeem_token id=216",
        "POST item/sell id=225",
        "POST starbase/purchase_donation_limit_reset",
        "POST crew_crafting/open_crate keystone_crate_archetype_id=5111",
        "POST behold_reward/choose_option id=8102 option_id=2",
        "POST mission/reset_rewards id=6004",
        "POST ship_battles/start_for_quest id=6103 mastery_level=0",
        "GET quest/warp id=6102 mastery_level=0 factor=1",
        "GET quest/choose_challenge id=6102 challenge=2 crew=14 continuum=false",
        "POST commerce/buy_v2_offer listing=lamplighters_one e=false",
        "POST commerce/buy_v2_offer listing=monthly_card e=false",
        "GET commerce/claim_monthly_card type=monthly_card",
        "POST commerce/daily_free_pull_claim",
        "POST zarvo/spin expected_cost=0 is_free=true expected_currency=",
        "POST daily_activity/complete id=8403",
        "POST daily_activity/boost_quellons_with_ad",
        "POST daily_rewards/claim_today",
        "POST season/claim_tier_rewards id=9402",
        "POST season/purchase_tiers id=9402 index=15",
        "POST seasonal_event_shop/buy_item symbol=tonic run_id=1",
        "POST objective/claim_reward_for_objective objective_id=1002",
        "POST objective_event/claim_participation_rewards id=1001",
        "POST event/claim_threshold_rewards instance_id=9151",
        "POST event/speedup_expedition_attempt instance_id=9154 phase=1",
        "POST event/skirmish_hull_repair instance_id=9161 phase=0",
        "POST galaxy_mission/skip mission_id=9165001 goal_index=0",
        "POST galaxy_mission/reroll_missions event_instance_id=9165",
        "POST gather/complete event_instance_id=9163 phase=0 pool=1 adventure=9163001",
        "POST gather/refresh event_instance_id=9163 phase=0 pool=1",
        "POST voyage/recall voyage_status_id=71 last_index=388 last_hp=1740",
        "POST voyage/speedup voyage_status_id=71",
        "POST voyage/claim voyage_status_id=71",
        "POST mailbox/accept id=1024",
        "POST friend/7000009060/invite",
        "POST notification/publish_chat channel=game.halden_reach message=Hello chatType=KELMENGINE.GAME severity=0",
        "POST captains_bridge/upgrade_buff buff_id=8911065 symbol=hollow_choir",
        "POST captains_bridge/claim_all_rewards symbol=hollow_choir",
        "POST crew_crafting/dust archetype=proven_keystone",
        "POST marketplace/create_order archetype=ostran_keystone order_type=0 quantity=2 price=40",
        "POST marketplace/create_order archetype=ostran_keystone order_type=1 quantity=2 price=900",
        "POST marketplace/quick_order archetype=ostran_keystone order_type=1 price=1",
        "POST gauntlet/refresh_opp_pool_and_revive_crew gauntlet_id=20812 pay=true",
        "POST fleet/claimactivity id=1",
        "POST starbase/purchase_starbase_speedup room_id=8522",
        "POST fleet_boss_battles/purchase_access_to_battle item_symbol=hunters_writ",
        "POST continuum/redeem_container index=2",
        "POST continuum/add_quellons amount=5 index=1",
        "GET scanning/scan",
    ];

    /// <summary>
    /// The server's records as they were whenever the proxy spoiled a reply, oldest first.
    /// </summary>
    private readonly List<string> _states = [];
    /// <summary>
    /// The proxy in use. Spoil closes the one before it, and Dispose the last.
    /// </summary>
    private SpoilingProxy? _proxy;

    public LostReplyTests()
    {
        // A film brings free energy at some hours only.
        Time.LeapToHour(10);
        LoadConfig();
        // Set before the sign-in, so that the game loads this balance, and again after it, so that
        // the tests begin with 5000 on the server whatever the sign-in did.
        Server.Edit(player => player.Account["premium_purchasable"] = 5000);
        SignInAsVeteran();
        Server.Edit(player => player.Account["premium_purchasable"] = 5000);
    }

    /// <summary>
    /// Reads "VERB path key=value key=value". "POST crew/fuse id=33 other_crew_id=34" gives the
    /// path crew/fuse and the parameters id, 33, other_crew_id, 34. A key with nothing behind its
    /// "=" gets an empty value, so names and values stay in pairs. A value can contain neither a
    /// space nor "=", since both are split on.
    /// </summary>
    private static NetMsg.Builder Make(string line)
    {
        var words = line.Split(' ');
        return NetMsg.MakeBuilder(words[1], words[0] == "POST").Params([.. words[2..].SelectMany(word => word.Split('='))]);
    }

    public override void Dispose()
    {
        // The proxy is closed last, so its address still answers while the base class clears up.
        base.Dispose();
        _proxy?.Dispose();
    }

    /// <summary>
    /// Runs the game until the reply is complete, so reading Result doesn't block. EndSilence is
    /// called at every check because a damage may be Silent, and a single call beforehand could
    /// come too early for it.
    /// </summary>
    private NetMsg.Response Send(NetMsg.Builder request)
    {
        var reply = request.SendAsync(lockUI: true);
        RunUntil(() =>
        {
            _proxy?.EndSilence();
            return reply.IsCompleted;
        });
        return reply.Result;
    }

    /// <summary>
    /// Spoils replies to requests for the path with the given damages, one after the other. It must
    /// come before the request is sent, because only then does the game talk to the proxy. _states
    /// isn't emptied here, so a test that spoils repeatedly clears it itself.
    /// </summary>
    private SpoilingProxy Spoil(string path, params IEnumerable<Damage> damages)
    {
        _proxy?.Dispose();
        _proxy = new(Server.Address, path, damages) { Spoiling = () => _states.Add(State()) };
        Config.UseServer(_proxy.Address);
        return _proxy;
    }

    /// <summary>
    /// Puts all records of the server into one text, so that two moments can be compared as a
    /// whole. The kept replies have to stay out, since they change with the asking even when the
    /// player's things don't. It relies on Edit having run its callback by the time it returns, as
    /// do Merits and Purse.
    /// </summary>
    private string State()
    {
        var state = "";
        // The replies are kept for whoever asks again.
        Server.Edit(player => state = string.Join('\n', player.Others.Append(player.Account).Append(player.Character)
            .Concat(player.Hidden.Where(known => known.Key != "given_replies").Select(known => known.Value)).Select(record => record?.ToJsonString())));
        return state;
    }

    /// <summary>Those that the player has, whatever the game shows.</summary>
    private int Merits()
    {
        var merits = 0;
        Server.Edit(player => merits = (int)player.Account.Long("premium_earnable"));
        return merits;
    }

    [Fact]
    public void WhateverIsPaidIsPaidOnce()
    {
        Server.Edit(player => player.Account["premium_earnable"] = 5000);
        var damages = new[] { Damage.Cut, Damage.Silent, Damage.Empty, Damage.NoRecords, Damage.WebPage, Damage.Refused, Damage.Failed };
        // The same player goes through the whole list, so the order matters: the monthly card is
        // bought before it is claimed, and the voyage recalled before it is claimed.
        foreach (var (number, line) in _paid.Index())
        {
            var before = State();
            // Leaves only the states of this line, as Single below expects exactly one.
            _states.Clear();
            Spoil(line.Split(' ')[1], damages[number % damages.Length]);
            var reply = Send(Make(line));
            Assert.False(reply.IsError, $"{line}: {reply.RequestText}");
            // The server had already done the deed when its reply was spoiled. Without this check,
            // a line that does nothing would pass as paid once.
            Assert.NotEqual(before, _states.Single());
            // Nothing has changed on the server since then, so asking again brought the answer
            // without a second deed.
            Assert.True(_states[0] == State(), line);
        }
        // The server has been told that all others have come.
        Server.Edit(player => Assert.InRange(Regex.Count(player.Hidden["given_replies"]!.ToJsonString(), "\"reply\""), 0, 1));
    }

    /// <summary>It comes whole from the network and can't be applied, so the player hears of an error and presses again.</summary>
    [Fact]
    public void WhoeverCannotReadTheReplyAndSendsTheRequestAgainPaysOnce()
    {
        var merits = Merits();
        Spoil("exchange_currency", Damage.Torn);
        // One builder is sent three times. The first and second sending count as the same deed,
        // even though a rename is answered in between.
        var request = Make(Exchange);
        Assert.True(Send(request).IsError);
        Assert.False(Send(Make("POST character/update_name n=Ada")).IsError);
        Assert.False(Send(request).IsError);
        // Checks the server's balance and the game's. Had the second sending been charged anew,
        // both would be 35 lower.
        Assert.Equal((merits - 15, merits - 15), (Merits(), Account.Instance.premiumEarnable));
        // Now it has been answered, and means one more.
        Assert.False(Send(request).IsError);
        // The third sending is a new exchange at the next price: 15 + 20 = 35.
        Assert.Equal((merits - 35, merits - 35), (Merits(), Account.Instance.premiumEarnable));
    }

    /// <summary>The game is killed in the middle of it. Whoever comes back may fight the same battle, and has paid for it.</summary>
    [Theory]
    [InlineData("POST ship_battles/start_for_quest id=6103 mastery_level=0")]
    [InlineData("POST ship_battles/start_for_fleet_boss_battle status_id=BOSS", "POST fleet_boss_battles/setup_ship difficulty_id=8801 ship=6 slots[0]=31")]
    [InlineData("POST ship_battles division=1 id=RIVAL", "GET pvp/opponents division=1")]
    public void ABattleThatWasCutOffIsPaidOnce(string battle, string? before = null)
    {
        // The preparing request has to succeed, or the battle below would fail for a reason that
        // has nothing to do with paying.
        if (before is not null && Send(Make(before)) is { IsError: true } refusal) Assert.Fail(refusal.RequestText);
        // The ids of the rival and the boss are known only to the server, and are read after the
        // preparing request. A battle without these words stays as it is.
        Server.Edit(player => battle = battle.Replace("RIVAL", $"{player.Hidden["arena_offer"]?["ids"]![0]}").Replace("BOSS", $"{player.Hidden["fleet_bosses"]?["hollow_choir_0"]?["status"]}"));
        // Collects the purse at the start, after the first battle and after the second.
        var purses = new List<string> { Purse() };
        for (var i = 0; i < 2; i++)
        {
            var reply = Send(Make(battle));
            Assert.False(reply.IsError, reply.RequestText);
            purses.Add(Purse());
            // Stands for the restart: NetMsg forgets its requests, and the player is loaded anew
            // before the battle is started again.
            NetMsg.Reset();
            LoadPlayer();
        }
        // The first start has cost something, and the second, after the restart, nothing more.
        Assert.NotEqual(purses[0], purses[1]);
        Assert.Equal(purses[1], purses[2]);

        string Purse()
        {
            var purse = "";
            // Joins the tickets and energies that the battles may use, so one comparison serves
            // all three cases. What the player lacks adds an empty entry.
            Server.Edit(player => purse = string.Join(' ', new[] { "pvp_tickets", "event_tickets", "seconds_from_replay_energy_basis", "replay_energy_overflow" }.Select(key => player.Character[key]?.ToJsonString())
                .Append(player["fleet_boss_battles_root"]["fleet_boss_battles_energy"]?["quantity"]?.ToJsonString())));
            return purse;
        }
    }

    /// <summary>Nobody can say how it went, but the screens show what the player has, and who presses again buys once more.</summary>
    [Fact]
    public void WhenNoAnswerComesThePlayerIsAskedForAnew()
    {
        // The crew member and the item are kept as objects, so that the end of the test can tell
        // the same records from equal ones.
        var (merits, mate, bells) = (Account.Instance.premiumEarnable, Character.Get.FindCrew(34), Character.Get.items.Find(item => item.id == 225));
        // Three damages for three sendings of the exchange, so none of them brings a readable
        // answer, and the game has to load the player to learn the outcome.
        var proxy = Spoil("exchange_currency", Damage.Cut, Damage.WebPage, Damage.Silent);
        var reply = Send(Make(Exchange));
        ErrorPanel.ExtractErrorFromResponse(reply, out _, out var said);
        Assert.Equal((true, LanguageManager.Get("ErrorUnansweredText")), (reply.IsError, said));
        // Once more as soon as the server can be reached, and then what has become of it.
        Assert.Equal(["/player/exchange_currency", "/player/exchange_currency", "/player", "/player/exchange_currency", "/player"], proxy.Asked.Where(static path => path.StartsWith("/player", StringComparison.Ordinal)));
        // Three sendings reached the server and were paid once. Pressing again after the error is
        // a new deed, which takes the balance to 35 below.
        Assert.Equal(merits - 15, Account.Instance.premiumEarnable);
        Assert.False(Send(Make(Exchange)).IsError);
        Assert.Equal(merits - 35, Account.Instance.premiumEarnable);

        // What is gone is gone, and what is left are the same records, which screens hold.
        Assert.NotNull(bells);
        Spoil("item/sell", Damage.Empty, Damage.Failed, Damage.Refused);
        Assert.True(Send(Make("POST item/sell id=225")).IsError);
        // The sale counted although its caller got an error: the reloaded player no longer has the
        // item.
        Assert.DoesNotContain(bells, Character.Get.items);
        // Loading anew has updated the crew member in place. A new object would leave a screen
        // that holds the old one with outdated values.
        Assert.Same(mate, Character.Get.FindCrew(34));
    }

    /// <summary>The server can be reached again, and still knows what it has answered. What happened since is not undone by that.</summary>
    [Fact]
    public void AnAnswerIsFoundEvenWhenItWasLostTwice()
    {
        var (merits, hasEarned, credits) = (Account.Instance.premiumEarnable, false, 0L);
        _proxy = new(Server.Address, "exchange_currency", [Damage.Cut, Damage.WebPage])
        {
            Spoiling = () => Server.Edit(player =>
            {
                // The server's money grows by 7 once, at the first spoiled reply, and the flag
                // keeps the second from adding it again. The answer that is found later was made
                // before that, so its money is 7 behind.
                if (!hasEarned) player.Account["money"] = player.Account.Long("money") + 7;
                (hasEarned, credits) = (true, player.Account.Long("money"));
            }),
        };
        Config.UseServer(_proxy.Address);
        var reply = Send(Make(Exchange));
        Assert.Equal((false, false), (reply.IsError, reply.IsOpen));
        Assert.Equal(merits - 15, Account.Instance.premiumEarnable);
        // Waits, since the newer balance may come after the reply. A game that kept the money from
        // the old answer would never reach this value.
        RunUntil(() => Account.Instance.money == credits);
    }

    /// <summary>As when the network fails for a while. The player still sees the old balance, and tries again.</summary>
    [Fact]
    public void WhoeverKnowsNothingAndTriesAgainPaysOnce()
    {
        var merits = Account.Instance.premiumEarnable;
        Spoil("", Damage.Cut, Damage.Silent, Damage.Refused);
        Assert.True(Send(Make(Exchange)).IsError);
        // The game has learned nothing yet, so it still shows the old balance, though the server
        // has charged the 15.
        Assert.Equal(merits, Account.Instance.premiumEarnable);
        Assert.False(Send(Make(Exchange)).IsError);
        Assert.Equal(merits - 15, Account.Instance.premiumEarnable);
        // The server's records are as they were when the first reply was lost, so the second press
        // has only fetched the answer.
        Assert.True(_states[0] == State());
    }

    /// <summary>Something else is asked for in the meantime: then the truth comes with it.</summary>
    [Fact]
    public void TheNextAnswerOfAnyKindBringsTheTruth()
    {
        var merits = Account.Instance.premiumEarnable;
        Spoil("", Damage.Cut, Damage.Cut, Damage.Cut);
        // The result is ignored on purpose, since the test is about what the next request brings.
        Send(Make(Exchange));
        Assert.False(Send(Make("POST character/update_name n=Ada")).IsError);
        RunUntil(() => Account.Instance.premiumEarnable == merits - 15);
    }

    /// <summary>Both replies are here before the next picture, or both are lost, and the older one then comes last.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void OfTwoDeedsAtOnceTheNewerCounts(bool areLost)
    {
        // With losses, both first replies are cut and a third damage lets the older answer be
        // overtaken. Without them, the proxy only passes on.
        Spoil("exchange_currency", areLost ? [Damage.Cut, Damage.Cut, Damage.Overtaken] : []);
        var (isAnswered, merits) = (false, Merits());
        Make(Exchange).OnSuccess(_ => isAnswered = true).Send();
        // Waits for the server to charge the first exchange without running the game, whose frames
        // would apply the reply too early. This also fixes which of the two deeds is the older.
        Assert.True(SpinWait.SpinUntil(() => Merits() < merits, TimeSpan.FromSeconds(30)));
        var newer = Make(Exchange).SendAsync(lockUI: false);
        // Lets both exchanges finish before the next frame, so the game finds both replies at
        // once.
        Task.WaitAll(Http.InFlight.Select(static request => request.Exchanged));
        RunUntil(() => isAnswered && newer.IsCompleted);
        // Both deeds are paid, 15 + 20. Were the older reply applied last, the game would show 15
        // below while the server has 35.
        Assert.Equal((merits - 35, merits - 35), (Merits(), Account.Instance.premiumEarnable));
    }

    /// <summary>It would do everything twice.</summary>
    [Fact]
    public void AServerThatKnowsNoNumbersIsAskedOnce()
    {
        using var server = new ManualServer();
        // The new server has put its own address into the config by now, and NetMsg starts afresh
        // before the request is made.
        NetMsg.Reset();
        List<string> asked = [];
        var request = Make(Exchange).SendAsync(lockUI: false);
        RunUntil(() =>
        {
            // Cuts off whatever has arrived at each check and notes its path, so later requests
            // fail just like the first.
            for (; server.Arrived > 0; asked.Add(Break(server.Next()))) { }
            return request.IsCompleted;
        });
        Assert.True(request.Result.IsError);
        // The exchange is sent exactly once. What became of it is asked through the player, which
        // changes nothing.
        Assert.Single(asked, "/player/exchange_currency");
        Assert.Contains("/player", asked);

        static string Break(System.Net.HttpListenerContext context)
        {
            // Promises 9 bytes, sends one and hangs up, so the game sees a reply that began and
            // broke off.
            context.Response.ContentLength64 = 9;
            context.Response.OutputStream.Write("["u8);
            context.Response.Abort();
            return context.Request.Url!.AbsolutePath;
        }
    }
}
