/*
 * Runs the board of one event, from opening to the claim of its completion rewards. OpenAsync
 * stores the status and the preview flag, and OnEnter has UpdateAll follow the changes of the
 * records. UpdateAll fills the texts, timer, ring and rewards from the status and builds
 * _listData, whose rows the virtual list requests through SetItem. While a row or the panel itself
 * is claiming, UpdateAll holds back, so both kinds of claim clear their flag first and then call
 * it.
 */
using Game.Activities;
using Game.Objective;
using Kelm.Scripts.Utility.UISystem.Recyclable;
using VirtualList;

namespace Game.ObjectiveEvent;

/// <summary>The mission board: what an event asks for, and the plan that all threads lead to. An event to come, or for later levels, can only be looked at.</summary>
public sealed partial class ObjectiveEventPanel : UIPanel, IListSource
{
    private readonly Text titleTxt = null!;
    private readonly Text descriptionTxt = null!;
    private readonly Text levelRequirementTxt = null!;
    private readonly SceneObject levelRequirementGrp = null!;
    private readonly Text completionLabel = null!;
    private readonly Text timerDescriptionTxt = null!;
    private readonly TimerDisplay timer = null!;
    private readonly VirtualVerticalList objectiveList = null!;
    private readonly RecyclerList completionRewards = null!;
    private readonly Button completeEventButton = null!;
    private readonly ItemDisplay participationReward = null!;
    private readonly ObjectiveInfoPopup infoPopup = null!;

    /// <summary>
    /// The rows in the order shown; the index in SetItem points into this list, so the virtual list
    /// has to be told after a change. Rows that are under way keep the event's own order, since
    /// LINQ sorting is stable.
    /// </summary>
    private List<(ObjectiveArchetype Archetype, Objective.Objective Objective)> _listData = [];
    /// <summary>
    /// OnExit sets this to null, so code that can run later, such as a timer or a reply, has to
    /// check it first.
    /// </summary>
    private ObjectiveEventStatus? _objectiveEvent;
    private bool _displayingEventPreview;
    private bool _isClaiming;

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Fullscreen;

    int IListSource.Count => _listData.Count;

    /// <param name="back"><inheritdoc cref="UIPanel.OpenBefore" path="/param[@name='back']"/></param>
    public static async Task OpenAsync(ObjectiveEventStatus status, Action? back, bool isPreview)
    {
        // The archetypes have to be there first, because outside a preview UpdateAll leaves out
        // objectives whose archetype has not been fetched.
        await Archetype.ArchetypeCache.Get.WaitForCompleteAsync();
        var panel = await UIMgr.Instance.EnsurePanelAsync<ObjectiveEventPanel>();
        (panel._objectiveEvent, panel._displayingEventPreview) = (status, isPreview);
        panel.OpenBefore(back);
    }

    public override void OpenSample()
    {
        if (ObjectiveEventRoot.Get.Statuses.FirstOrDefault(static status => status.IsInProgress) is { } running) OpenAsync(running, null, isPreview: false).Forget();
    }

    public override Action Resumer()
    {
        // Copied now, because OnExit clears the event. The returned action puts both values back
        // before it opens the panel, as OnEnter and UpdateAll depend on them.
        var (shown, isPreview) = (_objectiveEvent, _displayingEventPreview);
        return () =>
        {
            (_objectiveEvent, _displayingEventPreview) = (shown, isPreview);
            Open();
        };
    }

    public void RemoveObjectiveData(int archetypeId)
    {
        if (_listData.RemoveAll(row => row.Archetype.Id == archetypeId) > 0) objectiveList.Invalidate();
    }

    void IListSource.SetItem(SceneObject view, int index)
    {
        var (archetype, objective) = _listData[index];
        var (needs, areMet) = Prerequisites(archetype.Symbol);
        view.Get<ObjectiveDisplay>()!.Bind(this, _objectiveEvent!, archetype, objective, needs, areMet, ColorOf(archetype), infoPopup);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        completeEventButton.OnClick.Add(ClaimCompletion);
    }

    protected override void OnEnter()
    {
        infoPopup.Object.SetActive(false);
        Follow(UpdateAll, Records<ObjectiveEventStatus>.Changed, Records<Objective.Objective>.Changed);
        DrawThreads();
    }

    protected override void OnExit()
    {
        timer.Clear();
        objectiveList.RemoveSource();
        _objectiveEvent = null;
    }

    /// <summary>
    /// Does nothing without an event or during a claim. Changes that arrive in that time are not
    /// lost, as the claim calls this method again when it is over.
    /// </summary>
    internal void UpdateAll()
    {
        // A claim shows its rewards one by one first.
        if (_objectiveEvent is not { } shown || ObjectiveDisplay.IsClaiming || _isClaiming) return;
        titleTxt.SetPlain(shown.Name);
        descriptionTxt.SetPlain(shown.Description);
        timer.Object.SetActive(!shown.Concluded);
        if (shown.Concluded)
        {
            // A concluded event leaves the board by the same way as a timer that has run out, and
            // nothing below is filled.
            OnTimerComplete();
            return;
        }
        // With 60 seconds left the timer runs for 61, so it ends after the event has changed and
        // not just on the edge.
        timer.Set(Timestamp.FromOffset(shown.NextRelevantTimestamp.SecondsFromNow + 1), OnTimerComplete);
        timerDescriptionTxt.SetTextLocalized(shown.IsUpcoming ? "ComingSoon" : "TimeRemaining");
        levelRequirementGrp.SetActive(_displayingEventPreview && !shown.IsSufficientLevel);
        levelRequirementTxt.SetTextLocalized("ObjectiveLevelGateShort", shown.LevelGate);
        completionLabel.Key = shown.CompletionRewardsClaimed ? "ObjectiveCompletionLabelClaimed" : "ObjectiveCompletionLabel";
        ShowPlan(shown);

        // In a preview each archetype gets an empty objective, whose id of 0 makes
        // ObjectiveDisplay hide the progress and the button. Otherwise the player's own objectives
        // are used.
        _listData = _displayingEventPreview
            ? [.. shown.ObjectiveArchetypes.Select(static archetype => (archetype, new Objective.Objective()))]
            : [.. shown.Objectives.Where(static objective => objective.IsArchetypeFetched).Select(static objective => (objective.Archetype!, objective))];
        // First what can be claimed, then what is under way, and last what is complete; among equals the shorter ladder.
        if (!_displayingEventPreview)
            _listData = [.. _listData.OrderBy(static row => row.Objective.IsClaimable ? 0 : row.Objective.IsComplete ? 2 : 1)
                .ThenBy(static row => row.Objective.IsClaimable || row.Objective.IsComplete ? row.Archetype.Milestones.Count : 0)];
        if (_listData.Count == 0) objectiveList.RemoveSource();
        else objectiveList.SetSource(this);

        // The flags are set on the reward objects themselves, so this has to come before the tiles
        // below are filled from them.
        foreach (var reward in shown.Rewards) reward.claimed = shown.CompletionRewardsClaimed;
        foreach (var reward in shown.ParticipationRewards) reward.claimed = shown.ParticipationRewardsClaimed;
        completionRewards.SetSource(new SimpleSource<Reward, ItemDisplay>([.. shown.Rewards]));
        participationReward.Object.SetActive(shown.ParticipationRewards.Count > 0);
        if (shown.ParticipationRewards.Count > 0) participationReward.Set(shown.ParticipationRewards[0]);
        completeEventButton.Interactable = shown is { CanClaimEventRewards: true, IsUpcoming: false };
        completeEventButton.SetMain(completeEventButton.Interactable);
        completeEventButton.Key = shown.CompletionRewardsClaimed ? "claimed" : "Claim";
    }

    /// <summary>What the objective waits for, a line each, and whether all of that is done.</summary>
    private (string Needs, bool AreMet) Prerequisites(string symbol)
    {
        var shown = _objectiveEvent!;
        // An objective without an entry waits for nothing: it has no text and counts as met.
        if (shown.Prerequisites.FirstOrDefault(each => each.Dependent == symbol) is not { } needed) return ("", true);
        // A dependency is described by its last milestone, because IsMet wants the whole objective
        // complete. A symbol without an archetype in this event gives no line.
        var texts = needed.Dependencies.Select(dependency => shown.ObjectiveArchetypes.FirstOrDefault(archetype => archetype.Symbol == dependency))
            .OfType<ObjectiveArchetype>().Select(static archetype => $"- {archetype.Milestones[^1].Requirement}");
        // Before the event begins, an objective with an entry here is never met. The set starts
        // with the symbol itself, so that a chain leading back to it ends there.
        return (string.Join('\n', texts), !shown.IsUpcoming && needed.Dependencies.All(dependency => IsMet(dependency, [symbol])));
    }

    /// <param name="asked">Those that are being looked at already: a ring of them adds no condition.</param>
    private bool IsMet(string symbol, HashSet<string> asked)
    {
        // Add returns false for a symbol that has been seen. If A needs B and B needs A, the
        // question for A comes to B, finds A in the set, and then only B's own completion decides.
        if (symbol.Length == 0 || !asked.Add(symbol)) return true;
        var shown = _objectiveEvent!;
        // The dependencies are followed all the way down. A symbol without an objective in the
        // event gives null, and null != false is true, so it does not block; one that is there and
        // incomplete does.
        return shown.Prerequisites.Where(each => each.Dependent == symbol).SelectMany(static each => each.Dependencies).All(dependency => IsMet(dependency, asked))
            && shown.Objectives.FirstOrDefault(objective => objective.Archetype?.Symbol == symbol)?.IsComplete != false;
    }

    /// <summary>
    /// Called by the timer and, for a concluded event, by UpdateAll. A preview or a concluded event
    /// goes back; otherwise the board closes and opens again with the same event, no longer as a
    /// preview.
    /// </summary>
    private void OnTimerComplete()
    {
        if (_objectiveEvent is not { } shown) return;
        if (_displayingEventPreview || shown.Concluded)
        {
            Return();
            return;
        }
        // The local variable keeps the event, since OnExit clears the field.
        Close();
        OpenAsync(shown, null, isPreview: false).Forget();
    }

    private async void ClaimCompletion()
    {
        // A second press during a claim is dropped here, so the request is not sent twice.
        if (_isClaiming || _objectiveEvent is not { } shown) return;
        _isClaiming = true;
        try
        {
            var reply = await ObjectiveEventMessages.ClaimCompletionRewards(shown.id).SendAsync(lockUI: true);
            if (!ErrorPanel.TryHandleError(reply)) await ObjectiveRewards.Reveal(reply);
        }
        finally { _isClaiming = false; }
        // This has to come after the flag is cleared, or UpdateAll would return at once. If the
        // player has left the panel in the meantime, there is nothing to update.
        if (isEntered) UpdateAll();
    }
}
