using Settings = Config;

namespace CorvaneEngine;

/// <summary>The player's account as the account server describes it.</summary>
public sealed class PlatformUser : ISerializable
{
    private long _kelmid;
    private string _email = "";
    private string _screenName = "";
    private string _firstName = "";
    private string _lastName = "";

    /// <summary>Raised after every load and save of the record.</summary>
    public Signal OnChanged { get; } = new();

    public static Signal currentUserChanged { get; } = new();

    /// <summary>The signed-in player's account; null until it was loaded.</summary>
    public static PlatformUser? CurrentUser { get; set; }

    public static bool IsCurrentUserLoaded => CurrentUser is not null;

    /// <summary>Whether the player has an account beyond this device.</summary>
    public static bool IsCurrentUserLoggedIn => CurrentUser is { IsGuest: false };

    public long Id => _kelmid;
    public string Email => _email;
    public string ScreenName => _screenName;
    public string FirstName => _firstName;
    public string LastName => _lastName;
    public bool IsGuest { get; private set; } = true;

    /// <summary>Loads the signed-in player's account. Without a token it does nothing, and calls neither callback.</summary>
    public static void LoadCurrentUser(Action<PlatformUser>? onLoaded, NetMsg.CallbackDelegate? onError)
    {
        if (!AccessToken.IsTokenLoaded()) return;
        var client = new OAuth2Client(Settings.GetString("platform"), global::Config.GetString("client_id"));
        client.PerformTokenRequest(new UserInfoRequest(), AccessToken.TokenInstance!, reply =>
        {
            var user = new PlatformUser();
            JsonSerializable.Deserialize(user, reply, ListMode.kReplace);
            CurrentUser = user;
            currentUserChanged.Raise();
            onLoaded?.Invoke(user);
        }, onError);
    }

    public static void Reset()
    {
        currentUserChanged.Clear();
        CurrentUser = null;
    }

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("id", ref _kelmid);
        s.SerializeOrEmpty("email", ref _email);
        s.SerializeOrEmpty("username", ref _screenName);
        s.SerializeOrEmpty("firstName", ref _firstName);
        s.SerializeOrEmpty("lastName", ref _lastName);
        // The server makes up an address for everyone who gave none.
        IsGuest = _email == $"{_kelmid}@{Settings.GetString("guest_mail_domain")}";
        OnChanged.Raise();
    }
}
