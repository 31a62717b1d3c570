/// <summary>
/// The bar that says what the game is loading. Any code can report a task, also before there is a bar; the newest is shown.
/// </summary>
public sealed class LoadingBarPanel : Component
{
    private const double FadeTime = 0.3;
    private const double FadeDelay = 0.1;

    private static readonly List<LoadingTask> tasks = [];
    private static LoadingBarPanel? instance;
    private static bool _spinnerEnabled;

    private CanvasGroup panelGroup = null!;
    private CanvasGroup progressGroup = null!;
    private ProgressBar progressBar = null!;
    private Text displayText = null!;
    private Text headerText = null!;
    private Text errorText = null!;
    private UIPulse? fillPulse;
    private LoadingServerPrefab? _spinner;
    private CanvasGroup? _spinnerGroup;
    private bool displayed;

    /// <summary>The text of the newest task; null without one.</summary>
    public static string? CurrentStep => tasks is [.., var newest] ? newest.displayText : null;

    /// <summary>Opens a task. The same id can be open several times; all that is said of it goes to the oldest.</summary>
    public static void StartTask(string id, string key, bool showProgress, bool enforceLocalization)
    {
        tasks.Add(new(id, TextOf(key, enforceLocalization), showProgress));
        instance?.Refresh();
    }

    public static void EndTask(string id)
    {
        if (FindTask(id) is { } task) tasks.Remove(task);
        instance?.Refresh();
    }

    public static void EndAllTasks()
    {
        tasks.Clear();
        instance?.Refresh();
    }

    public static bool HasTask(string id) => FindTask(id) is not null;

    public static LoadingTask? FindTask(string id) => tasks.Find(task => task.id == id);

    public static void SetTaskProgress(string id, float progress)
    {
        FindTask(id)?.progress = progress;
        instance?.Refresh();
    }

    public static void SetTaskDisplay(string id, string key, bool isLocalized)
    {
        FindTask(id)?.displayText = TextOf(key, isLocalized);
        instance?.Refresh();
    }

    /// <summary>Sets a line above the tasks. While there is one, the bar stays.</summary>
    public static void SetHeader(string text)
    {
        instance?.headerText.Value = text;
        instance?.Refresh();
    }

    /// <summary>Shows a sign for waits of unknown length.</summary>
    public static void SetSpinnerEnabled(bool enabled)
    {
        _spinnerEnabled = enabled;
        instance?.ApplySpinner();
    }

    internal static void Reset()
    {
        tasks.Clear();
        _spinnerEnabled = false;
    }

    protected override void OnCreated()
    {
        instance = this;
        panelGroup.Alpha = 0;
        _spinnerGroup?.Alpha = 0;
        ApplySpinner();
        Refresh();
    }

    protected override void OnStarted() => AssetBundleManager.instance.OnDownloadError.Add(ShowError);

    protected override void OnDestroyed()
    {
        if (instance == this) instance = null;
        if (AssetBundleManager.exists) AssetBundleManager.instance.OnDownloadError.Remove(ShowError);
    }

    private static string TextOf(string key, bool isLocalized) =>
        isLocalized && LanguageManager.instance.TryGetValue(key, out var text) ? text : key;

    private void ShowError((string Bundle, string Error) failure) => errorText.Value = $"{failure.Bundle} {failure.Error}";

    private void Refresh()
    {
        if (tasks is [.., var newest])
        {
            displayText.Value = newest.displayText;
            progressGroup.Alpha = newest.showProgress ? 1 : 0;
            progressBar.Value = newest.progress;
            if (newest.showProgress) fillPulse?.StartPulse();
            Show(true);
        }
        else if (headerText.Value.Length == 0) Show(false);
    }

    private void Show(bool isShown)
    {
        if (displayed == isShown) return;
        displayed = isShown;
        if (!isShown) fillPulse?.StopPulse(waitUntilComplete: true);
        Fade(panelGroup, isShown);
    }

    private void ApplySpinner()
    {
        if (_spinner is null || _spinner.IsAnimating == _spinnerEnabled) return;
        if (_spinnerEnabled) _spinner.Play(showText: true, showBackground: true);
        else _spinner.Stop();
        if (_spinnerGroup is not null) Fade(_spinnerGroup, _spinnerEnabled);
    }

    /// <summary>Fades with a little delay, so that a short task never shows.</summary>
    private static void Fade(CanvasGroup group, bool isShown)
    {
        Tweens.Kill(group);
        group.TweenAlpha(isShown ? 1 : 0, FadeTime).Delay(isShown ? FadeDelay : 0).Unscaled();
    }

    public sealed class LoadingTask(string id, string displayText, bool showProgress)
    {
        public string id { get; } = id;
        public string displayText { get; internal set; } = displayText;
        public bool showProgress { get; } = showProgress;
        public float progress { get; internal set; }
    }
}
