/// <summary>The card table: one of the five against the opponent who was chosen, with two skills.</summary>
public sealed partial class ContestPanel : UIPanel
{
    private readonly SceneObject head = null!;
    private readonly SceneObject choice = null!;
    private readonly List<GauntletCrewPrefab> crewList = [];
    private readonly GauntletContestantDisplay playerDisplay = null!;
    private readonly GauntletContestantDisplay opponentDisplay = null!;
    private readonly SkillDisplay primarySkill = null!;
    private readonly SkillDisplay secondarySkill = null!;
    private readonly SceneObject engageGroup = null!;
    private readonly BuyButton btnHeal = null!;
    private readonly SceneObject timerObject = null!;
    private readonly Text timeToReviveTxt = null!;

    /// <summary>
    /// Only while this is Choosing may the timers send the player to another panel. ShowStep sets
    /// it, but EngageContest writes it directly around its request.
    /// </summary>
    private Step _step;

    private enum Step { Choosing, Rolling, Decided, Prize, After }

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Fullscreen;

    private static Gauntlet? Own => Character.Get.ActiveGauntlet;
    private static ContestCrew? Chosen => Own?.contestData?.GetChosenCrew();

    public override void OpenSample()
    {
        // The opponent must be chosen before Open, as BeginAsync shows the rival from that choice.
        Own!.ChooseOpponent(Own.opponents![0].playerId);
        Open();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        btnHeal.OnClick.Add(Heal);
        btnRevive.OnClick.Add(ReviveAfterLoss);
        rolls.Critical.Add(isPlayers => (isPlayers ? playerDisplay : opponentDisplay).StartForward());
        rolls.Decided.Add(ShowWinner);
        foreach (var (i, card) in crewList.Index())
        {
            // The card's place doubles as the index into selectedCrew, so both lists have to keep
            // the same order.
            card.OnClick.Add(() => Choose(i));
            card.OnRevive.Add(() => Revive(card.Member));
        }
    }

    protected override void OnEnter()
    {
        base.OnEnter();
        _visit++;
        // The choice is static and would outlast the panel. It is cleared before BeginAsync, which
        // marks the chosen card and fills the chair.
        ContestData.Reset();
        GauntletMusic.Play("card_table", this);
        ShowStep(Step.Choosing);
        BeginAsync().Forget();
        Follow(UpdateTimers, Seconds.Passed);
    }

    protected override void OnExit()
    {
        // Raised here too, so that a reply that comes after leaving is dropped even if the panel
        // isn't entered again.
        _visit++;
        rolls.Stop();
        GauntletMusic.Stop(this);
        base.OnExit();
    }

    private async Task BeginAsync()
    {
        await GauntletMessages.PrepareCrewAsync();
        // The panel may have been left during the request, or there may be no contest data; the
        // table then stays unfilled.
        if (!isEntered || Own is not { contestData: { } contest }) return;
        primarySkill.Set(contest.primarySkill);
        secondarySkill.Set(contest.secondarySkill);
        if (Own.GetChosenOpponent()?.contestData?.GetContestCrew() is { } rival) opponentDisplay.Show(rival, contest);
        PopulateCrewList();
        PopulatePlayerDisplay();
        Reveal(primarySkill, 0.2);
        Reveal(secondarySkill, 0.4);
    }

    /// <summary>The skills of the contest are called out one after the other.</summary>
    private static void Reveal(SkillDisplay skill, double delay)
    {
        skill.Transform.LocalScale = Vector3.Zero;
        skill.Transform.TweenScale(1, 0.25).Delay(delay).Ease(Ease.OutBack).OnStart(static () => UISoundMgr.PlayClip(Sounds.Get("count")));
    }

    /// <summary>
    /// Decided keeps the rolls of Rolling and adds btnResults. Prize and After share the outcome
    /// group, and EngageResults and ShowDebuff tell them apart within it.
    /// </summary>
    private void ShowStep(Step step)
    {
        _step = step;
        head.SetActive(step == Step.Choosing);
        choice.SetActive(step == Step.Choosing);
        rolls.Object.SetActive(step is Step.Rolling or Step.Decided);
        btnResults.Object.SetActive(step == Step.Decided);
        outcome.SetActive(step is Step.Prize or Step.After);
        Novelty.Begin(Object);
    }

    private void PopulateCrewList()
    {
        if (Own is not { contestData: { selectedCrew: { } crew } contest } gauntlet) return;
        crewList.FillFixedComponents(crew, (card, member) => card.SetData(member, contest, gauntlet.reviveCost));
        foreach (var card in crewList) card.IsChosen = card.Member is { } member && member.crewId == Chosen?.crewId;
        // The cards have just been filled, so their countdown is written now and not only at the
        // next second.
        UpdateTimers();
    }

    private void Choose(int index)
    {
        Own?.contestData?.ChooseCrew(index);
        PopulateCrewList();
        PopulatePlayerDisplay();
        UISoundMgr.PlayClip(Sounds.Get("card_lands"));
    }

    /// <summary>Whoever was chosen sits down.</summary>
    private void PopulatePlayerDisplay()
    {
        // A member who has lost can be chosen, and the card is marked, but the chair and the
        // engage group stay hidden until disabled is cleared.
        var member = Chosen is { disabled: false } fit ? fit : null;
        playerDisplay.SetSeated(member is not null);
        engageGroup.SetActive(member is not null);
        if (member is null) return;
        playerDisplay.Show(member, Own!.contestData!);
        btnHeal.Object.SetActive(member.debuff > 0);
        timerObject.SetActive(member.debuff > 0);
        btnHeal.SetKey("GauntletHeal", Own.reviveCost);
    }

    private void UpdateTimers()
    {
        if (Own is not { } gauntlet) return;
        timeToReviveTxt.Value = gauntlet.secondsToCrewRefresh.FormatSecondsFromNowShort();
        foreach (var card in crewList) card.UpdateRefreshTimer(gauntlet.secondsToCrewRefresh);
        if (_step != Step.Choosing) return;
        // The order matters: the end of the gauntlet goes before the reset of the crew, and that
        // before the search for the opponent, so one tick leads to one of them at most.
        if (gauntlet.state != GauntletState.STARTED || gauntlet.secondsToEnd.IsComplete) GoWhenAnswered(ToLeaderboard);
        else if (gauntlet.secondsToCrewRefresh.IsComplete) gauntlet.timerReset(UpdateRefreshReturn, lockUI: false);
        else if (gauntlet.opponents?.Any(static opponent => opponent.playerId == Own!.GetChosenOpponent()?.playerId) != true) GoWhenAnswered(BackToOpponents);
    }

    /// <summary>Everybody has rested, and others stand in line.</summary>
    private void UpdateRefreshReturn()
    {
        // The reset may be answered after a contest has begun or the panel has been left, so both
        // are asked again.
        if (isEntered && _step == Step.Choosing) GoWhenAnswered(BackToOpponents);
    }

    /// <summary>A contest can't be left, but whoever wants to be away comes to its end.</summary>
    private void HurryOut()
    {
        // In the other steps this does nothing, so the rolls have to be through before the results
        // can show.
        if (_step == Step.Decided) EngageResults();
    }

    private void ShowRewardPreview() => ItemInfoPopup.ShowLootBoxes();

    private void ToLeaderboard() => UIMgr.Instance.GotoPanel<GauntletPanel>();

    private void BackToOpponents() => UIMgr.Instance.GotoPanel<GauntletOpponentsPanel>();
}
