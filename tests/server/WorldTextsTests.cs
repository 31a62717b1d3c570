using System.Reflection;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;
using Game.SeasonalEventShop;
using LocalServer;

namespace Tests.Server;

/// <summary>What the world says is said in the player's language.</summary>
public sealed class WorldTextsTests : GameTest
{
    private static readonly World _world = new();

    // Under these keys stand names of places, players, their ships and their fleets.
    private static readonly HashSet<string> _given = ["display_name", "ship_name", "slabel", "fleet", "squad"];

    // People, factions and ships are called the same everywhere.
    private static readonly HashSet<string> _names =
    [
        "Halden Reach", "Marrow", "Voss",
        .. new[] { "crew", "factions", "ships" }.SelectMany(list => _world[list].Objects()).SelectMany(named => new[] { named.Text("name"), (string?)named["short_name"] ?? "" }),
    ];

    [Theory]
    [InlineData("de")]
    [InlineData("es")]
    [InlineData("fr")]
    public void AllThatIsReadIsThereInEachLanguage(string language)
    {
        var texts = _world[$"texts.{language}"].AsObject();
        var read = World.Names.Where(name => !name.StartsWith("texts.", StringComparison.Ordinal)).SelectMany(name => Texts(_world[name], name));
        Assert.Empty(read.Where(text => !_names.Contains(text) && texts[text] is null).Distinct());
        // What the rules say stands in no data. All languages know the same, with the same values.
        Assert.Empty(_world["texts.de"].AsObject().Select(pair => pair.Key).Except(texts.Select(pair => pair.Key)));
        Assert.Empty(texts.Where(pair => !Places((string)pair.Value!).SequenceEqual(Places(pair.Key))).Select(pair => pair.Key));
    }

    /// <summary>Refusals, and whatever else the rules say themselves.</summary>
    [Fact]
    public void WhatTheRulesSayIsThereInEachLanguage()
    {
        var spoken = ProgramTexts.Of(typeof(GameServer).Assembly).Where(text => IsForPlayers(text.Taker)).ToList();
        Assert.Contains(spoken, text => text.Value == "There is nothing to claim");
        foreach (var language in new[] { "de", "es", "fr" })
            Assert.DoesNotContain(spoken, text => !text.IsPart && IsSentence(text.Value) && !_names.Contains(text.Value) && _world[$"texts.{language}"]![text.Value] is null);
        // Nobody can translate a refusal that is put together of parts.
        Assert.DoesNotContain(spoken, text => text.IsPart && text.Taker?.DeclaringType == typeof(GameError));
    }

    [Fact]
    public void AGermanCaptainReadsGerman()
    {
        LoadConfig();
        SignInAsVeteran();
        Assert.Equal("The Singing Trees", Character.Get.disputes[1].name);
        NetMsg.Response? reply = null;
        PreferenceMessages.ChangeLanguage("DE").OnSuccess(answer => reply = answer).Send();
        RunUntil(() => reply is not null);
        LoadPlayer();
        var dispute = Character.Get.disputes[1];
        Assert.Equal(("Die singenden Bäume", "Murrow Groves", "Bäume?"), (dispute.name, dispute.factionDatas[0].name, dispute.intro!.response));
        SeasonalEventShopMessages.RefreshShop().Send();
        RunUntil(() => SeasonalEventShopRoot.Get.SeasonTitle == "Laternenzeit");
        ShipMessages.Switch(0).OnError(answer => reply = answer).Send();
        RunUntil(() => reply!.StatusCode == 400);
        Assert.Contains("Dieses Schiff hast du nicht", reply!.RequestText);
        // The settings come before anybody has signed in.
        LoadConfig();
        Assert.Equal("Offiziersrang", ConfigFromServer.Instance.NameForTrait("officer"));
        // What players write stays as it is.
        Server.Edit(player => player.Character["display_name"] = "Talk");
        LoadPlayer();
        Assert.Equal("Talk", Character.Get.display_name);
        // So does a squadron that is called like one of the quests.
        var ranking = Run(EventMessages.SquadronLeaderboard(Character.Get.Events![0].instance_id, 100, "top").SendAsync(lockUI: false));
        Assert.Contains(Ephemeral.DeserializeResponse<Leaderboard.SquadronLeaderboardResponse>(ranking).entries, place => place.name == "Steady Hands");
    }

    [Fact]
    public void CaptainsAreCalledSoInTheirLanguageUntilTheyChooseAName()
    {
        LoadPlayer();
        Run(PreferenceMessages.ChangeLanguage("ES").SendAsync(lockUI: false));
        LoadPlayer();
        Assert.Equal("Capitán", Character.Get.display_name);
        Server.Edit(player => (player.Character["display_name"], player.Character["using_default_name"]) = ("Captain", false));
        LoadPlayer();
        Assert.Equal("Captain", Character.Get.display_name);
    }

    /// <summary>The places that are filled in, such as {0} and %d.</summary>
    private static IEnumerable<string> Places(string text) => Regex.Matches(text, @"\{\w+\}|%d").Select(match => match.Value).Distinct().Order(StringComparer.Ordinal);

    /// <summary>What players read, and whatever looks like it: all that has several words.</summary>
    private static IEnumerable<string> Texts(JsonNode? node, string key, string? above = null) => node switch
    {
        JsonArray list => list.SelectMany(element => Texts(element, key, above)),
        JsonObject record => record.Where(member => !_given.Contains(member.Key)).SelectMany(member => Texts(member.Value, member.Key, key)),
        JsonValue value when value.TryGetValue<string>(out var text) && (text.Contains(' ') || IsRead(key, above) && text.Any(char.IsUpper)) => [text],
        _ => [],
    };

    // Other errors, what is written to the console, and what the server calls its own routines are for developers.
    private static bool IsForPlayers(MethodBase? taker) => taker?.DeclaringType is not { } type || type == typeof(GameError)
        || !type.IsAssignableTo(typeof(Exception)) && !type.IsAssignableTo(typeof(TextWriter)) && type != typeof(Console) && type != typeof(Routes);

    private static bool IsSentence(string text) => Regex.IsMatch(text, @"^\p{Lu}\S* .*\S$");

    // A status is a state, unless it has several words.
    private static bool IsRead(string key, string? above) => key != "status" && WorldTexts.IsSpoken(key, above);
}
