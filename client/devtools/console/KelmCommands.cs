using Entitlements;
using Fenwold.Test;

/// <summary>
/// The host of the developer console. It gives the console its commands for as long as the player has the admin right, and opens
/// and closes it. Each family of commands has a file of its own; see the README here.
/// </summary>
public sealed partial class KelmCommands : Component
{
    public const string ConsoleModePlayerPrefsKey = "console-mode";

    private const Key ToggleKey = Key.F1;

    private bool _canOpen;
    private EntitlementInfo? _rights;
    private string? _lastError;
    private string? _lastErrorStack;

    public static KelmCommands? commandInstance { get; private set; }

    /// <summary>
    /// A command still waits for its reply. Scripts go on when it is over: whoever sets it clears it, also when the request fails.
    /// </summary>
    public static bool AsynchCommandInProcess { get => commandInstance!.asynchCommandInProcess; set => commandInstance!.asynchCommandInProcess = value; }

    internal bool asynchCommandInProcess { get; private set; }

    /// <summary>Made when it is first opened.</summary>
    private ConsoleView UI => field.Live() ?? (field = Scenes.Add("Console")!.Get<ConsoleView>()!);

    public static int GetConsoleMode() => Preferences.GetInt(ConsoleModePlayerPrefsKey, -1);

    public static (int Old, int New) ToggleConsoleMode()
    {
        var mode = GetConsoleMode();
        Preferences.Set(ConsoleModePlayerPrefsKey, -mode);
        Log.Info($"{nameof(KelmCommands)}.{nameof(ToggleConsoleMode)}: Changing console mode from {mode} to {-mode}");
        return (mode, -mode);
    }

    public void RegisterAllCommands()
    {
        CommandDatabase.Clear();
        CommandCatalogue.RegisterAll(this);
    }

    protected override void OnCreated()
    {
        Object.SurvivesLoads = true;
        commandInstance = this;
    }

    protected override void OnStarted()
    {
        // There may never be an account.
        if (SpaceViewer.IsOn) OnEntitlementsUpdated();
    }

    protected override void OnEnabled() => Log.Written += OnHandleLogCallback;

    protected override void OnDisabled() => Log.Written -= OnHandleLogCallback;

    protected override void OnDestroyed()
    {
        StopForwarding();
        if (commandInstance != this) return;
        commandInstance = null;
        CommandDatabase.Clear();
        ConsoleController.IsEnabled = false;
    }

    protected override void OnFrame()
    {
        FollowAccount();
        if (_canOpen && (Input.IsPressed(ToggleKey) || HasSwiped())) UI.Toggle();
    }

    /// <summary>After a restart there is another account, with rights of its own.</summary>
    private void FollowAccount()
    {
        var rights = Account.Exists ? Account.Instance.entitlements : null;
        if (rights == _rights) return;
        _rights = rights;
        // Who waited for the account before hears nothing any more.
        EndScript();
        asynchCommandInProcess = false;
        this.Follow(OnEntitlementsUpdated, rights?.OnEntitlementsUpdated);
    }

    private void OnEntitlementsUpdated()
    {
        // Who only looks at places has no rights, and needs the way out.
        ConsoleController.IsEnabled = _canOpen = SpaceViewer.IsOn || _rights is not null && Account.Instance.HasAdmin;
        if (SpaceViewer.IsOn) CommandCatalogue.RegisterForPlaces();
        else if (_canOpen) RegisterAllCommands();
        else
        {
            CommandDatabase.Clear();
            if (SceneTree.FindFirst<ConsoleView>() is { IsOpen: true } view) view.Toggle();
        }
    }

    // Any thread may log.
    private void OnHandleLogCallback(LogEntry entry)
    {
        if (entry.Exception is { } exception) (_lastError, _lastErrorStack) = (entry.Message, exception.StackTrace ?? "");
    }
}
