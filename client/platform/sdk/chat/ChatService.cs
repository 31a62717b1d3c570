namespace Core.Platform.SDK.Chat;

/// <summary>The platform's chat rooms of the player who is signed in.</summary>
public sealed class ChatService(PlatformService platform, IPlatformRequester requester)
{
    private const string BaseUri = "/object/chatV2";

    private string Own => $"{BaseUri}/{platform.User.id}";

    public Promise<Message> SendMessage(string roomId, string message) =>
        requester.Request<SendChatResponse>(Method.POST, $"{Own}/messages", new SendChatRequest { roomId = roomId, content = message }, true).Map(reply => reply.message);

    public Promise<List<RoomInfo>> GetMyRooms() => requester.Request<GetMyRoomsResponse>(Method.GET, $"{Own}/rooms", null, true).Map(reply => reply.rooms);

    public Promise<RoomInfo> CreateRoom(string roomName, bool keepSubscribed, List<long> players) => requester.Request<CreateRoomResponse>(
        Method.POST, $"{Own}/rooms", new CreateRoomRequest { roomName = roomName, keepSubscribed = keepSubscribed, players = players }, true).Map(reply => reply.room);

    public Promise<EmptyResponse> LeaveRoom(string roomId) =>
        requester.Request<EmptyResponse>(Method.DELETE, $"{Own}/rooms?roomId={Uri.EscapeDataString(roomId)}", null, true);
}

public sealed class SendChatRequest
{
    public string roomId = "";
    public string content = "";
}

public sealed class SendChatResponse
{
    public Message message = new();
}

public sealed class GetMyRoomsResponse
{
    public List<RoomInfo> rooms = [];
}

public sealed class CreateRoomRequest
{
    public string roomName = "";
    public bool keepSubscribed;
    public List<long> players = [];
}

public sealed class CreateRoomResponse
{
    public RoomInfo room = new();
}

public sealed class RoomInfo
{
    public string id = "";
    public string name = "";
    public bool keepSubscribed;
    public List<long> players = [];
}
