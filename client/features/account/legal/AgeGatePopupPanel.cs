/// <summary>Asks how old the player is, where the law wants to know. Whoever gives no answer counts as a child.</summary>
public sealed class AgeGatePopupPanel : UIPanel
{
    private const int AboveEverything = 101;

    private TextEntry ageInput = null!;
    private Button submitAgeBtn = null!;
    private Action? _onAgeProvided;
    /// <summary>
    /// Being set also means that the error panel is raised at present; RaiseErrors and OnExit go by
    /// that.
    /// </summary>
    private Canvas? _errorCanvas;
    private int _errorCanvasOldSortingOrder;

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.ItemInfoPopup;

    public static IPanelFuture ShowAgeGatePopup(Action? onAgeProvided) => UIMgr.Instance.EnsurePanel<AgeGatePopupPanel>(panel =>
    {
        panel._onAgeProvided = onAgeProvided;
        panel.Get<Canvas>()!.SortOrder = AboveEverything;
        panel.RaiseErrors();
        UIMgr.Instance.IsAgeGatePopupOpen = true;
        panel.Open();
    });

    public override void OpenSample() => ShowAgeGatePopup(null);

    /// <summary>It wants an answer.</summary>
    public override void OnEscapePressed() { }

    protected override void OnEnter() => Empty();

    protected override void OnExit()
    {
        UIMgr.Instance.IsAgeGatePopupOpen = false;
        // The error canvas may have been destroyed meanwhile; then there is no order to restore.
        _errorCanvas.Live()?.SortOrder = _errorCanvasOldSortingOrder;
        (_errorCanvas, _onAgeProvided) = (null, null);
    }

    private void RaiseErrors()
    {
        // A second call while raised would save the raised order, 102, as the old one, and OnExit
        // would restore the wrong value.
        if (_errorCanvas is not null) return;
        _errorCanvas = ErrorPanel.LoadErrorPanel().Get<Canvas>()!;
        _errorCanvasOldSortingOrder = _errorCanvas.SortOrder;
        // One above this popup, so that errors about the answer are not hidden behind it.
        _errorCanvas.SortOrder = AboveEverything + 1;
    }

    private void Empty()
    {
        ageInput.SetQuietly("");
        submitAgeBtn.Interactable = false;
    }

    /// <summary>
    /// Only emptiness is checked here. Whether the age is believable is decided by the server's
    /// verdict.
    /// </summary>
    private void OnAgeValueChanged(string text) => submitAgeBtn.Interactable = text.Length > 0;

    private async void OnAgeSubmit()
    {
        if (ageInput.Value.Length == 0) return;
        var reply = await LoginMessages.SetUserAge(ageInput.Value).SendAsync(lockUI: true);
        // A failed request leaves the verdict null, which counts as a child below.
        var verdict = reply.IsError ? null : reply.GetObjectByKey("details") as string;
        if (verdict == "fake_year")
        {
            ErrorPanel.DoStandardError(LanguageManager.Get("AgeGateInvalidAgeTitle"), LanguageManager.Get("AgeGateInvalidAgeMessage"));
            // The popup stays open for another try, with the callback and the open flag untouched.
            Empty();
            return;
        }
        // Only "valid_year" makes an adult. "valid_year_underage" makes a child without an error,
        // and anything else a child with the reply shown as an error.
        var isAdult = verdict == "valid_year";
        Account.Instance.UpdateU13(!isAdult);
        // A child's consent is withdrawn; an adult's is left as it was.
        if (!isAdult) Account.Instance.consent = false;
        if (!isAdult && verdict != "valid_year_underage") ErrorPanel.DoStandardError(reply);
        UIMgr.Instance.IsAgeGatePopupOpen = false;
        // Must come before Close, since OnExit drops the callback. The flag is already down, so
        // the callback finds the age gate marked as closed.
        _onAgeProvided?.Invoke();
        Close();
    }
}
