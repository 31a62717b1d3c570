using Timeline;

/// <summary>A quest on the timeline, or the victory with which a dispute ends.</summary>
public sealed partial class TimelineQuestItem : Component
{
    private readonly WebSprite questPreview = null!;
    private readonly Text nameTxt = null!;
    private readonly SceneObject newGroup = null!;
    private readonly SceneObject starGroup = null!;
    private readonly Box bg = null!;
    private readonly UIPulse pulse = null!;
    private readonly UIPulse highlightPulse = null!;
    private readonly List<StarDisplay> starDisplays = [];
    private readonly WebSprite factionImg = null!;
    private readonly Image questionImg = null!;
    private readonly Image nodeIcon = null!;
    private readonly SceneObject voteGroup = null!;
    private readonly SceneObject continuumGlow = null!;
    private readonly TutorialID tutorialTarget = null!;

    private Quest.MasteryLevel _mastery;
    private bool _forceResumeMission;
    private int _startDisputeId;
    private Faction? _faction;
    private bool _isResolution;
    private bool _isResolutionReady;

    public QuestState State { get; private set; }

    /// <summary>Null for the end of a dispute.</summary>
    public ReplayableQuest? Quest { get; private set; }

    public void Set(ReplayableQuest quest, Quest.MasteryLevel mastery, QuestState state)
    {
        (Quest, _mastery, State, _forceResumeMission, _startDisputeId) = (quest, mastery, state, false, 0);
        tutorialTarget.SetFullyQualifiedId($"quest:{quest.symbol}");
        nameTxt.Value = quest.name ?? "";
        questPreview.ImageRef = quest.timeline_icon;
        nodeIcon.Sprite = Sprites.Get(quest.questType == global::Quest.QuestType.ShipBattleQuest ? "attack" : "crew_group");

        var isLocked = state == QuestState.locked;
        Frame(state switch
        {
            QuestState.locked => UIConfig.UIColor.GrayDark,
            QuestState.current => UIConfig.UIColor.Orange,
            _ => quest.IsContinuum ? UIConfig.UIColor.VioletLight : UIConfig.UIColor.Blue,
        });
        questPreview.Color = isLocked ? UIConfig.UIColor.GrayDark : UIConfig.UIColor.White;
        nodeIcon.Color = isLocked ? UIConfig.UIColor.Gray : UIConfig.UIColor.White;
        nameTxt.Color = isLocked ? UIConfig.UIColor.Gray : Theme.Color("text");
        newGroup.SetActive(state == QuestState.current);
        starGroup.SetActive(state == QuestState.complete);
        var stars = quest.Stars(mastery, starDisplays.Count);
        for (var i = 0; i < starDisplays.Count; i++) starDisplays[i].SetActive(i < stars);
        continuumGlow.SetActive(state == QuestState.current && quest.IsContinuum);
    }

    /// <summary>Has the quest begin a dispute.</summary>
    public void SetStartDispute(int disputeId) => _startDisputeId = disputeId;

    /// <summary>Has the quest lead on in its mission, which goes on with something that is not on the timeline.</summary>
    public void SetResumeMission()
    {
        if (State == QuestState.locked) return;
        _forceResumeMission = true;
        Frame(UIConfig.UIColor.Orange);
        questPreview.Color = UIConfig.UIColor.White;
        newGroup.SetActive(true);
        starGroup.SetActive(false);
    }

    /// <summary>Shows the end of a dispute, with the faction that has won.</summary>
    public void SetResolution(bool isResolutionReady, Faction? faction)
    {
        (_isResolution, _isResolutionReady, _faction) = (true, isResolutionReady, faction);
        foreach (var part in (ReadOnlySpan<SceneObject>)[bg.Object, newGroup, starGroup, questPreview.Object, nodeIcon.Object.Parent!, continuumGlow]) part.SetActive(false);
        nameTxt.Value = faction?.name ?? "";
        factionImg.Object.SetActive(faction is not null);
        factionImg.ImageRef = faction?.icon;
        questionImg.Object.SetActive(faction is null);
        questionImg.Color = isResolutionReady ? UIConfig.UIColor.Orange : UIConfig.UIColor.Gray;
    }

    /// <summary>The players vote after this quest.</summary>
    public void ShowVote() => voteGroup.SetActive(true);

    public void DoPulse()
    {
        highlightPulse.Object.SetActive(true);
        highlightPulse.StartPulse();
        pulse.StartPulse();
    }

    private void Frame(Color color) => (bg.Color, bg.GlowColor) = (color, color.WithAlpha(color == UIConfig.UIColor.Orange ? 0.6f : 0));
}
