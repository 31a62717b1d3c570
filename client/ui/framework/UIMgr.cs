using Game.Async;
using Kelm.Scripts.UI.Panels;
using Kelm.Scripts.Utility;

/// <summary>
/// All screens and dialogs of the game: opens and closes them, loads those that do not exist yet, stacks them in layers,
/// and locks them while something must not be disturbed.
/// </summary>
public sealed partial class UIMgr
{
    private readonly List<UIPanel> allPanels = [];
    private IPanelLoader? _loader;

    public static UIMgr Instance { get; private set; } = new();

    public IReadOnlyList<UIPanel> AllPanels => allPanels;

    /// <summary>The object that all panels lie below.</summary>
    public static SceneObject Root
    {
        get
        {
            var root = SceneTree.FindOrCreateRoot("UIRoot", isRect: true);
            root.GetOrAdd<Canvas>();
            return root;
        }
    }

    public static CanvasGroup GetRootCanvasGroup() => Root.GetOrAdd<CanvasGroup>();

    internal static void Reset() => Instance = new();

    public void Register(UIPanel panel)
    {
        if (allPanels.Contains(panel))
        {
            Log.Warning("Attempt to register panel twice: A duplicate Panel is registering itself.");
            return;
        }
        allPanels.Add(panel);
        FirebaseUtility.CrashlyticsSetCustomKey("RegisteredPanels", $"{allPanels.Count}");
        FirebaseUtility.CrashlyticsSetCustomKey("LastRegisteredPanel", panel.GetType().Name);
    }

    public void Unregister(UIPanel panel)
    {
        allPanels.Remove(panel);
        if (activePanels[(int)panel.Layer] == panel) activePanels[(int)panel.Layer] = null;
        trail.RemoveAll(stop => stop.Place == panel);
        ClearSnapshot(panel as ISnapshotable);
    }

    public void RegisterPanelLoader(IPanelLoader loader) => _loader = loader;

    public void UnregisterPanelLoader(IPanelLoader loader)
    {
        if (_loader == loader) _loader = null;
    }

    /// <summary>The panel of exactly this class, open or not, or null while there is none.</summary>
    public UIPanel? FindPanel(Type panel) => allPanels.Find(p => p.GetType() == panel);

    /// <inheritdoc cref="FindPanel(Type)"/>
    public T? FindPanel<T>() where T : UIPanel => (T?)FindPanel(typeof(T));

    public UIPanel? FindPanelByName(string name) => allPanels.Find(p => p.GetType().Name == name);

    public bool IsPanelOpen<T>() where T : UIPanel => FindPanel<T>() is { isEntered: true };

    /// <summary>Whether the panel exists or can be loaded.</summary>
    public bool CanGotoPanel<T>() where T : UIPanel => FindPanel<T>() is { isInitialized: true } || _loader?.CanLoad(typeof(T)) == true;

    public bool IsPanelLoadingOrLoaded(Type panel) => FindPanel(panel) is not null || _loader?.IsLoading(panel) == true;

    public IPanelFuture LoadPanel(Type panel)
    {
        if (_loader?.IsLoading(panel) != true)
        {
            // Of several panels of one class the newest is meant.
            if (allPanels.FindLast(p => p.GetType() == panel) is { } loaded) return new LoadedPanelFuture(loaded);
            if (_loader?.CanLoad(panel) != true) throw new ArgumentException("Don't know how to load panel: " + panel.FullName);
        }
        return _loader!.LoadPanel(panel);
    }

    /// <summary>Gives the panel to the action, loading it first if need be. Until then the interface is locked.</summary>
    public IPanelFuture EnsurePanel(Type panel, Action<UIPanel>? action = null)
    {
        var future = LoadPanel(panel);
        if (future.IsLoaded)
        {
            future.Then(action);
            return future;
        }
        AddLock(panel, true);
        future.Then(action);
        future.Then(_ => RemoveLock(panel));
        future.Catch(_ => RemoveLock(panel));
        NoteLoading(future);
        return future;
    }

    /// <inheritdoc cref="EnsurePanel(Type, Action{UIPanel}?)"/>
    public IPanelFuture EnsurePanel<T>(Action<T>? action = null) where T : UIPanel =>
        EnsurePanel(typeof(T), action is null ? null : panel => action((T)panel));

    /// <summary>The panel, loaded if need be. Fails when it cannot be loaded.</summary>
    public async Task<T> EnsurePanelAsync<T>() where T : UIPanel => (await EnsurePanel<T>().ToTask<T>())!;

    /// <summary>The panel, for the caller to open, and the end of its next showing.</summary>
    public async Task<(T Panel, Task Exit)> EnsureModalAsync<T>(CancellationToken cancel = default) where T : UIPanel
    {
        var panel = await EnsurePanelAsync<T>();
        return (panel, ModalCompletion(panel, cancel));
    }

    /// <summary>Ends when the panel next exits.</summary>
    public Task ModalCompletion(UIPanel panel, CancellationToken cancel = default)
    {
        // The waiting code goes on after the exit, not in the middle of it.
        var exit = new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously);
        panel.AddExitAction(() => exit.TrySetResult());
        return exit.Task.WaitAsync(cancel);
    }

    /// <summary>Opens the panel, loading it first if need be.</summary>
    public IPanelFuture GotoPanel(Type panel) => EnsurePanel(panel, GotoPanelInternal);

    /// <inheritdoc cref="GotoPanel(Type)"/>
    public IPanelFuture GotoPanel<T>() where T : UIPanel => GotoPanel(typeof(T));

    /// <summary>Leads to the panel from whatever the player is about, and back there: see <see cref="UIPanel.Visit"/>.</summary>
    public void Visit<T>() where T : UIPanel => EnsurePanel<T>(static panel => panel.Visit());

    public void TogglePanel(Type panel)
    {
        if (FindPanel(panel) is not { } found) GotoPanel(panel);
        else if (found.isEntered) found.Close();
        else found.Open();
    }

    public void ClosePanel<T>() where T : UIPanel => FindPanel<T>()?.Close();

    /// <summary>Closes everything that lies over the home screen, from where nothing leads back.</summary>
    public void ReturnToHUD()
    {
        trail.Clear();
        CloseAll();
    }

    /// <summary>The same for who goes on to something at home, and comes back.</summary>
    public void CloseAll()
    {
        foreach (var panel in allPanels.ToArray())
            if (panel is { isEntered: true, Layer: not (LayerNames.Hud or LayerNames.HudHideable) }) panel.Close();
    }
}
