using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>
/// One player's saved state: records by wire type, with the client's own keys. Later features add
/// theirs the same way, either inside "player" or "character" or beside them.
/// </summary>
public sealed class PlayerState(JsonObject state)
{
    // The key stands out, since no key of the client may be called the same.
    private const string Records = "$records";

    private const string Veteran = "is_veteran", Since = "created", LastId = "last_id", VersionKey = "version";

    // Between them are the tasks, seasons and events of the world, which lie in the same lists as the player's own.
    private const int WorldsFirst = 5000, WorldsEnd = 100_000;

    private const string NameKey = "display_name", PictureKey = "crew_avatar", LanguageKey = "lang", PositionKey = "location", TaughtKey = "npe_complete", UnnamedKey = "using_default_name";

    public int Id => Account.Int("id");

    public JsonObject Account => this["player"];

    public JsonObject Character => this["character"];

    /// <summary>The captain's.</summary>
    internal int CharacterId => Character.Int("id");
    internal int Level => new CaptainRecord(Character).Level;

    /// <summary>The game's settings, some of which are the player's own.</summary>
    internal JsonObject Settings => Account["environment"]!.AsObject();

    /// <summary>Null as long as the player has chosen none.</summary>
    internal string? Language => (string?)Account[LanguageKey];

    /// <summary>Where the captain's ship is.</summary>
    internal PositionRecord Position => new(Character[PositionKey]!.AsObject());

    /// <summary>Whether the captain has been shown the first steps.</summary>
    internal bool IsTaught => Account.Is(TaughtKey);

    /// <summary>Whether the player was put into the middle of the game, in place of beginning it.</summary>
    internal bool IsVeteran { get => Hidden.Is(Veteran); set => Hidden[Veteran] = value; }

    /// <summary>See <see cref="SaveSteps"/>. 0 for whoever was saved before there were versions.</summary>
    internal int Version { get => Hidden.Int(VersionKey, 0); set => Hidden[VersionKey] = value; }

    /// <summary>The fleet and the squadron to which the player belongs; null without one.</summary>
    internal MembershipRecord? Fleet => MembershipRecord.Of(this, MembershipRecord.Fleet);
    internal MembershipRecord? Squad => MembershipRecord.Of(this, MembershipRecord.Squad);

    /// <summary>0 without one.</summary>
    internal int FleetId => Fleet?.Id ?? 0;
    internal int SquadId => Squad?.Id ?? 0;

    /// <summary>What other captains know: the id of the account, the name and the picture.</summary>
    internal long Kelmid => Account.Long("kelmid");
    internal string Name => Character.Text(NameKey);
    internal bool HasChosenName => !Character.Is(UnnamedKey);
    internal JsonObject Avatar { get => Character[PictureKey]!.AsObject(); set => Character[PictureKey] = value; }

    /// <summary>The record of a wire type that exists once per player.</summary>
    public JsonObject this[string wireType] => state.Child(Records).Child(wireType);

    /// <summary>The records beside the player and the character.</summary>
    public IEnumerable<JsonObject> Others =>
        state.Child(Records).Where(record => record.Key is not ("player" or "character")).Select(record => record.Value!.AsObject());

    /// <summary>The data that the server remembers and the client never sees.</summary>
    public JsonObject Hidden => state.Child("hidden");

    /// <summary>Since when the player has been in the Reach.</summary>
    public DateTimeOffset? Created => Hidden[Since] is { } created ? Moment.Read(created) : null;

    /// <summary>The id of a player's account, which is beyond 32 bits, as those of a large server are.</summary>
    public static long KelmidOf(int id) => 7_000_000_000 + id;

    public static int CharacterIdOf(int id) => 500_000 + id;

    /// <summary>Keeps a choice that the client makes for itself.</summary>
    internal void Prefer(Call call, string key, JsonNode value) => call.Set(Character["character_preferences"]!.AsObject(), key, value);

    internal void Speak(Call call, string language) => call.Set(Account, LanguageKey, language);

    internal void Move(Call call, PositionRecord position) => call.Set(Character, PositionKey, position.Json);

    internal void EndTeaching(Call call) => call.Set(Account, TaughtKey, true);

    /// <param name="isChosen">Whether it is the player who wants to be called so.</param>
    internal void Rename(Call call, string name, bool isChosen = false)
    {
        call.Set(Character, NameKey, name);
        if (isChosen)
            call.Set(Character, UnnamedKey, false);
    }

    internal void ChangePicture(Call call, JsonObject avatar) => call.Set(Character, PictureKey, avatar);

    /// <summary>What everybody is called who has chosen no name.</summary>
    internal static string FirstName(World world) => world["start"]["character"]!.Text(NameKey);

    /// <summary>An id that no record of this player has had.</summary>
    public int NextId()
    {
        var id = Hidden.Int(LastId, 0) + 1;
        if (id is >= WorldsFirst and < WorldsEnd)
            id = WorldsEnd;
        Hidden[LastId] = id;
        return id;
    }

    /// <summary>Leaves those up to a number to the data of a player in the middle of the game.</summary>
    internal void SkipIds(int upTo) => Hidden[LastId] = upTo;

    /// <summary>Makes it the state of a new player.</summary>
    internal void Begin(int id, DateTimeOffset now)
    {
        Account["id"] = id;
        Account["kelmid"] = KelmidOf(id);
        Hidden[Since] = Moment.CountUp(now);
    }

    /// <summary>Forgets all that the player has done. What he signs in with stays.</summary>
    internal void Clear()
    {
        var kept = new[] { "email", "password" }.Where(Hidden.ContainsKey).ToDictionary(key => key, key => Hidden[key]?.DeepClone());
        state.Clear();
        foreach (var (key, value) in kept)
            Hidden[key] = value;
    }

    internal JsonObject Copy() => state.DeepClone().AsObject();

    /// <summary>Takes the place of another state of the same player.</summary>
    internal void Become(PlayerState other)
    {
        if (other.Id != Id)
            throw new InvalidOperationException($"Player {Id} can't have the state of {other.Id}");
        state.Clear();
        var copy = other.Copy();
        var fields = copy.ToList();
        copy.Clear();
        foreach (var (key, value) in fields)
            state[key] = value;
    }

    internal static bool IsRoot(JsonNode node) => node.Parent is { Parent: JsonObject } parent && parent.GetPropertyName() == Records;
}
