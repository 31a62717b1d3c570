using System.Globalization;

namespace Core.Platform.SDK.Chat;

public delegate void OnRoomAddedDelegate(Room room);

/// <summary>Keeps the player's rooms as the platform has them, and the player in those that are never left.</summary>
public abstract class ChatProvider : Component
{
    private readonly List<Room> _rooms = [];
    private OnRoomAddedDelegate? _onRoomAdded;

    public IReadOnlyList<Room> MyRooms => _rooms;

    public Room? GeneralRoom => Find("general").FirstOrDefault();
    public Room? GuildRoom => Find("group").FirstOrDefault();
    public List<Room> DirectMessageRooms => [.. Find("direct")];
    public List<Room> AlwaysSubscribedRooms => _rooms.FindAll(room => room.KeepSubscribed);

    protected PlatformService Platform { get; private set; } = null!;

    /// <summary>Connects, and follows what changes from then on.</summary>
    public void Initialize(PlatformService platform)
    {
        Platform = platform;
        Connect().FlatMap(_ => FetchAndUpdateRooms()).Then(_ =>
        {
            foreach (var change in new[] { "GROUP.MEMBERSHIP", "CHAT.ROOM_CREATED", "SOCIAL.UPDATE" }) platform.Notification.Subscribe(change, _ => FetchAndUpdateRooms());
        }).Error(error => Log.Error($"The chat rooms can't be had: {error}"));
    }

    public abstract Promise<Room> CreatePrivateRoom(List<long> players);

    /// <summary>Has one listener, the latest.</summary>
    public void AddOnRoomAdded(OnRoomAddedDelegate callback) => _onRoomAdded = callback;

    public void AddRoom(Room room)
    {
        if (_rooms.Exists(known => known.Id == room.Id)) return;
        _rooms.Add(room);
        _onRoomAdded?.Invoke(room);
    }

    /// <summary>Leaves all rooms and enters those that there are now.</summary>
    public Promise<List<Room>> FetchAndUpdateRooms() => FetchMyRooms().FlatMap(rooms =>
    {
        foreach (var room in _rooms) room.Leave();
        _rooms.Clear();
        _rooms.AddRange(rooms);
        return JoinRooms(AlwaysSubscribedRooms);
    });

    public static Promise<List<Room>> JoinRooms(List<Room> rooms) => Promise.Sequence(rooms.ConvertAll(room => room.Join(null)));

    public virtual string SubstituteEmoji(string text) => text;

    /// <summary>The name is the same whoever begins to talk.</summary>
    public static string CreateRoomNameFromGamerTags(IEnumerable<long> players) =>
        $"direct-{string.Join('-', players.Select(player => player.ToString(CultureInfo.InvariantCulture)).Order(StringComparer.Ordinal))}";

    protected abstract Promise<Unit> Connect();

    protected abstract Promise<List<Room>> FetchMyRooms();

    private IEnumerable<Room> Find(string kind) => _rooms.Where(room => room.Name.StartsWith(kind, StringComparison.Ordinal));
}
