/*
 * Shows a dialogue whose content comes from either a narrative quest or a ConfirmContext.
 * ShowNarrative and ShowConfirm set one and clear the other, then build the screen at once if the
 * panel is entered, or open it and leave that to OnEnter. A screen begins with ShowNarrator, which
 * hides the former answers; after it, the confirm button or some option buttons are turned on.
 * Presses meet in Choose, which passes the option number to the story or to the callbacks of the
 * context. OnExit clears both sources.
 */
using Core.Extensions;

/// <summary>
/// Somebody speaks, and the player answers. It tells a whole narrative quest, screen by screen, or a single screen that a caller
/// describes.
/// </summary>
public sealed partial class MissionResponsePanel : UIPanelStyle
{
    private const double RiseTime = 0.3;

    private readonly TextTypewriter typewriter = null!;
    private readonly Text speakerName = null!;
    private readonly WebSprite speakerImage = null!;
    private readonly RewardScrollView rewardsView = null!;
    private readonly SceneObject rewardGroup = null!;
    private readonly RewardScrollView criticalView = null!;
    private readonly SceneObject criticalGroup = null!;
    private readonly DisputeFactionItem disputePoints = null!;
    private readonly Button confirmButton = null!;
    private readonly CanvasGroup answerGroup = null!;
    private readonly List<NarrativeOptionButton> options = [];
    /// <summary>
    /// Set only while quest is null. BuildScreen looks at quest first but Choose looks here first,
    /// so with both set a press would answer something other than what is shown.
    /// </summary>
    private ConfirmContext? _confirmContext;

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Popup;

    /// <summary>The button of the only answer, or of the first of several.</summary>
    public Button? FirstAnswer => confirmButton.Object.ActiveSelf ? confirmButton : options.Find(option => option.Object.ActiveSelf)?.Get<Button>();

    public static void ShowConfirm(ConfirmContext context) => UIMgr.Instance.EnsurePanel<MissionResponsePanel>(panel =>
    {
        (panel.quest, panel._confirmContext) = (null, context);
        // Replies still due to a former story are ignored from here on, because quest is null.
        if (panel.isEntered) panel.BuildScreen();
        else panel.Open();
    });

    protected override void OnCreated()
    {
        base.OnCreated();
        for (var i = 0; i < options.Count; i++)
        {
            // Each handler needs its own copy: the loop variable is shared, and would equal
            // options.Count by the time of a press.
            var option = i;
            options[i].OnClick.Add(() => Choose(option));
        }
    }

    protected override void OnEnter()
    {
        ShowPlace();
        if (quest is not null) BeginNarrative();
        else if (_confirmContext is not null) BuildScreen();
    }

    protected override void OnExit()
    {
        UISoundMgr.StopExclusive(UISoundMgr.ExclusiveChannel.VoiceOver);
        speakerImage.ImageRef = null;
        (quest, onComplete, _confirmContext) = (null, null, null);
        // With quest null as well, a late reply finds no story to go on with.
        ForgetAnswers();
    }

    protected override PanelStyle CheckStyleContext() =>
        quest is { IsContinuum: true } || _confirmContext is { isContinuum: true } ? PanelStyle.Continuum : PanelStyle.Standart;

    private void BuildScreen()
    {
        // An open panel can be given content of another style, so this is checked for each screen.
        UpdatePanelStyle();
        if (quest is not null) BuildNarrativeScreen(quest);
        else if (_confirmContext is { } context) BuildConfirmScreen(context);
    }

    private void BuildConfirmScreen(ConfirmContext context)
    {
        ShowNarrator(context.text, context.speakerName, context.speakerImage, context.voiceOverBundle);
        // confirmText wins over responses, and only it brings rewards. Responses beyond the number
        // of option buttons are not shown.
        if (context.confirmText is { Length: > 0 } text) ShowConfirm(text, context.rewards);
        else if (context.responses is { Count: > 0 } responses)
            for (var i = 0; i < Math.Min(responses.Count, options.Count); i++) options[i].Show(responses[i]);
        else ShowConfirm(LanguageManager.Get("Continue"), null);
    }

    /// <summary>Begins a screen: who speaks, and no answers yet.</summary>
    private void ShowNarrator(string? text, string? name, ImageRef? image, string? voice)
    {
        // Everything is turned off first, so that a screen only has to turn on what it uses.
        foreach (var option in options) option.Hide();
        confirmButton.Object.SetActive(false);
        rewardGroup.SetActive(false);
        criticalGroup.SetActive(false);
        disputePoints.Object.SetActive(false);
        speakerName.Value = name ?? "";
        speakerImage.ImageRef = image;
        typewriter.PlayText(text ?? "");
        Novelty.Begin(Object);
        answerGroup.Alpha = 0;
        answerGroup.TweenAlpha(1, RiseTime);
        // The former voice stops even when the new screen has none.
        UISoundMgr.StopExclusive(UISoundMgr.ExclusiveChannel.VoiceOver);
        // A voice without a name would be nobody's.
        if (!string.IsNullOrEmpty(name) && !string.IsNullOrEmpty(voice)) UISoundMgr.PlayExclusive(voice, UISoundMgr.ExclusiveChannel.VoiceOver);
    }

    private void ShowConfirm(string text, IReadOnlyList<Reward>? rewards)
    {
        confirmButton.Text = text;
        confirmButton.Object.SetActive(true);
        // A jackpot takes more than a success.
        ShowRewards(rewardGroup, rewardsView, [.. rewards?.Where(reward => !reward.jackpot) ?? []]);
        // Null rewards give two empty lists, which hide both groups.
        ShowRewards(criticalGroup, criticalView, [.. rewards?.Where(reward => reward.jackpot) ?? []]);
    }

    private static void ShowRewards(SceneObject group, RewardScrollView view, IReadOnlyList<Reward> rewards)
    {
        group.SetActive(rewards.Count > 0);
        if (rewards.Count > 0) view.Set(rewards, doAni: false, preview: true);
    }

    /// <summary>A press beside the answers goes on where there is only one way.</summary>
    private void PressBackground()
    {
        // With several answers the confirm button is off, and the press does nothing.
        if (confirmButton.Object.ActiveSelf) Choose(0);
    }

    private void PressConfirm() => Choose(0);

    private void Choose(int option)
    {
        if (_confirmContext is { } context) Answer(context, option);
        else if (quest is not null) ChooseInNarrative(option);
    }

    private void Answer(ConfirmContext context, int option)
    {
        // Closing comes first, because a callback may show another screen in this panel, which a
        // later close would take away. The context is a parameter, so it outlives the clearing in
        // OnExit.
        if (!context.doNotClose) CloseForGood();
        context.onConfirm?.Invoke();
        // A press on the confirm button arrives here as answer 0, after onConfirm.
        context.onResponse?.Invoke(option);
    }
}
