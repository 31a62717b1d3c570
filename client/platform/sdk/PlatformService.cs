using System.Collections;
using System.Globalization;
using Core.Coroutines;
using Core.Platform.SDK.Analytics;
using Core.Platform.SDK.Announcements;
using Core.Platform.SDK.Auth;
using Core.Platform.SDK.Calendars;
using Core.Platform.SDK.Chat;
using Core.Platform.SDK.Commerce;
using Core.Platform.SDK.Entitlements;
using Core.Platform.SDK.Events;
using Core.Platform.SDK.Groups;
using Core.Platform.SDK.Inventory;
using Core.Platform.SDK.Leaderboards;
using Core.Platform.SDK.Mail;
using Core.Platform.SDK.Notification;
using Core.Platform.SDK.Payments;
using Core.Platform.SDK.QA;
using Core.Platform.SDK.Sessions;
using Core.Platform.SDK.Social;
using Core.Platform.SDK.Stats;
using Core.Service;

namespace Core.Platform.SDK;

/// <summary>
/// The backend platform: it knows the player's account, and gives each of its services. <see cref="Initialize"/> signs the
/// player in, if need be as a new guest. A restart disposes it and makes a new one.
/// </summary>
public sealed class PlatformService : IDisposable
{
    private const int MaxInitRetries = 4;

    private static readonly AccessTokenStorage _accessTokenStorage = new("");

    private readonly Func<Promise<Unit>>[] _initSteps;
    private readonly PlatformRequester _requester = new("", _accessTokenStorage);
    private readonly SceneObject _gameObject = new("PlatformService") { SurvivesLoads = true };
    private readonly bool _withLocalNote;
    private int _nextInitStep;
    private Routine? _initialization;
    private Promise<Unit>? _initialized;

    public PlatformService(bool debugMode = false, bool withLocalNote = true)
    {
        (DebugMode, _withLocalNote) = (debugMode, withLocalNote);
        _initSteps = [InitStepLoadToken, InitStepRefreshAccount, InitStepGetAccount, InitStepStartSession, InitStepStartAuxiliary];
        Notification = _gameObject.Add<NotificationService>();
        Analytics = new(this, _requester, ServiceManager.Resolve<CoroutineService>(), batchTimeoutSeconds: 30, batchMaxSize: 10);
        Announcements = new(this, _requester);
        Auth = new(_requester);
        Calendars = new(this, _requester);
        Chat = new(this, _requester);
        Commerce = new(this, _requester);
        Entitlements = new(_requester);
        EntitlementSubscriber = new(this);
        Events = new(this, _requester);
        Groups = new(this, _requester);
        Inventory = new(this, _requester);
        Leaderboard = new(this, _requester);
        Mail = new(this, _requester);
        Payments = new(this, _requester);
        Push = new(_requester);
        QA = new(_requester);
        Session = new(_requester);
        Social = new(this, _requester);
        Stats = new(this, _requester);
        Tag = new(this, _requester);
    }

    public event Action? OnShutdown;
    public event Action? TimeOverrideChanged;

    /// <summary>Settled once the player is signed in; failures leave it open.</summary>
    public Promise<Unit> OnReady { get; } = new();

    public AnalyticsTracker Analytics { get; }
    public AnnouncementsService Announcements { get; }
    public AuthService Auth { get; }
    public CalendarsService Calendars { get; }
    public ChatService Chat { get; }
    public CommerceService Commerce { get; }
    public EntitlementService Entitlements { get; }
    public EntitlementSubscriber EntitlementSubscriber { get; }
    public EventsService Events { get; }
    public GroupsService Groups { get; }
    public InventoryService Inventory { get; }
    public LeaderboardService Leaderboard { get; }
    public MailService Mail { get; }
    public NotificationService Notification { get; }
    public PaymentService Payments { get; }
    public PushService Push { get; }
    public QAService QA { get; }
    public SessionService Session { get; }
    public SocialListService Social { get; }
    public StatsService Stats { get; }
    public TagService Tag { get; }

    /// <summary>The account that is signed in; an empty one before that.</summary>
    public User User { get; private set; } = new();

    public bool DebugMode { get; }
    public PlatformRequester Requester => _requester;
    public AccessToken? AccessToken => _requester.Token;
    public string platform => _requester.Host;
    public string Cid { get => _requester.Cid; set => _requester.Cid = value; }
    public string Pid { get => _requester.Pid; set => _requester.Pid = value; }
    public string? Shard { get => _requester.Shard; set => _requester.Shard = value; }

    /// <summary>The moment that the platform shall take for the present, for trying things out.</summary>
    public string? TimeOverride
    {
        get => _requester.TimeOverride;
        set
        {
            _requester.TimeOverride = string.IsNullOrEmpty(value) ? null
                : DateTimeOffset.Parse(value, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal)
                    .UtcDateTime.ToString("yyyy-MM-ddTHH:mm:ssZ", CultureInfo.InvariantCulture);
            TimeOverrideChanged?.Invoke();
        }
    }

    public void Dispose()
    {
        OnShutdown?.Invoke();
        _initialization?.Stop();
        Analytics.Stop();
        _requester.Dispose();
        if (!ApplicationLifetime.isQuitting) _gameObject.Destroy();
    }

    /// <summary>Signs the player in. After a failure it goes on where it stopped.</summary>
    public Promise<Unit> Initialize(string language)
    {
        _requester.Host = Config.ConfigDatabase.GetString("veylan_host").TrimEnd('/');
        Cid = Config.ConfigDatabase.GetString("cid");
        Pid = Config.ConfigDatabase.GetString("pid");
        _requester.Language = language;
        if (_initialized is { IsCompleted: false }) return _initialized;

        var result = _initialized = new();
        _initialization = ServiceManager.Resolve<CoroutineService>().StartNew("Platform", RunInitSteps(result));
        return result;
    }

    public Promise<User> ReloadUser() => Auth.GetUser().Map(user => User = user);

    public void SetUser(User user) => User = user;

    /// <summary>Signs in with other tokens.</summary>
    public Promise<Unit> SaveToken(TokenResponse tokenResponse)
    {
        ClearToken();
        _requester.Token = _requester.CreateToken(tokenResponse);
        return _requester.Token.Save();
    }

    public void ClearToken() => _requester.DeleteToken();

    /// <summary>The accounts that have signed in on this device.</summary>
    public Promise<HashSet<UserBundle>> GetDeviceUsers() =>
        Promise.Sequence([.. _accessTokenStorage.RetrieveDeviceRefreshTokens().Select(token => Auth.GetUser(token).Map(user => new UserBundle(user, token)))])
            .Map(users => users.ToHashSet());

    public void RemoveDeviceUsers(TokenResponse token) => _accessTokenStorage.RemoveDeviceRefreshToken(token);

    public void ClearDeviceUsers() => _accessTokenStorage.ClearDeviceRefreshTokens();

    private IEnumerator RunInitSteps(Promise<Unit> result)
    {
        for (var tries = 0; _nextInitStep < _initSteps.Length;)
        {
            var step = _initSteps[_nextInitStep]();
            while (!step.IsCompleted) yield return Yielders.EndOfFrame;
            if (step.ErrorCode is null)
            {
                _nextInitStep++;
                tries = 0;
            }
            else if (++tries == MaxInitRetries)
            {
                result.CompleteError(step.ErrorCode);
                yield break;
            }
        }
        OnReady.CompleteSuccess(PromiseBase.Unit);
        result.CompleteSuccess(PromiseBase.Unit);
    }

    private Promise<Unit> InitStepLoadToken() => _accessTokenStorage.LoadTokenForRealm(Cid, Pid).Map(token =>
    {
        _requester.Token = token;
        return PromiseBase.Unit;
    });

    private Promise<Unit> InitStepRefreshAccount() => AccessToken switch
    {
        null => Auth.CreateUser().FlatMap(SaveToken),
        { IsExpired: true } token => Auth.LoginRefreshToken(token.RefreshToken).FlatMap(SaveToken),
        _ => Promise<Unit>.Successful(PromiseBase.Unit),
    };

    private Promise<Unit> InitStepGetAccount() => ReloadUser().Map(_ => PromiseBase.Unit);

    private Promise<Unit> InitStepStartSession() => AdvertisingIdentifier.GetIdentifier()
        .FlatMap(identifier => Session.StartSession(identifier, _requester.Language))
        .Map(_ => PromiseBase.Unit);

    private Promise<Unit> InitStepStartAuxiliary()
    {
        if (_withLocalNote) Notification.RegisterForNotifications();
        return Promise<Unit>.Successful(PromiseBase.Unit);
    }
}
