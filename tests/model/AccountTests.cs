/*
 * Checks how replies are merged into the client's Account and Character and which signals this
 * raises. A test either edits the local server's player and loads it, or hands a fragment to
 * ApplyPlayer, whose unnamed fields keep their values. Listen writes the name of each raised
 * signal into a shared list, and Heard returns that list as text and empties it, so a check covers
 * only what happened since the one before. Several tests depend on the order of their replies,
 * because the first level to arrive is treated differently from later ones.
 */
using Core.Coroutines;
using Core.GameServer.Net;
using Core.Service;
using Kelm.Scripts.Utility;

namespace Tests.Model;

/// <summary>The player as the server sends it, and how the client hears of changes.</summary>
public class AccountTests : GameTest
{
    /// <summary>
    /// Names in the order in which the signals were raised. xUnit makes a new instance for each
    /// test, so nothing is carried over.
    /// </summary>
    private readonly List<string> _heard = [];

    /// <summary>
    /// Asks for the current instance at each read. A test that wants to compare with an earlier
    /// object must keep it in a local first.
    /// </summary>
    private static Account Account => Account.Instance;
    private static Character Character => Character.Get;

    private static void ApplyPlayer(string fields) => Apply($"'player': {{'id': 1, {fields}}}");

    private void Listen(Signal signal, string name) => signal.Add(() => _heard.Add(name));

    private string Heard()
    {
        var heard = string.Join(", ", _heard);
        _heard.Clear();
        return heard;
    }

    [Fact]
    public void AChangeOnTheServerReachesTheSameObjectsInAFixedOrder()
    {
        var (account, character) = (Account, Character);
        Assert.False(Account.Loaded);
        LoadPlayer();
        Assert.True(Account.Loaded);
        // Kept to show below that even a nested record is updated in place: the same object later
        // holds 75.
        var cost = character.nextCrewLimitIncreaseCost;
        Assert.Equal((1, 2500, "Captain"), (character.level, account.money, character.display_name));
        Assert.Equal((50, Currency.PremiumEarnable), (cost!.amount, cost.currency));

        ServiceManager.Resolve<EventBuffer>().Subscribe(typeof(Currency), () => _heard.Add("notice of currencies"));
        Listen(account.OnLoaded, "player");
        Listen(account.OnVipLevelChange, "VIP level");
        Listen(account.OnMoneyChange, "money");
        Listen(account.OnNPECompleteChange, "tutorial");
        Listen(character.XpChanged, "experience");
        Listen(character.LevelChanged, "level");
        Listen(character.ShuttleBaysChanged, "shuttle bays");
        Listen(character.CrewLimitChanged, "crew limit");
        Listen(character.CurrentShipChanged, "ship");
        // Runs inside the signal, and so proves that the new level is already in place when the
        // change of experience is announced.
        character.XpChanged.Add(() => Assert.Equal(13, character.level));

        Server.Edit(player =>
        {
            // More than an int can hold: the account keeps the full amount, while GetCurrency
            // stops at int.MaxValue.
            player.Account["money"] = 5_000_000_000;
            player.Account["vip_level"] = 1;
            player.Character["level"] = 13;
            player.Character["next_crew_limit_increase_cost"]!["amount"] = 75;
        });
        LoadPlayer();
        // The listeners were added in another order, so this one comes from the game. Ship,
        // tutorial and shuttle bays are heard although the edit left them alone, and the buffered
        // notice follows all the signals.
        Assert.Equal("crew limit, level, experience, ship, money, VIP level, tutorial, player, shuttle bays, notice of currencies", Heard());
        Assert.Equal((5_000_000_000, int.MaxValue, 75), (account.money, account.GetCurrency(Currency.Nonpremium), cost.amount));
        Assert.Same(account, Account);
        Assert.Same(character, Character);
        Assert.Same(cost, character.nextCrewLimitIncreaseCost);
        // The lookup by id must lead to this same object, as that is how later replies find the
        // record they update.
        Assert.Same(character, NetMsg.GetInstanceById<Character>(character.id));
    }

    [Fact]
    public void TheFirstLoadCelebratesNothing()
    {
        Listen(Character.LevelChanged, "level");
        ApplyPlayer("'character': {'id': 5, 'level': 12}");
        // The first level to arrive is no rise: nothing is raised and previousKnownLevel stays at
        // 1 instead of taking the 12.
        Assert.Equal(("", 1, false), (Heard(), Character.previousKnownLevel, Character.levelUpEventHappened));
        ApplyPlayer("'character': {'id': 5, 'level': 13}");
        Assert.Equal(("level", 12, true), (Heard(), Character.previousKnownLevel, Character.levelUpEventHappened));
        ApplyPlayer("'character': {'id': 5, 'level': 13}");
        // Neither the repeated 13 nor the drop to 4 raises the signal, and previousKnownLevel
        // stays at the 12 from which the last rise began.
        ApplyPlayer("'character': {'id': 5, 'level': 4}");
        Assert.Equal(("", 12), (Heard(), Character.previousKnownLevel));
    }

    [Fact]
    public void ALevelIsCelebratedBeforeItsAchievement()
    {
        var achievements = new PlayerPrefsList("achievements");
        // Starts as true so that the test fails if the handler never runs.
        var hadIt = true;
        // A level has to be known beforehand, since the first one to arrive is not celebrated and
        // LevelChanged would stay silent.
        ApplyPlayer("'character': {'id': 5, 'level': 9}");
        Character.LevelChanged.Add(() => hadIt = achievements.ContainsItem("Level_10"));
        ApplyPlayer("'character': {'id': 5, 'level': 10}");
        Assert.Equal((false, true), (hadIt, achievements.ContainsItem("Level_10")));
    }

    [Fact]
    public void OnlyWhatAReplyNamesIsAnnounced()
    {
        Listen(Account.OnMoneyChange, "money");
        Listen(Account.OnVipLevelChange, "VIP level");
        Listen(Account.OnNPECompleteChange, "tutorial");
        // Two currencies in one reply are announced as money only once.
        ApplyPlayer("'honor': 4, 'premium_earnable': 5");
        Assert.Equal("money", Heard());
        // Being named is enough for the tutorial signal, even with the value false.
        ApplyPlayer("'vip_level': 3, 'npe_complete': false");
        Assert.Equal("VIP level, tutorial", Heard());
        // A lower VIP level is taken over without a signal, and the 3 it replaced is remembered as
        // the previous one.
        ApplyPlayer("'vip_level': 2");
        Assert.Equal(("", 3), (Heard(), Account.previousVipLevel));

        // The account holds 4 honor, so a price of 4 can just be paid and 5 cannot. No cost at all
        // can be paid, and a currency no reply has named does not cover even 1.
        Assert.True(Account.CanPay(new Cost(4, Currency.Honor)));
        Assert.False(Account.CanPay(new Cost(5, Currency.Honor)));
        Assert.True(Account.CanPay(null));
        Assert.False(Account.CanPay(Currency.ConquestTokens, 1));
    }

    [Fact]
    public void TheAccountKnowsWhatMustBeAnsweredBeforeTheGame()
    {
        // Required as long as no reply has answered it. A u_13 that is false is an answer too.
        Assert.True(Account.ageResponseRequired);
        // A legal update alone asks for nothing while the popup variant is NONE. The next reply
        // names just the variant, and legal_update still holds from this one.
        ApplyPlayer("'u_13': false, 'legal_update': true, 'legal_popup_variant': 'NONE'");
        Assert.Equal((false, false), (Account.ageResponseRequired, Account.PreGamePopupsRequired));
        ApplyPlayer("'legal_popup_variant': 'UPDATED_BOTH'");
        Assert.True(Account.PreGamePopupsRequired);
        // Consent to ads is enough by itself: no legal popup is due any more, yet something must
        // still be answered before the game.
        ApplyPlayer("'legal_update': false, 'ads_consent_required': true");
        Assert.Equal((false, true), (Account.LegalPopupRequired, Account.PreGamePopupsRequired));
    }

    [Fact]
    public void TheLanguageOfTheAccountIsThatOfTheGameUnlessItIsAboutToEnd()
    {
        ApplyPlayer("'lang': 'de'");
        Assert.Equal(LanguageManager.ISOLanguage.DE, LanguageManager.instance.CurrentLanguage);
        // With the update deferred the account takes the new language, but the running game stays
        // with German.
        Account.deferLanguageUpdate = true;
        ApplyPlayer("'lang': 'en'");
        Assert.Equal(("en", LanguageManager.ISOLanguage.DE), (Account.lang, LanguageManager.instance.CurrentLanguage));
        // Nothing is checked afterwards: the reply only has to be processed without an exception.
        ApplyPlayer("'lang': null");
    }

    [Fact]
    public void ARestartBeginsWithANewPlayer()
    {
        ApplyPlayer("'character': {'id': 5, 'level': 12}");
        var (account, character) = (Account, Character);
        Account.Reset();
        // Reset gives up the character but not the loaded state. The same id 5 then yields a new
        // object, where an ordinary reply would have updated the old one.
        Assert.True(Account.Loaded);
        ApplyPlayer("'character': {'id': 5, 'level': 12}");
        Assert.NotSame(character, Character);
        Assert.Equal(12, Character.level);

        NetMsg.Reset();
        // Goes further than Reset: Exists becomes false, and the next read of Instance hands out
        // another account that is not loaded.
        Account.FullReset();
        Assert.False(Account.Exists);
        Assert.NotSame(account, Account);
        Assert.False(Account.Loaded);
    }

    [Fact]
    public void LevelsOpenTheGame()
    {
        LoadConfig();
        LoadPlayer();
        Assert.Equal((0, false), (Account.BonusGlimmerite(100), MasteryUtils.LevelLocked(0)));
        Assert.Equal((true, "Elite opens at captain level 10"), (MasteryUtils.LevelLocked(1), MasteryUtils.LevelLockedMessage(1)));
        Assert.False(Account.CanParticipateInEvents(out var minLevel));
        Assert.Equal(8, minLevel);

        Server.Edit(player =>
        {
            player.Account["npe_complete"] = true;
            player.Account["vip_level"] = 5;
            // Level 10 is exactly the limit named in the message above, so the limit itself
            // already opens the mastery. It is also past the 8 that events need.
            player.Character["level"] = 10;
        });
        LoadPlayer();
        Assert.Equal((22, 10), (Account.BonusGlimmerite(150), Account.MinimumCrewLevelForAvatar()));
        Assert.True(Account.CanParticipateInEvents());
        Assert.True(Account.CanParticipate("gf_unheard_of", out _));
        Assert.False(MasteryUtils.LevelLocked(1));
    }

    [Fact]
    public void OrdersToClaimAreCountedAfresh()
    {
        LoadPlayer();
        // Edited after loading, so the client still has 0 and only the poll can bring the 3.
        Server.Edit(player => player.Character["total_marketplace_claimables"] = 3);
        var poll = ServiceManager.Resolve<CoroutineService>().StartNew("poll", Character.PollForMarketTransactionsCoroutine());
        Listen(Character.OnMarketplaceClaimablesChanged, "claimables");
        // Up to 59 seconds nothing may change. The two further frames pass the full minute, after
        // which the reply is awaited.
        Frames(59, seconds: 1);
        Assert.Equal(0, Character.totalMarketplaceClaimables);
        Frames(2, seconds: 1);
        RunUntil(() => Character.totalMarketplaceClaimables == 3);
        poll.Stop();
        Assert.Equal("claimables", Heard());
        // Taking 5 from 3 ends at 0, not at −2, and is announced like any other change.
        Character.DecrementTotalClaimables(5);
        Assert.Equal((0, "claimables"), (Character.totalMarketplaceClaimables, Heard()));
    }

    [Fact]
    public void RecordsOfTheCharacterAreBound()
    {
        ServiceManager.Resolve<EventBuffer>().Subscribe(typeof(Character.StoredImmortal), () => _heard.Add("stored crew"));
        ApplyPlayer("""
            'character': {'id': 5,
                'stored_immortals': [{'id': 7, 'quantity': 2, 'zentrits': 30}, {'id': 9, 'quantity': 1}],
                'character_preferences': {'loot_pull_speed': 'x4'},
                'all_buffs': [{'stat': 'accuracy', 'operator': 'percent_increase', 'value': 2.5}]}
            """);
        // Two stored records in one reply give one notice.
        Assert.Equal("stored crew", Heard());
        Assert.Equal((2, 0), (Character.FindStoredImmortalQuantityForId(7), Character.FindStoredImmortalQuantityForId(8)));
        Assert.Equal("accuracy_percent_increase_2.5", Character.allBuffs[0].ChangeTrackingKey);

        // Names only the bridge, so the loot speed from the reply before must survive in the same
        // preferences.
        ApplyPlayer("'character': {'id': 5, 'character_preferences': {'last_opened_bridge': 'harbour'}}");
        Assert.Equal((CharacterPreferences.LootPullSpeedOptions.x4, "harbour"), (Character.characterPreferenses.LootPullSpeed, Character.characterPreferenses.LastOpenedBridge));

        ApplyPlayer("'adaptive_offer': {'symbol': 'spring', 'title': 'One', 'title_2': 'Two', 'time_remaining': 60, 'items': [{'type': 'currency', 'quantity': 5}]}");
        // An offer is merged field by field as well: the second title, the items and the running
        // time stay.
        ApplyPlayer("'adaptive_offer': {'title': 'Three'}");
        Assert.Equal(("Three", "Two", 5, true), (Account.adaptiveOffer.title, Account.adaptiveOffer.title2, Account.adaptiveOffer.items[0].quantity, Account.adaptiveOffer.timeRemaining.IsIncomplete));

        var caps = new Dictionary<string, float> { ["b"] = 3 };
        // Adds the first dictionary to the second, which is changed in place: "a" is new and gets
        // 1, "b" becomes 2 + 3 = 5.
        Character.MergeBuffCapDictionaries(new() { ["a"] = 1, ["b"] = 2 }, caps);
        Assert.Equal((1, 5), (caps["a"], caps["b"]));
    }
}
