using Conflict;

/// <remarks>From the choice of a challenge to its outcome, which the server decides.</remarks>
public sealed partial class ConflictPanel
{
    private readonly Dictionary<int, List<Action>> stageCompleteListeners = [];
    private readonly Dictionary<int, int> queuedModifiers = [];
    private int currentStage = -1;
    private bool _isSending;
    private Sequence? _leaving;

    /// <summary>Runs an action once a stage has been played.</summary>
    public void WaitForStageComplete(int stage, Action callback)
    {
        if (stage < currentStage) callback();
        else if (stageCompleteListeners.TryGetValue(stage, out var waiting)) waiting.Add(callback);
        else stageCompleteListeners[stage] = [callback];
    }

    public IReadOnlyDictionary<int, int> GetQueuedModifiers() => queuedModifiers;

    /// <summary>Shows on the board what has become harder or easier.</summary>
    public void FlushModifiers()
    {
        foreach (var (id, change) in queuedModifiers.Where(modifier => modifier.Value != 0)) nodeField.FindNodeById(id)?.ShowModifier(change > 0);
        queuedModifiers.Clear();
    }

    public void ShowResult(ChallengeResult result) => nodeField.ShowResult(result);

    public void UnlockAfter(Challenge played)
    {
        foreach (var challenge in conflict.Challenges.Where(challenge => challenge.UnlockedWithSuccessAtNode(played.id))) nodeField.FindNodeById(challenge.id)?.Unlock();
    }

    protected override void OnFrame()
    {
        if (_leaving is { IsDone: false } && Input.IsDown(MouseButton.Left)) _leaving.Complete();
    }

    private void OnModifierAdded((int ChallengeId, int Value) change) =>
        queuedModifiers[change.ChallengeId] = queuedModifiers.GetValueOrDefault(change.ChallengeId) + change.Value;

    private void ShowChallengeButtons(bool initialize, IEnumerable<Challenge> challenges)
    {
        var offered = challenges.OrderByDescending(challenge => challenge.grid_y).Take(conflictButtons.Count).ToList();
        UpdateTiredCrew();
        stageTitle.Value = ((ChallengeContainer)conflict).FindStage(offered[0].grid_x)?.text ?? "";
        conflictButtonsGroup.SetActive(true);
        for (var i = 0; i < conflictButtons.Count; i++)
        {
            conflictButtons[i].Object.SetActive(i < offered.Count);
            if (i >= offered.Count) continue;
            conflictButtons[i].Show(conflict, offered[i]);
            conflictButtons[i].DoEnterAnimation();
        }
        ResetAllCrewCards();
        if (!initialize) nodeField.HideUnreachableLines(conflict, showResults: false);
        nodeField.UpdateChallengeIcons(conflict.crew);
        nodeField.SelectChallenges(offered);
    }

    private async void SelectCrewForChallenge(Crew crew, Challenge challenge)
    {
        if (_isSending) return;
        _isSending = true;
        SetInteractable(false);
        SetDraggingEnabled(false, null);
        nodeField.SelectNode(nodeField.GetNode(challenge));
        var run = conflict;
        var leaving = _leaving = DismissButtons(challenge);
        crew.PlayVOClip("hero");

        var reply = await MissionMessages.ChooseChallenge(run.id, challenge.id, crew.id, run.IsContinuum).SendAsync(lockUI: false);
        _isSending = false;
        if (!Entered || run != conflict) return;
        if (ErrorPanel.TryHandleError(reply))
        {
            leaving.Complete();
            Continue(initialize: false);
            return;
        }
        TutorialStateMachineManager.Instance.FireEvent("ConflictStageCompleted", ("symbol", run.symbol), ("stage", $"{challenge.grid_x}"), ("mission", mission?.symbol));
        // The outcome waits for the animation, which a press ends.
        if (!leaving.IsDone) await leaving;
        leaving.Complete();
        // When an earlier answer was lost, this is still what came of that one.
        ShowRoll(run.GetLastCompletedResult()!);
    }

    private Sequence DismissButtons(Challenge chosen)
    {
        var leaving = new Sequence();
        foreach (var button in conflictButtons.Where(button => button.Object.ActiveSelf)) leaving.Insert(0, button.DoSelectAnimation(button.challenge == chosen));
        return leaving;
    }

    private void ShowRoll(ChallengeResult result)
    {
        conflictButtonsGroup.SetActive(false);
        stageTitle.Value = "";
        foreach (var node in nodeField.Nodes) node.ShowLabel(null);
        challengeResult.Show(this, result, () => OnRollComplete(result));
    }

    private void OnRollComplete(ChallengeResult result)
    {
        OnStageComplete(result.GetChallenge()!.grid_x);
        Continue(initialize: false);
    }

    private void OnStageComplete(int stage)
    {
        currentStage = stage + 1;
        if (!stageCompleteListeners.Remove(stage, out var waiting)) return;
        foreach (var action in waiting) action();
    }
}
