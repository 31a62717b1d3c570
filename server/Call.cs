using System.Globalization;
using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>
/// One request, as an action sees it. An action checks its parameters first, then changes the player's
/// records through <see cref="Set"/>, <see cref="Add"/> and <see cref="Remove"/>: the reply is made of those changes.
/// </summary>
internal sealed class Call(Game game, PlayerState? player, string pathEnd, ILookup<string, string> parameters)
{
    private readonly Changes _changes = new(game.Time.GetUtcNow());

    public Game Game => game;
    public World World => game.World;
    public DateTimeOffset Now => game.Time.GetUtcNow();
    public PlayerState Player => player!;
    public JsonObject Account => Player.Account;
    public JsonObject Character => Player.Character;
    public string PathEnd => pathEnd;

    /// <summary>Replaces the list of changes as the reply, for the few requests that answer in another form.</summary>
    public JsonNode? Answer { get; set; }

    /// <summary>For a request that waits; it runs after the action, while others are answered.</summary>
    public Func<CancellationToken, Task<JsonNode>>? AnswerLater { get; set; }

    /// <summary>Whether the state must be saved.</summary>
    public bool HasChanges { get; private set; }

    public bool Has(string name) => parameters.Contains(name);

    public string Text(string name) =>
        parameters[name].FirstOrDefault() ?? throw new GameError(400, $"Missing parameter: {name}");

    public int Int(string name) => ToInt(name, Text(name));

    public List<int> Ints(string name) => [.. parameters[name].Select(text => ToInt(name, text))];

    public List<string> Texts(string name) => [.. parameters[name]];

    /// <summary>The client writes "true", "True" or "1", depending on the request.</summary>
    public bool Flag(string name) => Text(name).ToLowerInvariant() switch
    {
        "true" or "1" => true,
        "false" or "0" => false,
        _ => throw new GameError(400, $"{name} isn't true or false"),
    };

    /// <summary>Changes one value of a record. A list whose elements have no ids is set as a whole.</summary>
    public void Set(JsonObject record, string key, JsonNode? value)
    {
        HasChanges = true;
        record[key] = value;
        _changes.Value(record, key, value);
    }

    public void Add(JsonArray list, JsonObject record)
    {
        HasChanges = true;
        list.Add(record);
        _changes.Added(list, record);
    }

    public void Remove(JsonObject record)
    {
        HasChanges = true;
        _changes.Deleted(record);
        record.Parent!.AsArray().Remove(record);
    }

    /// <summary>Puts a value into the reply as if it had changed; it isn't saved.</summary>
    public void Show(JsonObject record, string key, JsonNode? value) => _changes.Value(record, key, value);

    /// <summary>Answers something that only the caller reads, and that isn't part of the state.</summary>
    public void Ephemeral(string key, JsonNode? value) => _changes.Ephemeral(key, value);

    public JsonNode ToReply() => Answer ?? _changes.ToReply();

    private static int ToInt(string name, string text) => int.TryParse(text, CultureInfo.InvariantCulture, out var number)
        ? number
        : throw new GameError(400, $"{name} isn't a whole number");
}
