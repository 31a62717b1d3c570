using Timeline;

/// <summary>A quest on the timeline, or the victory with which a dispute ends.</summary>
public sealed partial class TimelineQuestItem : Component
{
    // What is drawn on lit glass.
    private static readonly Color _ink = Color.Parse("#4A2205");

    private readonly WebSprite questPreview = null!;
    private readonly Text nameTxt = null!;
    private readonly SceneObject newGroup = null!;
    private readonly SceneObject starGroup = null!;
    private readonly Box bg = null!;
    private readonly GlowSpot halo = null!;
    private readonly UIPulse pulse = null!;
    private readonly UIPulse highlightPulse = null!;
    private readonly List<StarDisplay> starDisplays = [];
    private readonly WebSprite factionImg = null!;
    private readonly Image questionImg = null!;
    private readonly Image nodeIcon = null!;
    private readonly SceneObject voteGroup = null!;
    private readonly TutorialID tutorialTarget = null!;

    private Quest.MasteryLevel _mastery;
    private Mission? _resumed;
    private int _startDisputeId;
    private Faction? _faction;
    private bool _isResolution;
    private bool _isResolutionReady;

    public QuestState State { get; private set; }

    /// <summary>Null for the end of a dispute.</summary>
    public ReplayableQuest? Quest { get; private set; }

    public bool IsNext => _resumed is not null || (State == QuestState.current && Quest is not null);

    /// <summary>Whether it can be played once more.</summary>
    public bool IsOpen => Quest is not null && State == QuestState.complete;

    public bool LacksStars => Quest?.Stars(_mastery, starDisplays.Count) < starDisplays.Count;

    public void Set(ReplayableQuest quest, Quest.MasteryLevel mastery, QuestState state)
    {
        (Quest, _mastery, State, _resumed, _startDisputeId) = (quest, mastery, state, null, 0);
        tutorialTarget.SetFullyQualifiedId($"quest:{quest.symbol}");
        nameTxt.Value = quest.name ?? "";
        questPreview.ImageRef = quest.timeline_icon;
        nodeIcon.Sprite = Sprites.Get(quest.questType == global::Quest.QuestType.ShipBattleQuest ? "attack" : "crew_group");

        Light(state == QuestState.locked ? null : LightOf(quest));
        newGroup.SetActive(state == QuestState.current);
        starGroup.SetActive(state == QuestState.complete);
        var stars = quest.Stars(mastery, starDisplays.Count);
        for (var i = 0; i < starDisplays.Count; i++) starDisplays[i].SetActive(i < stars);
    }

    /// <summary>Has the quest begin a dispute.</summary>
    public void SetStartDispute(int disputeId) => _startDisputeId = disputeId;

    /// <summary>Has the quest lead on in a mission, its own or the next one, which goes on with something that is not on the timeline.</summary>
    public void SetResumeMission(Mission mission)
    {
        if (State == QuestState.locked) return;
        _resumed = mission;
        newGroup.SetActive(true);
        starGroup.SetActive(false);
    }

    /// <summary>Shows the end of a dispute, with the faction that has won.</summary>
    public void SetResolution(bool isResolutionReady, Faction? faction)
    {
        (_isResolution, _isResolutionReady, _faction) = (true, isResolutionReady, faction);
        new[] { newGroup, starGroup, questPreview.Object, nodeIcon.Object.Parent! }.SetActive(false);
        Light(faction is null ? null : FactionColors.Of(faction.icon));
        nameTxt.Value = faction?.name ?? "";
        factionImg.Object.SetActive(faction is not null);
        (factionImg.ImageRef, factionImg.Color) = (faction?.icon, _ink);
        questionImg.Object.SetActive(faction is null);
        questionImg.Color = isResolutionReady ? UIConfig.UIColor.OrangeHighlight : UIConfig.UIColor.Gray;
    }

    /// <summary>The players vote after this quest.</summary>
    public void ShowVote() => voteGroup.SetActive(true);

    public void DoPulse()
    {
        highlightPulse.Object.SetActive(true);
        highlightPulse.StartPulse();
        pulse.StartPulse();
    }

    private static Color LightOf(ReplayableQuest quest) => quest.IsContinuum ? UIConfig.UIColor.VioletLight : Color.Parse("#FFC26A");

    /// <summary>Lights the lamp; without a colour it is dark.</summary>
    private void Light(Color? light)
    {
        var isLit = light is not null;
        var color = light ?? Color.Black;
        (bg.Color, bg.To, bg.GlowColor) = isLit ? (Color.Lerp(color, Color.White, 0.25f), Color.Lerp(color, _ink, 0.25f), color.WithAlpha(0.6f)) : (Color.Parse("#1B1E2E"), Color.Parse("#0E1220"), Color.Clear);
        halo.Color = color.WithAlpha(isLit ? 0.5f : 0);
        questPreview.Color = isLit ? _ink : UIConfig.UIColor.Gray;
        nodeIcon.Color = isLit ? UIConfig.UIColor.White : UIConfig.UIColor.Gray;
        nameTxt.Color = isLit ? Theme.Color("text") : Theme.Color("muted");
    }
}
