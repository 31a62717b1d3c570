using Core.Service;

namespace Core.Platform.SDK.Chat;

public delegate void OnMessageReceivedDelegate(Message message);

/// <summary>A chat room with what was said since the player joined it. How it talks to the platform is up to its kind.</summary>
public abstract class Room(string id, string name, bool keepSubscribed, bool filterFromBlocked)
{
    private OnMessageReceivedDelegate? _onMessageReceived;

    public string Id => id;
    public string Name => name;

    /// <summary>Whether the player is always in it.</summary>
    public bool KeepSubscribed => keepSubscribed;

    /// <summary>In the order in which they came.</summary>
    public List<Message> Messages { get; } = [];

    public bool FilterMessagesFromBlockedPlayers { get; set; } = filterFromBlocked;

    public abstract Promise<Unit> Sync();

    public abstract Promise<Message> SendMessage(string message);

    public virtual Promise<Room> Join(OnMessageReceivedDelegate? callback)
    {
        _onMessageReceived = callback;
        return Promise<Room>.Successful(this);
    }

    public virtual Promise<Room> Leave()
    {
        _onMessageReceived = null;
        return Promise<Room>.Successful(this);
    }

    public virtual Promise<Room> Forget() => Leave();

    public bool ContainsMessage(Message message) => Messages.Exists(known => known.messageId == message.messageId);

    /// <summary>Notes what the player has said.</summary>
    protected void MessageSent(Message message) => Messages.Add(message);

    /// <summary>Notes what somebody else has said, unless the player doesn't want to hear it.</summary>
    protected void MessageReceived(Message message)
    {
        if (FilterMessagesFromBlockedPlayers) MessageReceivedWithBlockFilter(message);
        else AddMessageAndInvokeCallback(message);
    }

    private void MessageReceivedWithBlockFilter(Message message) => ServiceManager.Resolve<PlatformService>().Social.Get().Then(list =>
    {
        if (!list.IsBlocked(message.gamerTag)) AddMessageAndInvokeCallback(message);
    });

    private void AddMessageAndInvokeCallback(Message message)
    {
        Messages.Add(message);
        _onMessageReceived?.Invoke(message);
    }
}
