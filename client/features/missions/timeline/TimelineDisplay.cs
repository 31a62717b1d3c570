using Timeline;

/// <summary>
/// The quests of a mission, one after the other, at one of the levels of mastery. A panel that has it in its scene gives it what to
/// show with <see cref="Set"/>; a press on a quest leads to everything that can be done with it.
/// </summary>
public sealed partial class TimelineDisplay : Component
{
    private const string NodeTemplate = "TimelineNode";
    private const string LockTemplate = "TimelineLock";
    private const double LightTime = 0.2, LightInterval = 0.08;

    private readonly SceneObject questItemRoot = null!;
    private readonly ScrollView scrollRect = null!;
    private readonly TimelineToggles toggles = null!;
    private readonly SceneObject levelSign = null!;
    private readonly Box backgroundImg = null!;
    private readonly WebSprite currentDiffImg = null!;

    private Params _shown;
    private Quest.MasteryLevel _level;
    private bool _hasCurrent;

    public Color diffLowColor { get; set; }
    public Color diffMedColor { get; set; }
    public Color diffHighColor { get; set; }

    /// <summary>Other quests are shown, or the same at another level.</summary>
    public Signal Changed { get; } = new();

    /// <summary>What there is to do next.</summary>
    public TimelineQuestItem? Next => Nodes.FirstOrDefault(static node => node.IsNext);

    /// <summary>What there is to play: the next quest, or else one that lacks stars, or any that is open.</summary>
    public TimelineQuestItem? Open => Next ?? Nodes.FirstOrDefault(static node => node is { IsOpen: true, LacksStars: true }) ?? Nodes.FirstOrDefault(static node => node.IsOpen);

    private IEnumerable<TimelineQuestItem> Nodes => questItemRoot.Children.Select(child => child.Get<TimelineQuestItem>()).OfType<TimelineQuestItem>();

    public void Set(Params shown)
    {
        _shown = shown;
        toggles.SetMasteryNumber(CountStars(Quest.MasteryLevel.Standard), CountStars(Quest.MasteryLevel.Elite), CountStars(Quest.MasteryLevel.Epic));
        SetMasteryTab(shown.mastery);
    }

    /// <summary>Shows the quests as they are at another level.</summary>
    public void SetMasteryTab(Quest.MasteryLevel level)
    {
        _level = level;
        _shown.mission?.LastLevel = level;
        toggles.SetMasteryTab(level);
        Rebuild();
    }

    public void Clear() => questItemRoot.ClearChildren();

    /// <summary>Has the lamps appear one after the other.</summary>
    public void LightUp()
    {
        foreach (var (i, node) in questItemRoot.Children.Index())
        {
            var group = node.GetOrAdd<CanvasGroup>();
            group.Alpha = 0;
            group.TweenAlpha(1, LightTime).Delay((i + 1) * LightInterval);
        }
    }

    /// <summary>Brings a quest into view and points at it. 0 is the one that comes next.</summary>
    public void ScrollToQuest(int questId)
    {
        var target = Nodes.FirstOrDefault(node => questId == 0 ? node.State == TimelineQuestItem.QuestState.current && node.Quest is not null : node.Quest?.id == questId);
        if (target is null) return;
        var wanted = scrollRect.HorizontalPositionOf(target.Rect);
        if (Math.Abs(scrollRect.HorizontalPosition - wanted) < 0.001f) target.DoPulse();
        else Tween.To(scrollRect, view => view.HorizontalPosition, (view, place) => view.HorizontalPosition = place, wanted, 1).Ease(Ease.InOutCubic).For(target.Object).OnComplete(target.DoPulse);
    }

    protected override void OnCreated() => toggles.Listen(
        () => SetMasteryTab(Quest.MasteryLevel.Standard), () => SetMasteryTab(Quest.MasteryLevel.Elite), () => SetMasteryTab(Quest.MasteryLevel.Epic));

    protected override void OnRectChanged()
    {
        if (questItemRoot is not null) FitView();
    }

    private string CountStars(Quest.MasteryLevel level)
    {
        var (awarded, total) = (0, 0);
        _shown.mission?.GetStarsForMastery(level, ref awarded, ref total);
        _shown.extraMission?.GetStarsForMastery(level, ref awarded, ref total);
        return $"{awarded}/{total}";
    }

    private void ShowLevel()
    {
        levelSign.SetActive(_shown.mission is not { IsContinuum: true });
        currentDiffImg.ImageRef = MasteryUtils.ToIconRef((int)_level);
        backgroundImg.Color = currentDiffImg.Color = _level switch
        {
            Quest.MasteryLevel.Epic => diffHighColor,
            Quest.MasteryLevel.Elite => diffMedColor,
            _ => diffLowColor,
        };
    }

    /// <summary>Few lamps hang in the middle, with the sign of the level before them. More than there is room for scroll.</summary>
    private void FitView()
    {
        Layout.Force(questItemRoot.Rect);
        var width = MathF.Min(questItemRoot.Rect.Width, Rect.Width - 2 * levelSign.Rect.Width);
        scrollRect.Rect.Width = width;
        levelSign.Rect.AnchoredPosition = levelSign.Rect.AnchoredPosition with { X = -width / 2 };
    }

    /// <summary>What a timeline shows.</summary>
    /// <param name="dispute">The dispute that the mission belongs to. It ends with the victory of a faction.</param>
    /// <param name="mission">The mission.</param>
    /// <param name="extraMission">The one that follows a faction's victory.</param>
    /// <param name="expedition">What an event adds: the phases to come.</param>
    /// <param name="mastery">The level to begin with.</param>
    /// <param name="winner">The faction that has won the dispute, if it is decided.</param>
    public readonly record struct Params(Dispute? dispute, Mission? mission, Mission? extraMission, GameEvent.ExpeditionContent? expedition, Quest.MasteryLevel mastery, Faction? winner = null);
}
