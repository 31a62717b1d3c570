using System.Collections;
using System.Diagnostics.CodeAnalysis;
using Core.Serialization.SmallerJSON;
using Game.Archetype;
using Game.CaptainsBridge;
using Game.FleetBossBattles;
using LocalServer;

namespace Tests.Model;

/// <summary>
/// The server and the records name their keys independently. The sample player has something of everything, so that a
/// key which only one side knows is a mistake.
/// </summary>
public class KeyTests : GameTest
{
    /// <summary>Add the lists and records of an area here once both sides have them.</summary>
    [Theory]
    [InlineData("character.items")]
    [InlineData("character.crew_shares")]
    [InlineData("character.crew")]
    [InlineData("character.ships")]
    [InlineData("character.shuttle_adventures")]
    [InlineData("character.gauntlets")]
    [InlineData("character.pvp_divisions")]
    [InlineData("character.pvp_timer")]
    [InlineData("character.pvp_tickets")]
    [InlineData("character.stimpack")]
    [InlineData("character.voyage_descriptions")]
    [InlineData("character.voyage")]
    [InlineData("character.voyage_summaries")]
    [InlineData("character.crew_avatar")]
    [InlineData("character.events")]
    [InlineData("character.factions")]
    [InlineData("fleet")]
    [InlineData("squad")]
    [InlineData("entitlements")]
    [InlineData("character.daily_activities")]
    [InlineData("character.daily_rewards_state")]
    [InlineData("character.daily_free_pull")]
    [InlineData("character.zarvo")]
    [InlineData("character.starbase")]
    [InlineData("character.starbase_rooms")]
    [InlineData("character.location")]
    [InlineData("character.boost_windows")]
    [InlineData("character.cadet_tickets")]
    [InlineData("character.stored_immortals")]
    [InlineData("character.character_preferences")]
    [InlineData("character.crew_collection_buffs")]
    [InlineData("character.behold_reward_rolls")]
    [InlineData("character.spendings_tracker")]
    [InlineData("adaptive_offer")]
    [InlineData("environment")]
    [InlineData("motd")]
    [InlineData("chats")]
    [InlineData("locationInfo")]
    public void EveryKeyThatIsSentIsReadAndEveryKeyThatIsReadIsSent(string area)
    {
        LoadConfig();
        SignInAsVeteran();
        var keys = new Keys();
        Load(Account.Instance, keys, LoginMessages.Player(), "player");
        AssertAlike(keys, key => key.StartsWith(area + "[") || key.StartsWith(area + "."));
    }

    [Fact]
    public void EveryKeyOfAnArchetypeIsKnownToBothSides()
    {
        LoadConfig();
        var keys = new Keys();
        var ids = new[] { "crew", "items", "ships", "archetypes" }.SelectMany(file => new World()[file].AsArray()).Select(archetype => (int)archetype!["id"]!);
        Load(new ArchetypeCache(), keys, NetMsg.Post("archetype/batch_update").ArrayParam("ids", ids), "archetype_cache");
        // Of the reply itself.
        AssertAlike(keys, key => key != "id");
    }

    [Fact]
    public void EveryKeyBesideThePlayerIsKnownToBothSides()
    {
        LoadConfig();
        SignInAsVeteran();
        var keys = new Keys();
        Load(Account.Instance, keys, LoginMessages.Player(), "player");
        Load(new CaptainsBridgeRoot(), keys, LoginMessages.Player(), CaptainsBridgeRoot.TypeSymbol);
        Load(new FleetBossBattlesRoot(), keys, LoginMessages.Player(), FleetBossBattlesRoot.TypeSymbol);
        var parts = new[] { "captain_bridges.", "statuses[].", "groups[].", "env." };
        AssertAlike(keys, key => Array.Exists(parts, key.StartsWith));
    }

    private static void AssertAlike(Keys keys, Func<string, bool> isMeant)
    {
        // Pictures, rewards and the like come in many places, and not with all their keys in each.
        var names = keys.Sent.Select(Name).ToHashSet();
        Assert.Contains(keys.Sent, key => isMeant(key));
        Assert.Equal([], keys.Sent.Where(isMeant).Except(keys.Read));
        Assert.Equal([], keys.Read.Where(key => isMeant(key) && !names.Contains(Name(key))));
    }

    private static string Name(string key) => key[(key.LastIndexOf('.') + 1)..];

    private static void Load(ISerializable record, Keys keys, NetMsg.Builder request, string wireType)
    {
        NetMsg.Response? reply = null;
        request.OnSuccess(r => reply = r).Send();
        RunUntil(() => reply is not null);
        var data = ((IList)Json.Deserialize(reply!.RequestBytes)!).Cast<IDictionary<string, object?>>().Select(records => records[wireType]).First();
        JsonSerializable.Deserialize(record, (IDictionary<string, object?>)keys.Watch("", data)!, ListMode.kReplace);
    }

    /// <summary>Keys by their way from the player, "character.crew[].level". All records of a list share theirs.</summary>
    private sealed class Keys
    {
        public HashSet<string> Sent { get; } = [];
        public HashSet<string> Read { get; } = [];

        public object? Watch(string path, object? data) => data switch
        {
            IDictionary<string, object?> record => new Record(this, path.Length == 0 ? "" : path + ".", record),
            IList list => list.Cast<object?>().Select(element => Watch(path + "[]", element)).ToList(),
            _ => data,
        };
    }

    /// <summary>A parsed object that notes what it is asked for.</summary>
    private sealed class Record : IDictionary<string, object?>
    {
        private readonly Dictionary<string, object?> _values;
        private readonly Keys _keys;
        private readonly string _path;

        public Record(Keys keys, string path, IDictionary<string, object?> data)
        {
            (_keys, _path) = (keys, path);
            _values = data.ToDictionary(value => value.Key, value => keys.Watch(path + value.Key, value.Value));
            keys.Sent.UnionWith(data.Keys.Select(key => path + key));
        }

        public ICollection<string> Keys => All().Keys;
        public ICollection<object?> Values => All().Values;
        public int Count => _values.Count;
        public bool IsReadOnly => true;

        public object? this[string key]
        {
            get => Note(key)[key];
            set => throw new NotSupportedException();
        }

        public bool ContainsKey(string key) => Note(key).ContainsKey(key);
        public bool TryGetValue(string key, [MaybeNullWhen(false)] out object? value) => Note(key).TryGetValue(key, out value);
        public IEnumerator<KeyValuePair<string, object?>> GetEnumerator() => All().GetEnumerator();
        IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

        public bool Contains(KeyValuePair<string, object?> item) => throw new NotSupportedException();
        public void CopyTo(KeyValuePair<string, object?>[] array, int arrayIndex) => throw new NotSupportedException();
        public void Add(string key, object? value) => throw new NotSupportedException();
        public void Add(KeyValuePair<string, object?> item) => throw new NotSupportedException();
        public bool Remove(string key) => throw new NotSupportedException();
        public bool Remove(KeyValuePair<string, object?> item) => throw new NotSupportedException();
        public void Clear() => throw new NotSupportedException();

        private Dictionary<string, object?> Note(string key)
        {
            _keys.Read.Add(_path + key);
            return _values;
        }

        // A map of names is read by going through it.
        private Dictionary<string, object?> All()
        {
            _keys.Read.UnionWith(_values.Keys.Select(key => _path + key));
            return _values;
        }
    }
}
