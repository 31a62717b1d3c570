using static Tests.SpoilingProxy;

namespace Tests.Net;

/// <summary>Replies that are lost after the server has done what it was asked for.</summary>
public sealed class LostReplyTests : GameTest
{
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
    ];

    private readonly List<string> _states = [];
    private SpoilingProxy? _proxy;

    public LostReplyTests()
    {
        LoadConfig();
        Server.Edit(player => player.Account["premium_purchasable"] = 5000);
        SignInAsVeteran();
        Server.Edit(player => player.Account["premium_purchasable"] = 5000);
    }

    private static NetMsg.Builder Make(string line)
    {
        var words = line.Split(' ');
        return NetMsg.MakeBuilder(words[1], words[0] == "POST").Params([.. words[2..].SelectMany(word => word.Split('='))]);
    }

    public override void Dispose()
    {
        base.Dispose();
        _proxy?.Dispose();
    }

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

    private SpoilingProxy Spoil(string path, params IEnumerable<Damage> damages)
    {
        _proxy?.Dispose();
        _proxy = new(Server.Address, path, damages) { Spoiling = () => _states.Add(State()) };
        Config.UseServer(_proxy.Address);
        return _proxy;
    }

    private string State()
    {
        var state = "";
        Server.Edit(player => state = player.Account.ToJsonString() + player.Character.ToJsonString() + string.Join(' ', player.Others.Select(record => record.ToJsonString())));
        return state;
    }

    [Fact]
    public void WhateverIsPaidIsPaidOnce()
    {
        var damages = new[] { Damage.Cut, Damage.Silent, Damage.Empty, Damage.NoRecords, Damage.WebPage, Damage.Refused, Damage.Failed };
        foreach (var (number, line) in _paid.Index())
        {
            var before = State();
            _states.Clear();
            Spoil(line.Split(' ')[1], damages[number % damages.Length]);
            var reply = Send(Make(line));
            Assert.False(reply.IsError, $"{line}: {reply.RequestText}");
            Assert.NotEqual(before, _states.Single());
            Assert.True(_states[0] == State(), line);
        }
    }

    /// <summary>Nobody can say how it went, but the screens show what the player has, and who presses again buys once more.</summary>
    [Fact]
    public void WhenNoAnswerComesThePlayerIsAskedForAnew()
    {
        var (merits, mate, bells) = (Account.Instance.premiumEarnable, Character.Get.FindCrew(34), Character.Get.items.Find(item => item.id == 225));
        var proxy = Spoil("exchange_currency", Damage.Cut, Damage.WebPage);
        Assert.True(Send(Make(Exchange)).IsError);
        Assert.Equal(["/player/exchange_currency", "/player/exchange_currency", "/player"], proxy.Asked.Take(3));
        Assert.Equal(merits - 15, Account.Instance.premiumEarnable);
        Assert.False(Send(Make(Exchange)).IsError);
        Assert.Equal(merits - 35, Account.Instance.premiumEarnable);

        // What is gone is gone, and what is left are the same records, which screens hold.
        Assert.NotNull(bells);
        Spoil("item/sell", Damage.Empty, Damage.Failed);
        Assert.True(Send(Make("POST item/sell id=225")).IsError);
        Assert.DoesNotContain(bells, Character.Get.items);
        Assert.Same(mate, Character.Get.FindCrew(34));
    }

    /// <summary>As when the network fails for a while. The player still sees the old balance, and tries again.</summary>
    [Fact]
    public void WhoeverKnowsNothingAndTriesAgainPaysOnce()
    {
        var merits = Account.Instance.premiumEarnable;
        Spoil("", Damage.Cut, Damage.Silent, Damage.Refused);
        Assert.True(Send(Make(Exchange)).IsError);
        Assert.Equal(merits, Account.Instance.premiumEarnable);
        Assert.False(Send(Make(Exchange)).IsError);
        Assert.Equal(merits - 15, Account.Instance.premiumEarnable);
        Assert.True(_states[0] == State());
    }

    /// <summary>Something else is asked for in the meantime: then the truth comes with it.</summary>
    [Fact]
    public void TheNextAnswerOfAnyKindBringsTheTruth()
    {
        var merits = Account.Instance.premiumEarnable;
        Spoil("", Damage.Cut, Damage.Cut, Damage.Cut);
        Send(Make(Exchange));
        Assert.False(Send(Make("POST character/update_name n=Ada")).IsError);
        RunUntil(() => Account.Instance.premiumEarnable == merits - 15);
    }

    /// <summary>It would do everything twice.</summary>
    [Fact]
    public void AServerThatKnowsNoNumbersIsAskedOnce()
    {
        using var server = new ManualServer();
        NetMsg.Reset();
        List<string> asked = [];
        var request = Make(Exchange).SendAsync(lockUI: false);
        RunUntil(() =>
        {
            for (; server.Arrived > 0; asked.Add(Break(server.Next()))) { }
            return request.IsCompleted;
        });
        Assert.True(request.Result.IsError);
        Assert.Single(asked, "/player/exchange_currency");
        Assert.Contains("/player", asked);

        static string Break(System.Net.HttpListenerContext context)
        {
            context.Response.ContentLength64 = 9;
            context.Response.OutputStream.Write("["u8);
            context.Response.Abort();
            return context.Request.Url!.AbsolutePath;
        }
    }
}
