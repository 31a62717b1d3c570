using Conflict;

/// <summary>A conflict as it is played: the board, the challenges on offer, the team, and how each attempt goes.</summary>
public sealed partial class ConflictPanel : UIPanelStyle
{
    private readonly ChallengeNodeField3d nodeField = null!;
    private readonly Text title = null!;
    private readonly Text stageTitle = null!;
    private readonly RewardsTally rewardsTally = null!;
    private readonly SceneObject conflictButtonsGroup = null!;
    internal readonly ConflictChallengeResult challengeResult = null!;
    private readonly CanvasGroup crewCardGroup = null!;
    private readonly Text levelTxt = null!;
    private readonly Image levelIcon = null!;

    private ConflictProgress conflict = null!;
    private QuestContext context = NullQuestContext.Instance;
    private Mission? mission;

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Fullscreen;

    public string? bgMusic { get; set; }

    /// <summary>Opens a run where it stands.</summary>
    public static IPanelFuture Open(ConflictProgress conflict, QuestContext context) => UIMgr.Instance.EnsurePanel<ConflictPanel>(async panel =>
    {
        (panel.conflict, panel.context, panel.mission) = (conflict, context, null);
        if (conflict.mission_id != 0) panel.mission = await Character.Get.missionFetcher.FetchAsync(conflict.mission_id, lockUI: true);
        panel.Open();
    });

    public override void OpenSample() => Open(Character.Get.activeConflict!, NullQuestContext.Instance);

    /// <summary>What the run has brought so far.</summary>
    public RewardsTally Tally => rewardsTally;

    public ChallengeNodeField3d NodeField => nodeField;

    /// <summary>The expedition that the run belongs to, if any.</summary>
    public GameEvent.ExpeditionContent? FindExpedition() =>
        mission is { IsExpedition: true } ? mission.FindEventContentStrict<GameEvent.ExpeditionContent>() : null;

    public void UpdateTally()
    {
        if (conflict.pendingRewards is { } rewards) rewardsTally.SetRewards(rewards, showXP: rewards.crew_xp is { Count: > 0 });
        else rewardsTally.Reset();
    }

    protected override PanelStyle CheckStyleContext() =>
        conflict is { IsContinuum: true } || mission is { type: MissionType.Continuum } ? PanelStyle.Continuum : PanelStyle.Standart;

    protected override void OnCreated()
    {
        base.OnCreated();
        WireCrewCards();
        nodeField.OnNodeClicked.Add(node => conflictButtons.Find(button => button.Object.ActiveSelf && button.challenge == node.challenge)?.button.OnClick.Raise());
    }

    protected override void OnEnter()
    {
        ScreenMusic.Play("music_wonder", bgMusic, this);
        UpdatePanelStyle();
        title.Value = conflict.title ?? "";
        stageTitle.Color = Theme.Color(Style == PanelStyle.Continuum ? "continuum" : "accent");
        (levelTxt.Value, levelIcon.Sprite) = (MasteryUtils.ToLocalizedName((int)conflict.mastery_level), Sprites.Find($"rank_{(int)conflict.mastery_level + 1}"));
        ForgetModifiers();
        conflict.OnModifierAdded.Add(OnModifierAdded);
        challengeResult.Object.SetActive(false);
        endBtn.Object.SetActive(false);
        UpdateCrewCards();
        UpdateTally();
        nodeField.SetupBackground(conflict, Style == PanelStyle.Continuum);
        nodeField.ShowConflictProgress(conflict);
        Continue(initialize: true);
    }

    protected override void OnExit()
    {
        ScreenMusic.Stop(this);
        _completion = null;
        conflict.OnModifierAdded.Remove(OnModifierAdded);
        Character.Get.ClearAllTiredCrew();
        foreach (var card in crewCards) card.crew = null;
    }

    /// <summary>Offers what comes after the last challenge that was played, or ends the run when nothing does.</summary>
    private void Continue(bool initialize)
    {
        var last = conflict.GetLastCompletedResult()?.GetChallenge();
        currentStage = last is null ? conflict.StartingChallenge?.grid_x ?? 0 : last.grid_x + 1;
        if (last is null && conflict.StartingChallenge is { } start) ShowChallengeButtons(initialize, [start]);
        else if (last is { childChallenges.Count: > 0 } && !conflict.IsComplete) ShowChallengeButtons(initialize, last.childChallenges);
        else
        {
            // A run that was over before the screen opened has never had any.
            foreach (var button in conflictButtons) button.Object.SetActive(false);
            UpdateTiredCrew();
            ResetAllCrewCards(initialize);
            nodeField.SelectChallenges();
            CompleteRun();
        }
    }

    private void OnClose()
    {
        // A run whose end the server has refused can be given up, too. While the last roll is on its way, there is only its outcome to wait for.
        var wasComplete = conflict.IsComplete;
        if (wasComplete && !endBtn.Object.ActiveSelf)
        {
            if (challengeResult.Object.ActiveSelf) challengeResult.OnClicked();
            return;
        }
        ConfirmationPopupPanel.Build().TTitle("Resign").TMessage(ResignMessage)
            .CancelText(LanguageManager.Get("ConflictPlayOn")).ConfirmText(LanguageManager.Get("ConflictGiveUp")).Warn()
            .While(() => isEntered && conflict.IsComplete == wasComplete).OnConfirm(Resign).Show();
    }

    /// <summary>It says what is spent: an expedition is paid as a whole, and goes on.</summary>
    private string ResignMessage => conflict switch
    {
        { cadetChallenge: true } => "ResignMessageTicket",
        { IsContinuum: true } => "ResignMessageContainer",
        _ => mission is { IsExpedition: true } ? "ResignMessage" : "ResignMessageEnergy",
    };

    private async void Resign()
    {
        var (run, after) = (conflict, context);
        var reply = await MissionMessages.ResignConflict(run.id, run.IsContinuum).SendAsync(lockUI: true);
        // A run that is over holds nobody.
        if (ErrorPanel.TryHandleError(reply) && !run.IsComplete) return;
        CloseForGood();
        after.OnCancel();
    }
}
