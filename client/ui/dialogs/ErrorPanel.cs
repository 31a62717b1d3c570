using Core.Utility;

/// <summary>
/// Tells the player of a failure, above everything else. It comes at once, whatever state the game is in, since its scene
/// ships with the program.
/// </summary>
public sealed partial class ErrorPanel : UIPanel
{
    private const int AboveEverything = 101;
    private const int LongestText = 349;

    private Text titleTxt = null!;
    private Text errorLabel = null!;
    private Button cancelBtn = null!;
    private Button otherBtn = null!;
    private Button okBtn = null!;
    private Action? _onConfirm;
    private Action? _onCancel;
    private Action? _onOther;
    private bool _blocking;

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Error;

    public override bool IsQuestion => true;

    /// <summary>The whole explanation, also when it was too long to be shown.</summary>
    public string ErrorText { get; private set; } = "";

    /// <summary>Shows an error, unless one that blocks the game is showing: then it is dropped, with its actions.</summary>
    public static void DoStandardError(string? title, string? explanation, Action? onConfirm = null, Action? onCancel = null)
    {
        var panel = LoadErrorPanel();
        if (panel._blocking) return;
        // Whoever waits for the answer to the error that this one replaces gets this answer.
        if (panel.isEntered) (onConfirm, onCancel) = (panel._onConfirm + onConfirm, panel._onCancel + onCancel);
        ShowErrorPanel(panel, title, explanation, onConfirm, onCancel);
    }

    /// <summary>The usual way to handle a request that has failed: shows its error.</summary>
    public static void DoStandardError(NetMsg.Response? response) => DoStandardError(response, null, null);

    /// <inheritdoc cref="DoStandardError(NetMsg.Response?)"/>
    public static void DoStandardError(NetMsg.Response? response, Action? onConfirm, Action? onCancel)
    {
        ExtractErrorFromResponse(response, out var title, out var text);
        DoStandardError(title, text, onConfirm, onCancel);
    }

    /// <summary>As <see cref="DoStandardError(NetMsg.Response?)"/>, for a request that the player need not repeat.</summary>
    /// <param name="other">What else the player can do, with the key of its text.</param>
    public static void DoStandardError(NetMsg.Response response, (string Key, Action Run) other)
    {
        DoStandardError(response);
        if (LoadErrorPanel() is { _blocking: false } panel) panel.Offer(other);
    }

    /// <summary>As <see cref="DoStandardError(NetMsg.Response?)"/>, for requests that had locked the interface.</summary>
    public static void DoStandardErrorUnlockUI(NetMsg.Response? response) => DoStandardErrorUnlockUI(response, null);

    /// <inheritdoc cref="DoStandardErrorUnlockUI(NetMsg.Response?)"/>
    public static void DoStandardErrorUnlockUI(NetMsg.Response? response, Action? onConfirm)
    {
        UIMgr.Instance.IsUILocked = false;
        DoStandardError(response, onConfirm, null);
    }

    /// <summary>Shows the error of a reply that has one, and says whether it had.</summary>
    public static bool TryHandleError(NetMsg.Response response)
    {
        if (response.IsError) DoStandardErrorUnlockUI(response);
        return response.IsError;
    }

    /// <summary>
    /// As <see cref="TryHandleError(NetMsg.Response)"/>, for a screen with words of its own for a refusal. It has none for an answer that got lost:
    /// what was asked for may have been done.
    /// </summary>
    public static bool TryHandleError(NetMsg.Response reply, Action<NetMsg.Response> onRefused)
    {
        if (!reply.IsRefused) return TryHandleError(reply);
        onRefused(reply);
        return true;
    }

    /// <summary>
    /// As <see cref="TryHandleError(NetMsg.Response)"/>, for a list. One that is shown already stays as it was when there is no news of it,
    /// and nothing is said: what the player has just done has been done all the same.
    /// </summary>
    public static bool TryHandleError(NetMsg.Response reply, bool isShown) => isShown ? reply.IsError : TryHandleError(reply);

    /// <summary>Shows why the backend platform refused, if it did, and says whether it did.</summary>
    public static bool TryHandleError(Core.Platform.SDK.ErrorCode? error)
    {
        if (error is null) return false;
        ExtractErrorFromPlatform(error, out var title, out var text);
        DoStandardError(title, text);
        return true;
    }

    /// <summary>An error after which the game cannot go on. Nothing takes its place until it is closed.</summary>
    public static void DoBlockingError(string? title, string? explanation, Action? onConfirm = null, Action? onCancel = null)
    {
        var panel = LoadErrorPanel();
        if (panel._blocking) return;
        panel._blocking = true;
        ShowErrorPanel(panel, title, explanation, onConfirm, onCancel);
    }

    /// <summary>As a blocking error, but it takes the place of any other.</summary>
    public static void DoLoginError(string? title, string? explanation, Action? onConfirm = null, Action? onCancel = null)
    {
        var panel = LoadErrorPanel();
        panel._blocking = true;
        panel.Get<Canvas>()!.SortOrder = AboveEverything;
        ShowErrorPanel(panel, title, explanation, onConfirm, onCancel);
    }

    /// <summary>
    /// Tells why the game cannot start. Closing it tries again as well: whoever wants another captain presses the button that says so.
    /// </summary>
    /// <param name="other">What else the player can do, with the key of its text.</param>
    public static void DoStartError(string title, string explanation, Action tryAgain, (string Key, Action Run)? other)
    {
        DoLoginError(title, explanation, tryAgain);
        var panel = LoadErrorPanel();
        panel.okBtn.Key = "TryAgain";
        if (other is { } choice) panel.Offer(choice);
    }

    public static ErrorPanel LoadErrorPanel() =>
        UIMgr.Instance.FindPanel<ErrorPanel>() ?? Scenes.Add(nameof(ErrorPanel))!.Get<ErrorPanel>()!;

    public static void ShowErrorPanel(ErrorPanel panel, string? title, string? explanation, Action? onConfirm, Action? onCancel)
    {
        panel.ErrorText = explanation ?? "";
        panel.errorLabel.Value = panel.ErrorText.Length <= LongestText ? panel.ErrorText : LanguageManager.Get("StandardErrorLabel");
        panel.titleTxt.Value = title ?? "";
        (panel._onConfirm, panel._onCancel) = (onConfirm, onCancel);
        panel.okBtn.LeadsOn = onConfirm is null;
        panel.cancelBtn.Object.SetActive(onCancel is not null);
        panel.otherBtn.Object.SetActive(false);
        panel.okBtn.Key = "OK";
        panel.Open();
    }

    /// <summary>Opens the store, for clients that are too old for the server.</summary>
    public static void OpenStorePageForUpdate() => AppStoreUtility.OpenGamePage();

    protected override void OnExit() => _blocking = false;

    private void Offer((string Key, Action Run) other)
    {
        _onOther = other.Run;
        otherBtn.Key = other.Key;
        otherBtn.Object.SetActive(true);
    }

    private void Confirm() => CloseAnd(_onConfirm);

    private void Cancel() => CloseAnd(_onCancel ?? _onConfirm);

    private void DoOther() => CloseAnd(_onOther);

    // The action may bring the next error.
    private void CloseAnd(Action? action)
    {
        Close();
        action?.Invoke();
    }
}
