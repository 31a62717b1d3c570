/*
 * Takes a stage from its offered challenges to the end of the roll. ShowChallengeButtons lays out
 * the choice, and SelectCrewForChallenge sends it while the buttons leave and the face flies to
 * the board. ShowRoll then hands the result to challengeResult, whose end leads through
 * OnRollComplete to the waiting stage actions and on to Continue. Changes of difficulty are
 * gathered by OnModifierAdded and stay queued until the result display flushes them. The flag
 * _isSending guards the whole exchange against a second choice.
 */
using Conflict;

/// <remarks>From the choice of a challenge to its outcome, which the server decides.</remarks>
public sealed partial class ConflictPanel
{
    private readonly Dictionary<int, List<Action>> stageCompleteListeners = [];
    /// <summary>
    /// Net change per challenge since the last flush, in contrast to _knownModifiers, which holds
    /// the latest total.
    /// </summary>
    private readonly Dictionary<int, int> queuedModifiers = [];
    private readonly Dictionary<int, int> _knownModifiers = [];
    /// <summary>
    /// The stage after the last one played; -1 before any was played.
    /// </summary>
    private int currentStage = -1;
    private readonly ChallengeCrewCard flyingCrew = null!;
    private readonly WebSprite flyingPortrait = null!;
    private bool _isSending;
    private Sequence? _leaving;

    /// <summary>Runs an action once a stage has been played.</summary>
    public void WaitForStageComplete(int stage, Action callback)
    {
        // After stage 2 currentStage is 3, so a wait for 2 runs at once, while a wait for 3 is
        // kept until OnStageComplete.
        if (stage < currentStage) callback();
        else if (stageCompleteListeners.TryGetValue(stage, out var waiting)) waiting.Add(callback);
        else stageCompleteListeners[stage] = [callback];
    }

    /// <summary>
    /// Hands out the live dictionary, which FlushModifiers empties, so a caller that needs the
    /// values later has to copy them.
    /// </summary>
    public IReadOnlyDictionary<int, int> GetQueuedModifiers() => queuedModifiers;

    /// <summary>Shows on the board what has become harder or easier.</summary>
    public void FlushModifiers()
    {
        // Changes that cancel out, such as +2 and then -2, are not shown. The node learns only the
        // direction.
        foreach (var (id, change) in queuedModifiers.Where(modifier => modifier.Value != 0)) nodeField.FindNodeById(id)?.ShowModifier(change > 0);
        queuedModifiers.Clear();
    }

    /// <summary>Opens on the board what waited for a success here.</summary>
    public void UnlockAfter(Challenge played)
    {
        foreach (var challenge in conflict.Challenges.Where(challenge => challenge.UnlockedWithSuccessAtNode(played.id))) nodeField.FindNodeById(challenge.id)?.Unlock();
    }

    protected override void OnFrame()
    {
        // Holding the input ends the farewell of the buttons, for which SelectCrewForChallenge may
        // be waiting.
        if (_leaving is { IsDone: false } && Input.IsHeld) _leaving.Complete();
    }

    /// <summary>The run tells the new modifier. What is shown is by how much it has changed.</summary>
    private void OnModifierAdded((int ChallengeId, int Value) modifier)
    {
        var (id, value) = modifier;
        // Turns totals into differences. From a known 1, a new total of 3 queues +2, and a
        // following 2 makes it 2 + 2 - 3 = +1. The known value must be replaced only after this
        // line.
        queuedModifiers[id] = queuedModifiers.GetValueOrDefault(id) + value - _knownModifiers.GetValueOrDefault(id);
        _knownModifiers[id] = value;
    }

    private void ForgetModifiers()
    {
        queuedModifiers.Clear();
        _knownModifiers.Clear();
        // Takes the present modifiers as the baseline, so that later only real changes are shown.
        foreach (var challenge in conflict.Challenges) _knownModifiers[challenge.id] = conflict.ModifierOf(challenge.id);
    }

    private void ShowChallengeButtons(bool initialize, IEnumerable<Challenge> challenges)
    {
        // Sorted from the highest grid_y down and cut to the number of buttons. At least one
        // challenge is needed, because the first one names the stage.
        var offered = challenges.OrderByDescending(challenge => challenge.grid_y).Take(conflictButtons.Count).ToList();
        // Has to come before ResetAllCrewCards, which ends in texts that read who is tired.
        UpdateTiredCrew();
        stageTitle.Value = ((ChallengeContainer)conflict).FindStage(offered[0].grid_x)?.text ?? "";
        conflictButtonsGroup.SetActive(true);
        crewCardGroup.SetVisible(true);
        for (var i = 0; i < conflictButtons.Count; i++)
        {
            conflictButtons[i].Object.SetActive(i < offered.Count);
            if (i >= offered.Count) continue;
            conflictButtons[i].Show(conflict, offered[i], Style);
            conflictButtons[i].DoEnterAnimation();
        }
        // Follows the loop because clearing the selection updates the slots and labels of the
        // active buttons, which must hold their new challenges by then.
        ResetAllCrewCards(initialize);
        HighlightTraits(offered);
        if (!initialize) nodeField.HideUnreachableLines(conflict, showResults: false);
        nodeField.UpdateChallengeIcons(conflict.crew);
        nodeField.SelectChallenges(offered);
    }

    private async void SelectCrewForChallenge(Crew crew, Challenge challenge)
    {
        if (_isSending) return;
        // Set before the first await, so a drop handler that continues after this call already
        // finds the cards locked.
        _isSending = true;
        SetInteractable(false);
        SetDraggingEnabled(false, null);
        var node = nodeField.GetNode(challenge);
        nodeField.SelectChallenges(challenge);
        nodeField.SelectNode(node);
        // The face lands where the chance stood.
        foreach (var other in nodeField.Nodes) other.ShowLabel(null);
        FlyTo(node, crew);
        // Kept to notice after the reply whether the panel has moved on to another run.
        var run = conflict;
        var leaving = _leaving = DismissButtons(challenge);
        crew.PlayVOClip("hero");

        // The request runs while the buttons leave, so the animation hides part of the wait.
        var reply = await MissionMessages.ChooseChallenge(run.id, challenge.id, crew.id, run.IsContinuum).SendAsync(lockUI: false);
        // Released before the early return, or a panel that was left meanwhile would refuse later
        // choices.
        _isSending = false;
        if (!Entered || run != conflict) return;
        if (ErrorPanel.TryHandleError(reply))
        {
            // On an error the animation is brought to its end first, then the choice is offered
            // again.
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

    /// <summary>The face goes ahead to the board, from the challenge that the card was dropped on.</summary>
    private void FlyTo(ChallengeNode3d node, Crew crew)
    {
        flyingPortrait.ImageRef = crew.portrait;
        flyingCrew.Object.SetActive(true);
        // The node's challenge must still be on an active button, since the flight starts from the
        // centre of its rectangle.
        var from = conflictButtons.Find(button => button.Object.ActiveSelf && button.challenge == node.challenge)!.Rect;
        flyingCrew.Rect.Position = from.ToWorld(new(from.LocalRect.Center.X, from.LocalRect.Center.Y, 0));
        flyingCrew.AnimateTo(node.Object);
    }

    private Sequence DismissButtons(Challenge chosen)
    {
        var leaving = new Sequence();
        // All are inserted at time 0, so they leave together and the sequence lasts as long as the
        // longest of them.
        foreach (var button in conflictButtons.Where(button => button.Object.ActiveSelf)) leaving.Insert(0, button.DoSelectAnimation(button.challenge == chosen));
        return leaving;
    }

    private void ShowRoll(ChallengeResult result)
    {
        conflictButtonsGroup.SetActive(false);
        stageTitle.Value = "";
        crewCardGroup.SetVisible(false);
        nodeField.HideUnreachableLines(conflict, showResults: false);
        nodeField.FindNodeById(result.id)?.ShowCrew(result.GetCrew()?.portrait);
        challengeResult.Show(this, result, () => OnRollComplete(result), step =>
        {
            // Whoever has made it has something to say.
            if (step == ConflictChallengeResult.State.FinalResults && result.success) result.GetCrew()?.PlayVOClip("action");
        });
    }

    private void OnRollComplete(ChallengeResult result)
    {
        // Set before Continue, so that the cards laid out next can show the wear on the right one.
        lastCrewUsed = result.GetCrew();
        OnStageComplete(result.GetChallenge()!.grid_x);
        Continue(initialize: false);
    }

    private void OnStageComplete(int stage)
    {
        currentStage = stage + 1;
        // The counter is raised and the list removed before the actions run. An action that waits
        // for this same stage is therefore called at once and doesn't change the list being
        // walked.
        if (!stageCompleteListeners.Remove(stage, out var waiting)) return;
        foreach (var action in waiting) action();
    }
}
