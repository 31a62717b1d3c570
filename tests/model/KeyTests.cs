using System.Collections;
using System.Diagnostics;
using System.Diagnostics.CodeAnalysis;
using Core.Serialization.SmallerJSON;
using Game.Archetype;
using LocalServer;

namespace Tests.Model;

/// <summary>
/// The server and the records name their keys independently. The sample player has something of everything, so that a
/// key which only one side knows is a mistake.
/// </summary>
public class KeyTests : GameTest
{
    // The store finds records by their ids, and a list of one kind of archetype doesn't look at the type.
    private static readonly string[] _readByOthers =
    [
        "ArchetypeCache.id", "ConfigFromServer.id", "FleetBossBattlesRoot.id", "PinnedCrewRoot.id", "StasisPinsRoot.id", "Account.character.navmap.id",
        "ConfigFromServer.crew_exp_trainings[].type", "ConfigFromServer.honorable_citations[].type", "Account.replicator_ration_types[].type",
    ];

    private const int BattleQuest = 6550;

    [Fact]
    public void EveryKeyThatIsSentIsReadAndEveryKeyThatARecordReadsIsSent()
    {
        LoadConfig();
        SignInAsVeteran();
        Server.Edit(player =>
        {
            // The message of the day has been told with the first reply.
            player.Hidden.Remove("message_told_until");
            // The dispute's talks, whose answers bring points, are over.
            var talks = player.Character["accepted_missions"]!.AsArray().First(mission => mission!.AsObject().Text("symbol") == "lantern_accord")!;
            talks["current_quest"] = Missions.Quest(new World(), new(talks["quests"]![0]!.AsObject())).Json;
        });
        var keys = new Keys();
        Load(new ConfigFromServer(), keys, LoginMessages.Config(), "config");
        Load(new ConfigFromServer(), keys, NetMsg.Get("config/platform"), "config");
        foreach (var (wireType, data) in Send(LoginMessages.Player()))
            Load(wireType == "player" ? Account.Instance : NewRecord(wireType), keys, data);
        var ids = new[] { "crew", "items", "ships", "archetypes" }.SelectMany(file => new World()[file].AsArray()).Select(archetype => (int)archetype!["id"]!);
        Load(new PlayerPublic(), keys, NetMsg.Get($"player/inspect/{Account.Instance.id}"), "player");
        // A friend, and somebody who has been asked.
        foreach (var other in new[] { 9055, 9067 }) Load(new PlayerPublic(), keys, NetMsg.Get($"player/inspect/{other}"), "player");
        Load(Character.Get, keys, NetMsg.Get("character/refresh_all_factions"), "character");
        // A conflict that brings something with every critical success.
        Load(new Conflict.ConflictQuest(), keys, Send(MissionMessages.ConflictInfo(6501, isContinuum: false, Quest.MasteryLevel.Standard)));
        // Somebody to fight.
        Load(new Quest.ShipBattleQuest(), keys, Send(ShipBattleMessages.ReplayDescription(BattleQuest)));
        Load(new ArchetypeCache(), keys, NetMsg.Post("archetype/batch_update").ArrayParam("ids", ids), "archetype_cache");

        AssertNone("Sent, but read by nobody", keys.SentInVain.Except(_readByOthers));
        AssertNone("Read, but never sent", keys.ReadInVain);
    }

    private static void AssertNone(string what, IEnumerable<string> keys)
    {
        var list = string.Join("\n", keys);
        Assert.True(list.Length == 0, $"{what}:\n{list}");
    }

    private static ISerializable NewRecord(string wireType) => typeof(Account).Assembly.GetTypes()
        .Where(type => type.IsAssignableTo(typeof(NetMsg.IRootObject)) && !type.IsAbstract)
        .Select(type => (NetMsg.IRootObject)Activator.CreateInstance(type)!)
        .First(record => record.GetObjectTypeName() == wireType) as ISerializable ?? throw new KeyNotFoundException(wireType);

    /// <summary>The records of a reply by their wire types.</summary>
    private static Dictionary<string, object?> Send(NetMsg.Builder request)
    {
        NetMsg.Response? reply = null;
        request.OnSuccess(r => reply = r).Send();
        RunUntil(() => reply is not null);
        return ((IList)Json.Deserialize(reply!.RequestBytes)!).Cast<IDictionary<string, object?>>()
            .SelectMany(records => records).Where(record => record.Key != "action").ToDictionary();
    }

    private static void Load(ISerializable record, Keys keys, NetMsg.Builder request, string wireType) => Load(record, keys, Send(request)[wireType]);

    private static void Load(ISerializable record, Keys keys, object? data) =>
        JsonSerializable.Deserialize(record, (IDictionary<string, object?>)keys.Watch(record.GetType().Name, data)!, ListMode.kReplace);

    /// <summary>Keys by their way from the loaded record, "Account.character.crew[].level". All records of a list share theirs.</summary>
    private sealed class Keys
    {
        private readonly HashSet<(string Path, string Key)> _sent = [];
        private readonly Dictionary<(string Path, string Key), Type> _read = [];

        /// <summary>The keys that are sent and that no record reads.</summary>
        public IEnumerable<string> SentInVain => _sent.Where(key => !_read.ContainsKey(key)).Select(key => $"{key.Path}.{key.Key}");

        /// <summary>The keys that are read but never sent, wherever records of the class come.</summary>
        public IEnumerable<string> ReadInVain
        {
            get
            {
                var classes = _read.ToLookup(read => read.Key.Path, read => read.Value);
                var sent = _sent.SelectMany(key => classes[key.Path].Select(type => (type, key.Key))).ToHashSet();
                return _read.Select(read => (read.Value, read.Key.Key)).Distinct().Where(read => !sent.Contains(read)).Select(read => $"{read.Value.Name}: {read.Key}").Order();
            }
        }

        public object? Watch(string path, object? data) => data switch
        {
            IDictionary<string, object?> record => new Record(this, path, record),
            IList list => list.Cast<object?>().Select(element => Watch(path + "[]", element)).ToList(),
            _ => data,
        };

        public void Send(string path, string key) => _sent.Add((path, key));

        public void Read(string path, string key)
        {
            if (!_read.ContainsKey((path, key))) _read[(path, key)] = Reader();
        }

        // The record that reads is found on the stack, since the stream doesn't tell.
        private static Type Reader() => new StackTrace().GetFrames()
            .Select(frame => frame.GetMethod()!).First(method => method.Name == "Serialize" && typeof(ISerializable).IsAssignableFrom(method.DeclaringType)).DeclaringType!;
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
            _values = data.ToDictionary(value => value.Key, value => keys.Watch($"{path}.{value.Key}", value.Value));
            foreach (var key in data.Keys) keys.Send(path, key);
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
            _keys.Read(_path, key);
            return _values;
        }

        // A map of names is read by going through it.
        private Dictionary<string, object?> All()
        {
            foreach (var key in _values.Keys) _keys.Read(_path, key);
            return _values;
        }
    }
}
