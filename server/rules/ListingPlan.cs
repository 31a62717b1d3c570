using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>An offer of a store, as the world's data has it.</summary>
internal sealed class ListingPlan(JsonObject json)
{
    public string Symbol => json.Text("symbol");

    /// <summary>Null for what isn't bought, such as the prize wheel.</summary>
    public PriceRecord? Price => json["price"] is JsonObject price ? new(price) : null;
    public IEnumerable<StockPlan> Contents => json["gives"].Objects().Select(content => new StockPlan(content));

    /// <summary>How it looks, and what stands on it: null at each place without a text.</summary>
    public string Look => json.Text("shown_as");
    public bool IsSecond => json.Is("second");

    /// <summary>Its own, and then those of the things in it, in the order of the texts that name them.</summary>
    public IEnumerable<JsonNode> Pictures => [json["picture"]!, .. json["pictures_within"].Objects()];
    public string? Title => Text("title");
    public string? SecondTitle => Text("title_2");
    public string? Subtitle => Text("subtitle");
    public IEnumerable<string?> Titles => [Title, SecondTitle];
    public IEnumerable<string?> Descriptions => [Text("button_text"), Text("info_text"), Subtitle, Text("text"), Text("bonus_text"), Text("last_text")];

    /// <summary>The captain's level from which on it is there, and the feature without which there is no use for it.</summary>
    public int FirstLevel => json.Int("from_level", 1);
    public string? Feature => (string?)json["feature"];

    /// <summary>How often it can be had: in a day, while it is open, or at all. Null when there is no end to it.</summary>
    public int? Limit => (int?)json["limit"];
    public bool IsDaily => json.Is("daily");

    /// <summary>Every so many hours it is open for some, from a while after the beginning of time; null when it always is.</summary>
    public (TimeSpan Every, TimeSpan For, TimeSpan Shift)? Opens => json["opens"] is JsonObject times
        ? (TimeSpan.FromHours(times.Int("every")), TimeSpan.FromHours(times.Int("for")), TimeSpan.FromHours(times.Int("shift", 0)))
        : null;

    /// <summary>Whether it is made to one player alone: after which deeds, for how many hours, and only to those without energy.</summary>
    public bool IsPersonal => json.Is("personal");
    public IEnumerable<string> After => json["after"].Texts();
    public int Hours => json.Int("hours");
    public bool IsForTheTired => json.Is("when_tired");

    private string? Text(string key) => (string?)json[key];
}

/// <summary>Something that an offer brings: a thing, a right, or what is drawn from a table.</summary>
internal sealed class StockPlan(JsonObject json)
{
    public JsonObject Json => json;

    /// <summary>Empty for what is drawn.</summary>
    public string Symbol => json.Text("symbol", "");
    public int Quantity => json.Int("quantity", 1);
    public JsonObject? Right => json["right"]?.AsObject();

    /// <summary>The table of world/loot.json; null for everything else. Of some the player chooses one of so many.</summary>
    public string? Table => (string?)json["table"];
    public int? Choices => (int?)json["choices"];

    /// <summary>Whether it brings nobody of whom the captain has one already, as long as there are others.</summary>
    public bool IsNewcomer => json.Is("newcomer");

    /// <summary>Whether it is a reward already, with all that clients show.</summary>
    public bool IsReward => json.ContainsKey("type");
}
