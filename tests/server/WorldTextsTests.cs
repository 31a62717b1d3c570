using System.Text.Json.Nodes;
using LocalServer;

namespace Tests.Server;

/// <summary>What the world says is said in the player's language.</summary>
public sealed class WorldTextsTests : GameTest
{
    private static readonly World _world = new();

    [Theory]
    [InlineData("items")]
    [InlineData("quests")]
    [InlineData("missions")]
    [InlineData("stories")]
    [InlineData("shuttles")]
    [InlineData("disputes")]
    [InlineData("veteran")]
    public void WhatIsToldIsThereInGerman(string data)
    {
        // These are called the same everywhere.
        var names = new[] { "crew", "factions" }.SelectMany(list => _world[list].Objects()).Select(named => named.Text("name")).Append("Credits").ToHashSet();
        var told = data == "veteran" ? Told(_world[data]["character"]!["accepted_missions"]).Concat(Told(_world[data]["character"]!["freestanding_quests"])) : Told(_world[data]);
        Assert.Empty(told.Where(text => !names.Contains(text) && _world["texts.de"][text] is null).Distinct());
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
        // What players write stays as it is.
        Server.Edit(player => player.Character["display_name"] = "Talk");
        LoadPlayer();
        Assert.Equal("Talk", Character.Get.display_name);
    }

    private static IEnumerable<string> Told(JsonNode? node) => node switch
    {
        JsonArray list => list.SelectMany(Told),
        JsonObject record => record.SelectMany(member => member.Value is JsonValue value && value.TryGetValue<string>(out var text)
            ? (WorldTexts.IsSpoken(member.Key) || member.Key is "success" or "failure") && text.Length > 0 ? [text] : [] : Told(member.Value)),
        _ => [],
    };
}
