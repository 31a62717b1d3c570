using System.Collections;
using Core.Extensions;

/// <summary>
/// Explains something in three steps that appear one after another. When the screen below has a button for help, the target "info"
/// of tutorials, the card ends as a light that flies there, so that the player knows where to look later.
/// </summary>
public sealed partial class TutorialPanel123 : UIPanel
{
    private const double StepPause = 0.7;
    private const double ButtonFade = 1.5;
    private const double ShrinkTime = 0.25;
    private const double BloomFade = 0.5;
    private const double FlightStart = 1;
    private const double FlightTime = 1.5;
    private const double LandingTime = 1.5;

    private readonly Text header = null!;
    private readonly TutorialSubPanel[] steps = [];
    private readonly Button confirmButton = null!;
    private readonly CanvasGroup confirmButtonImg = null!;
    private readonly CanvasGroup bloomFade = null!;
    private readonly CanvasGroup panelFader = null!;
    private readonly CanvasGroup doober = null!;

    private SceneObject? infoButtonLocation;
    private Sequence? scaleSequence;
    private Routine? _arrival;
    private Action? _onContinue;

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.TutorialTooltip;

    public static Builder Build() => new();

    public override void OpenSample() => Build().Header(LanguageManager.Get("StepsSampleTitle"))
        .SubPanelOne(LanguageManager.Get("StepsSample1"), LanguageManager.Get("StepsSampleText1"), new("rooms/hold"))
        .SubPanelTwo(LanguageManager.Get("StepsSample2"), LanguageManager.Get("StepsSampleText2"), new("crew/ilka_voss"))
        .SubPanelThree(LanguageManager.Get("StepsSample3"), LanguageManager.Get("StepsSampleText3"), new("rooms/workbench"))
        .Show();

    /// <summary>The back key goes on as well, but not before the player can have read it.</summary>
    public override void OnEscapePressed()
    {
        if (confirmButton is { IsInteractable: true, Object.IsActive: true }) Confirm();
    }

    protected override void OnExit()
    {
        _arrival?.Stop();
        scaleSequence?.Kill();
        // Somebody else has closed it, such as the way home. The tutorial goes on all the same.
        if (TakeContinuation() is { } next) Loop.Post(next);
    }

    private Action? TakeContinuation()
    {
        var next = _onContinue;
        _onContinue = null;
        return next;
    }

    /// <summary>The button for help of the screen that the card is about to cover.</summary>
    private void FindInfoButton()
    {
        var screen = UIMgr.Instance.TopPanel;
        infoButtonLocation = screen is null or TutorialPanel123 ? null : TutorialManager.instance.GetTutorialObject($"{screen.GetType().Name}:info");
    }

    private void BeginTutorial()
    {
        _arrival?.Stop();
        scaleSequence?.Kill();
        foreach (var step in steps) step.Hide();
        confirmButton.Object.SetActive(false);
        foreach (var part in new[] { bloomFade, panelFader }) part.SetVisible(true);
        (confirmButtonImg.Alpha, doober.Alpha) = (0, 0);
        panelFader.Transform.LocalScale = Vector3.One;
        doober.Rect.AnchoredPosition = Vector2.Zero;
        _arrival = StartRoutine(OneTwoThreeSequence());
    }

    private IEnumerator OneTwoThreeSequence()
    {
        foreach (var step in steps)
        {
            step.FadeIn();
            yield return Wait.RealSeconds(StepPause);
        }
        confirmButton.Object.SetActive(true);
        confirmButtonImg.TweenAlpha(1, ButtonFade).Unscaled();
    }

    private void Confirm()
    {
        // From here on the card is only seen to leave.
        panelFader.SetUsable(false);
        bloomFade.SetUsable(false);
        var next = TakeContinuation();
        var hasGoal = infoButtonLocation.Live() is { IsActive: true };
        scaleSequence = new Sequence()
            .Append(panelFader.Transform.TweenScale(hasGoal ? 0.01f : 0.5f, ShrinkTime))
            .Join(panelFader.TweenAlpha(0, ShrinkTime))
            .Append(bloomFade.TweenAlpha(0, BloomFade))
            .Ease(hasGoal ? Ease.InOutSine : Ease.InCirc).Unscaled();
        if (hasGoal) FlyTo(infoButtonLocation!.Rect.WorldRect.Center, scaleSequence);
        scaleSequence.OnComplete(Close);
        next?.Invoke();
    }

    private void FlyTo(Vector2 goal, Sequence sequence) => sequence
        .Insert(ShrinkTime, doober.TweenAlpha(1, ShrinkTime))
        .Insert(FlightStart, doober.Rect.TweenAnchoredPosition(goal, FlightTime))
        .Append(doober.TweenAlpha(0, LandingTime));
}
