/// <summary>
/// Asks the player a question with two answers, or tells something that wants an answer. Callers describe it with
/// <see cref="Build"/>; there is one at a time.
/// </summary>
public sealed partial class ConfirmationPopupPanel : UIPanel
{
    private const int AboveEverything = 101;

    private Text titleTxt = null!;
    private Text messageTxt = null!;
    private ScrollView messageScrollRoot = null!;
    private Text messageScrollText = null!;
    internal Button confirmBtn = null!;
    private Button cancelBtn = null!;
    private Button closeBtn = null!;
    private RewardScrollView rewardRow = null!;
    private Builder? _question;

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Confirmations;

    public override bool IsQuestion => true;

    /// <summary>The height beyond which a message scrolls; below 0 no message does by itself.</summary>
    public float staticMessageMaxHeight { get; set; } = -1;

    public static bool IsAvailable => UIMgr.Instance.CanGotoPanel<ConfirmationPopupPanel>();

    public static Builder Build() => new();

    /// <summary>Says something that needs no answer. Both names are keys of texts.</summary>
    public static void Tell(string title, string message, params object?[] arguments) =>
        Build().TTitle(title).TMessage(message, arguments).ConfirmText(LanguageManager.Get("Understood")).UseBigConfirm(true).Show();

    public override void OpenSample() => Build().TTitle("QuitConfirmTitle").TMessage("QuitConfirmMessage").TDeed("QuitConfirm").OpenPanel(this);

    protected override void OnEnter() => Follow(ShowTexts);

    protected override void OnExit()
    {
        // Another screen has pushed it away: whoever waits for the answer goes on.
        _question?.Result?.TrySetResult(false);
        _question = null;
        // However the question goes away, the back key works again.
        UIMgr.Instance.IsAdConsentPopupOpen = false;
    }

    protected override void OnFrame()
    {
        if (_question is { } question && !question.IsOpen()) Close();
    }

    private void Ask(Builder question)
    {
        if (!question.IsOpen())
        {
            question.Result?.TrySetResult(false);
            return;
        }
        // Whoever waits for the answer to an earlier question must not get the one to this.
        if (question != _question) _question?.Result?.TrySetResult(false);
        _question = question;

        ShowTexts();
        cancelBtn.Object.SetActive(!question.HasBigConfirm);
        confirmBtn.Object.GetOrAdd<LayoutElement>().Grow = question.HasBigConfirm ? 1 : 0;
        confirmBtn.SetMain(!question.IsWarning && !question.IsDoubtful, otherwise: question.IsWarning ? "danger" : "quiet");
        cancelBtn.SetMain(!question.IsWarning && question.IsDoubtful);
        // One that only tells something can be closed with the press that goes on and on.
        confirmBtn.LeadsOn = question is { HasBigConfirm: true, Confirmed: null, Result: null };
        closeBtn.Object.SetActive(!question.IsAdConsent);
        Get<Canvas>()!.SortOrder = question.IsAdConsent ? AboveEverything : (int)Layer;
        ShowMessage(scrolls: question.IsLegalText);
        rewardRow.Object.SetActive(question.Gains is not null || question.Fuel is not null);
        if (question.Gains is { } gains) rewardRow.Set(gains, doAni: false, question.IsPreview);
        // An item is explained in place of the question, which comes back after that.
        if (question.Fuel is { } fuel) rewardRow.SetForFuelTank(fuel, Close, () => question.Show());

        Open();
        UIMgr.Instance.IsAdConsentPopupOpen = question.IsAdConsent;
        // Two areas that scroll would be one too many.
        if (!question.IsLegalText && !rewardRow.Object.ActiveSelf && (question.ForcesScroll || IsTooHigh())) ShowMessage(scrolls: true);
    }

    private void ShowTexts()
    {
        if (_question is not { } question) return;
        titleTxt.Value = question.TitleText();
        messageTxt.Value = messageScrollText.Value = question.MessageText();
        confirmBtn.Text = question.ConfirmCaption();
        cancelBtn.Text = question.CancelCaption();
    }

    private bool IsTooHigh()
    {
        if (staticMessageMaxHeight < 0) return false;
        Layout.Force(messageTxt.Rect);
        return messageTxt.PreferredHeight > staticMessageMaxHeight;
    }

    private void ShowMessage(bool scrolls)
    {
        messageTxt.Object.SetActive(!scrolls);
        messageScrollRoot.Object.SetActive(scrolls);
        messageScrollRoot.VerticalPosition = 1;
    }

    private void Confirm() => Answer(true);

    private void Cancel() => Answer(false);

    private void Answer(bool isYes)
    {
        var question = _question;
        _question = null;
        Close();
        question?.Result?.TrySetResult(isYes);
        (isYes ? question?.Confirmed : question?.Cancelled)?.Invoke();
    }
}
