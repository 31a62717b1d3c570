/*
 * Shows the outcome of linking the player to the web portal. Connect asks PleyConnectService under
 * a UI lock, sends an error to the error panel and gives a code or a conflict to Show. Show stores
 * that result in _code and opens the panel, where OnEnter, ShowTime and OpenPage work from it.
 */
using Pley.Connect;

/// <summary>The code for the web portal while it holds, or where to play for those who are known there.</summary>
public sealed class PleyConnectPanel : UIPanel
{
    private Text message = null!;
    private Text link = null!;
    private Text code = null!;
    private Text timer = null!;
    private CodeGenerationResult? _code;

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Popup;

    /// <summary>Asks the portal, and opens the panel with its answer.</summary>
    public static async Task Connect()
    {
        using var scope = UIMgr.Instance.MakeLockScope(new(), true);
        var result = await PleyConnectService.Instance.GenerateMobileLinkingCode();
        if (result is CodeGenerationError error)
        {
            Log.Warning($"The web portal gave no code: {error.Error}");
            ErrorPanel.DoStandardError(LanguageManager.Get("ErrorServer"), LanguageManager.Get("ErrorServerText"));
        }
        else Show(result);
    }

    public static void Show(CodeGenerationResult result)
    {
        // An error has no view here, so callers have to deal with it first, as Connect does.
        if (result is not (CodeGenerationSuccess or CodeGenerationConflict)) throw new ArgumentException("Invalid code type", nameof(result));
        UIMgr.Instance.EnsurePanel<PleyConnectPanel>(panel =>
        {
            // Has to be set before the panel opens, since OnEnter picks texts, link and visible
            // parts by it.
            panel._code = result;
            panel.Open();
        });
    }

    public override void OpenSample() => Show(new CodeGenerationSuccess("sample", "K7Q-2FX", Clock.UtcNow.AddMinutes(10)));

    protected override void OnEnter()
    {
        var hasCode = _code is CodeGenerationSuccess;
        message.SetTextLocalized(hasCode ? "BrakmarZConnectLinkMessage" : "BrakmarZConnectLinkedMessage");
        link.SetPlain(Config.GetString(hasCode ? "brakmarz_link_url" : "brakmarz_play_url"));
        code.Object.SetActive(hasCode);
        timer.Object.SetActive(hasCode);
        // For a conflict the cast gives null, and the code's object is hidden already.
        code.SetPlain((_code as CodeGenerationSuccess)?.UserCode);
        Follow(ShowTime, Seconds.Passed);
    }

    private void ShowTime()
    {
        // A conflict or an expired code leaves the text alone. The cast drops fractions, so 59.9
        // seconds left are shown as 59.
        if (_code is CodeGenerationSuccess { StillValid: true } valid) timer.SetTextLocalized("BrakmarZConnectTimer", CorvaneEngine.TimeUtil.SecsToString((int)valid.TimeRemaining.TotalSeconds));
    }

    private void OpenPage() => Machine.OpenAddress(link.Value);
}
