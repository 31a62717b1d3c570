/// <summary>
/// Somebody speaks in a tutorial: with a button to go on, while all else waits, or in a box that tells what to press. For both see
/// <see cref="Build"/>.
/// </summary>
public sealed partial class TutorialTooltipPanel : UIPanel
{
    private const float Slide = 120;
    private const double SlideTime = 0.22;
    private const double WordsDelay = 0.18;

    private readonly CanvasGroup tooltipGroup = null!;
    private readonly RectTransform tooltipRect = null!;
    private readonly Text tooltipTxt = null!;
    private readonly Text tooltipIntructionTxt = null!;
    private readonly CanvasGroup characterGroup = null!;
    private readonly CanvasGroup characterWords = null!;
    private readonly Text characterTxt = null!;
    private readonly Text characterNameTxt = null!;
    private readonly WebSprite characterImage = null!;
    private readonly SceneObject backgroundBlocker = null!;
    private readonly Button _optionalActionButton = null!;

    private string? vo_bundle;
    private Action? _onContinue;
    private Action? _optionalActionButtonAction;

    /// <summary>The size of the letters in a box whose style names none.</summary>
    public static float DefaultTooltipFontSize => 36;

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.TutorialTooltip;
    public override bool IsOnce => true;
    public override bool LeavesEnter => !backgroundBlocker.ActiveSelf && !footBtn.IsRunning;

    /// <summary>Whether words are on the screen. A box hides as long as its target can't be reached.</summary>
    public bool IsTelling => backgroundBlocker.ActiveSelf || tooltipGroup.Alpha > 0;

    /// <summary>How far a box at the edge of the screen stays away from it.</summary>
    public Vector2 Padding { get; set; }

    public static Builder Build() => new();

    public override void OpenSample() => Build().UseDialog().CharacterName("Ilka Voss").CharacterPortrait(new("crew_full_body/ilka_voss"))
        .Message(LanguageManager.Get("StorySample")).Show();

    /// <summary>The box that tells what to press leaves the back key to the screen that it speaks of. At home that would only end the game.</summary>
    public override void OnEscapePressed()
    {
        if (backgroundBlocker.ActiveSelf) OnContinue();
        else if (_onLeave is not null && IsTelling && TutorialManager.IsAtHome) Leave();
        else UIMgr.Instance.PassEscapeOn(this);
    }

    protected override void OnEnter()
    {
        if (vo_bundle is { Length: > 0 }) UISoundMgr.PlayExclusive(vo_bundle, UISoundMgr.ExclusiveChannel.VoiceOver);
        if (backgroundBlocker.ActiveSelf) ComeIn(characterImage.Rect, characterWords);
        else ComeIn(speaker.Rect, tooltipWords);
    }

    protected override void OnExit()
    {
        if (vo_bundle is { Length: > 0 }) UISoundMgr.StopExclusive(UISoundMgr.ExclusiveChannel.VoiceOver);
        characterImage.ImageRef = null;
        // Somebody else has closed it, such as the way home. The tutorial goes on all the same.
        if (TakeContinuation() is { } next) Loop.Post(next);
    }

    private void OnContinue()
    {
        var next = TakeContinuation();
        Close();
        next?.Invoke();
    }

    private Action? TakeContinuation()
    {
        var next = _onContinue;
        _onContinue = null;
        return next;
    }

    private void PressOptional() => _optionalActionButtonAction?.Invoke();

    private void Show(Builder asked)
    {
        characterGroup.SetVisible(asked._isDialog);
        tooltipGroup.SetVisible(!asked._isDialog);
        backgroundBlocker.SetActive(asked._isDialog);
        BlockWorld = asked._isDialog;
        vo_bundle = asked._vo_bundle;
        _optionalActionButton.Object.SetActive(false);
        if (asked._isDialog) ShowDialog(asked);
        else ShowTooltip(asked);
        Open();
    }

    private void ShowDialog(Builder asked)
    {
        characterNameTxt.Value = asked._characterName;
        characterTxt.Value = asked._tooltipMsg;
        characterImage.ImageRef = asked._image;
        _onContinue = asked._onContinue;
        if (asked._optionalButtonAction is null) return;
        _optionalActionButton.Text = asked._optionalButtonLabel;
        _optionalActionButtonAction = asked._optionalButtonAction;
        _optionalActionButton.Object.SetActive(true);
    }

    /// <summary>First who speaks, then what is said.</summary>
    private static void ComeIn(RectTransform figure, CanvasGroup words)
    {
        Tweens.Complete(figure);
        var place = figure.AnchoredPosition;
        figure.AnchoredPosition = place - new Vector2(Slide, 0);
        figure.TweenAnchoredPosition(place, SlideTime).Ease(Ease.OutCubic).Unscaled();
        Tweens.Kill(words);
        words.Alpha = 0;
        words.TweenAlpha(1, SlideTime).Delay(WordsDelay).Unscaled();
    }
}
