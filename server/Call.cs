using System.Globalization;
using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>
/// One request, as an action sees it. The action changes the player's records through <see cref="Set"/>, <see cref="Add"/> and
/// <see cref="Remove"/>: the reply is made of those changes, and they are undone when the action ends in an error.
/// </summary>
/// <param name="language">What the client speaks, for those who have not signed in.</param>
internal sealed class Call(Game game, PlayerState? player, string? language, string path, ILookup<string, Parameter> parameters)
{
    private readonly Changes _changes = new(game.Time.GetUtcNow());
    private readonly Stack<Action> _undo = [];
    private readonly List<Action> _news = [];

    /// <summary>For what happens without a request, at a moment that may have passed.</summary>
    public Call(Game game, PlayerState player, DateTimeOffset now) : this(game, player, null, "", Enumerable.Empty<Parameter>().ToLookup(sent => sent.Name)) => Now = now;

    public Game Game => game;
    public World World => game.World;
    public Random Random => game.Random;
    /// <summary>For what others do meanwhile, so that the luck of the player's own deeds doesn't hang on it.</summary>
    public Random Elsewhere => field ??= new(Scatter(Now.ToUnixTimeMilliseconds() + Player.Id));
    public DateTimeOffset Now { get; } = game.Time.GetUtcNow();
    public PlayerState Player => player!;
    public JsonObject Account => Player.Account;
    public JsonObject Character => Player.Character;
    /// <summary>Whether news reach the player at once. Those that are sent before are heard by nobody.</summary>
    public bool HasListener => game.Pushes.SessionsOn(RealtimeChannels.PlayerInRealm(Player)).Count > 0;
    public string Path => path;

    /// <summary>The player's crew, with those who were dismissed and can be called back.</summary>
    public IEnumerable<CrewRecord> Crew => CrewRecord.Of(Character, this);

    /// <summary>Those who sleep in the stasis vault.</summary>
    public IEnumerable<FrozenRecord> Frozen => FrozenRecord.Of(Character, this);

    public RightsRecord Rights => RightsRecord.Of(Player, this);

    public IEnumerable<ItemRecord> Items => Character[ItemRecord.List].Objects().Select(item => new ItemRecord(item, this));

    public IEnumerable<MissionRecord> Missions => Character[MissionRecord.List].Objects().Select(mission => new MissionRecord(mission, this));
    public IEnumerable<DisputeRecord> Disputes => Character[DisputeRecord.List].Objects().Select(dispute => new DisputeRecord(dispute, this));

    /// <summary>The timed events that have been announced and aren't settled.</summary>
    public IEnumerable<EventRecord> Events => EventRecord.Of(Character, this);

    public IEnumerable<ShipRecord> Ships => ShipRecord.Of(Player, this);

    public ShipRecord CurrentShip => ShipRecord.CurrentOf(Player, this);

    public IEnumerable<VoyageRecord> Voyages => Character[VoyageRecord.List].Objects().Select(voyage => new VoyageRecord(voyage, this));

    /// <summary>The voyages that can begin now.</summary>
    public IEnumerable<VoyageOfferRecord> VoyageOffers => Character[VoyageOfferRecord.OffersKey].Objects().Select(offer => new VoyageOfferRecord(offer, this));

    /// <summary>The missions that factions offer, and those under way.</summary>
    public IEnumerable<ShuttleAdventureRecord> ShuttleAdventures => Character[ShuttleAdventureRecord.List].Objects().Select(adventure => new ShuttleAdventureRecord(adventure, this));

    public string PathEnd => path[(path.LastIndexOf('/') + 1)..];

    /// <summary>The other captains, as the player meets them now.</summary>
    public Captains Captains => new(World, Player, Now);

    /// <summary>The fleets and squadrons, as the player finds them now.</summary>
    public Fleets Fleets => field ??= new(World, Player, Captains);

    /// <summary>The player's own fleet and squadron; null without one.</summary>
    public MembershipRecord? Fleet => MembershipRecord.Of(Player, MembershipRecord.Fleet, this);
    public MembershipRecord? Squad => MembershipRecord.Of(Player, MembershipRecord.Squad, this);

    private string? Language => player?.Language ?? language;

    /// <summary>Replaces the list of changes as the reply, for the few requests that answer in another form.</summary>
    public JsonNode? Answer { get; set; }

    /// <summary>Whether the state must be saved. A GET that changes what no reply shows, such as tokens, sets it by hand.</summary>
    public bool HasChanges { get; set; }

    public bool Has(string name) => parameters.Contains(name);

    public string Text(string name) =>
        parameters[name].FirstOrDefault()?.Value ?? throw new DeveloperError(400, $"Missing parameter: {name}");

    public int Int(string name) => ToInt(name, Text(name));

    public long Long(string name) => long.TryParse(Text(name), CultureInfo.InvariantCulture, out var number) ? number : throw NoNumber(name);

    public double Number(string name) => double.TryParse(Text(name), CultureInfo.InvariantCulture, out var number) && double.IsFinite(number) ? number : throw NoNumber(name);

    public List<int> Ints(string name) => [.. parameters[name].Select(sent => ToInt(name, sent.Value))];

    /// <summary>A map of numbers, such as how many of each item.</summary>
    public Dictionary<int, int> IntMap(string name) => Map(name, index => ToInt(name, index), value => ToInt(name, value));

    public Dictionary<string, string> TextMap(string name) => Map(name, static index => index, static value => value);

    public List<string> Texts(string name) => [.. parameters[name].Select(sent => sent.Value)];

    /// <summary>The client writes "true", "True" or "1", depending on the request.</summary>
    public bool Flag(string name) => Text(name).ToLowerInvariant() switch
    {
        "true" or "1" => true,
        "false" or "0" => false,
        _ => throw new DeveloperError(400, $"{name} isn't true or false"),
    };

    /// <summary>Changes one value of a record. A list whose elements have no ids is set as a whole.</summary>
    public void Set(JsonObject record, string key, JsonNode? value)
    {
        var (isNew, old) = (!record.ContainsKey(key), record[key]);
        record[key] = value;
        Changed(() =>
        {
            if (isNew)
                record.Remove(key);
            else
                record[key] = old;
        });
        _changes.Value(record, key, value);
    }

    public void Add(JsonArray list, JsonObject record)
    {
        list.Add(record);
        Changed(() => list.Remove(record));
        _changes.Added(list, record);
    }

    public void Remove(JsonObject record)
    {
        _changes.Deleted(record);
        var list = record.Parent!.AsArray();
        var at = list.IndexOf(record);
        list.RemoveAt(at);
        Changed(() => list.Insert(at, record));
    }

    /// <summary>Changes one of the <see cref="PlayerState.Hidden"/> values, which no client sees.</summary>
    public void Remember(string key, JsonNode? value)
    {
        var (hidden, old) = (Player.Hidden, Player.Hidden[key]);
        if (value is null)
            hidden.Remove(key);
        else
            hidden[key] = value;
        Changed(() =>
        {
            if (old is null)
                hidden.Remove(key);
            else
                hidden[key] = old;
        });
    }

    /// <summary>Changes one value of a hidden record.</summary>
    public void Remember(string record, string key, JsonNode value)
    {
        var changed = Player.Hidden[record]?.DeepClone().AsObject() ?? [];
        changed[key] = value;
        Remember(record, changed);
    }

    /// <summary>Changes one value of a record inside a hidden one.</summary>
    public void Remember(string record, string entry, string key, JsonNode value)
    {
        var changed = Player.Hidden[record]?[entry]?.DeepClone().AsObject() ?? [];
        changed[key] = value;
        Remember(record, entry, changed);
    }

    /// <summary>Takes one value out of a hidden record, if it is there.</summary>
    public void Forget(string record, string key)
    {
        if (Player.Hidden[record] is not JsonObject known || !known.ContainsKey(key))
            return;
        var others = known.DeepClone().AsObject();
        others.Remove(key);
        Remember(record, others);
    }

    /// <summary>Tells all that counts deeds what the player has done. An action does so when it is sure that nothing is refused any more.</summary>
    public void Did(string kind, int count = 1, JsonObject? with = null) => game.Routes.Result.Tell(this, new(kind, count, with));

    /// <summary>Puts a value into the reply as if it had changed; it isn't saved.</summary>
    public void Show(JsonObject record, string key, JsonNode? value) => _changes.Value(record, key, value);

    /// <summary>Puts a record into the reply as if it had come to a list; it isn't saved.</summary>
    public void Show(JsonArray list, JsonObject record) => _changes.Added(list, record);

    /// <summary>Answers with values as they are, without those that the record doesn't have.</summary>
    public void Repeat(JsonObject record, params IEnumerable<string> keys)
    {
        foreach (var key in keys.Where(record.ContainsKey))
            Show(record, key, record[key]);
    }

    /// <summary>Answers something that only the caller reads, and that isn't part of the state.</summary>
    public void Ephemeral(string key, JsonNode? value) => _changes.Ephemeral(key, value);

    /// <summary>Sends the player news of a type, such as "MAILBOX.UPDATE", unless the action fails. Players may be others than the one who asks.</summary>
    public void PushNews(PlayerState to, string type, string text = "", params IEnumerable<string> parameters) =>
        _news.Add(() => game.Pushes.AddNews(to, type, text, parameters));

    /// <summary>Sends a message of a chat to all who listen to one of the channels, unless the action fails.</summary>
    /// <param name="topic">As for <see cref="Pushes.Add"/>.</param>
    public void Push(IReadOnlyList<string> channels, JsonObject message, string? topic) => _news.Add(() =>
    {
        foreach (var channel in channels)
            game.Pushes.Add(channel, message, topic);
    });

    public JsonNode ToReply()
    {
        var reply = Answer ?? _changes.ToReply();
        WorldTexts.Translate(reply, World, Language);
        return reply;
    }

    /// <summary>How the player writes numbers.</summary>
    public CultureInfo Culture => WorldTexts.CultureOf(World, Language);

    /// <summary>A whole number as the player's language writes it: Spanish leaves four digits together, and parts more by a space.</summary>
    public string Write(int number) => Culture.Name != "es" ? number.ToString("N0", Culture)
        : number.ToString(number < 10_000 ? "0" : "#,0", CultureInfo.InvariantCulture).Replace(',', '\u202F');

    public string Translate(string text) => WorldTexts.Translate(text, World, Language);

    /// <summary>Tells what there is to be told once the action has succeeded.</summary>
    public void SendNews() => _news.ForEach(send => send());

    /// <summary>Takes back what the action has changed so far.</summary>
    public void Undo()
    {
        while (_undo.TryPop(out var undo))
            undo();
    }

    private void Changed(Action undo)
    {
        HasChanges = true;
        _undo.Push(undo);
    }

    private Dictionary<TKey, TValue> Map<TKey, TValue>(string name, Func<string, TKey> readIndex, Func<string, TValue> readValue) where TKey : notnull
    {
        var map = new Dictionary<TKey, TValue>();
        foreach (var sent in parameters[name])
            if (!map.TryAdd(readIndex(sent.Index), readValue(sent.Value)))
                throw new DeveloperError(400, $"{name} has \"{sent.Index}\" twice");
        return map;
    }

    private static int ToInt(string name, string text) => int.TryParse(text, CultureInfo.InvariantCulture, out var number)
        ? number
        : throw new DeveloperError(400, $"{name} isn't a whole number");

    // Neighbouring seeds begin with neighbouring numbers.
    private static int Scatter(long moment) => (int)(unchecked((ulong)moment * 0x9E3779B97F4A7C15) >> 33);

    private static DeveloperError NoNumber(string name) => new(400, $"{name} isn't such a number");
}
