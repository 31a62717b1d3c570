/*
 * Claims what an event still owes the player and then shows it on a full screen. OpenAsync waits
 * for the archetypes, stores the status, empties the reward list, awaits ClaimAll and only then
 * opens the panel. ClaimAll goes from the milestones to the completion rewards and the
 * participation reward, and ends with a refresh. Add gathers the rewards in _eventRewards, which
 * OnEnter turns into tiles, so the fields must be filled before the panel opens.
 */
using Game.ObjectiveEvent;
using Game.Objective;
using Kelm.Scripts.Utility.UISystem.Recyclable;
using VirtualList;

/// <summary>The end of an event made of objectives. Everything that was still to be claimed has been when it opens.</summary>
public sealed class ObjectiveEventCompletePanel : UIPanel
{
    private const int MostInRow = 9;

    private readonly SceneObject completionRewardsGrp = null!;
    private readonly Text eventNameTxt = null!;
    private readonly ItemDisplay participationTile = null!;
    private readonly RecyclerList claimedRewards = null!;
    private readonly Grid rewardGrid = null!;

    private readonly List<Reward> _eventRewards = [];
    private ObjectiveEventStatus _eventStatus = null!;
    private Reward _participationReward = null!;

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Fullscreen;

    /// <summary>Claims all that is left, and then shows it.</summary>
    /// <param name="resumer"><inheritdoc cref="UIPanel.OpenBefore" path="/param[@name='back']"/></param>
    public static async Task OpenAsync(ObjectiveEventStatus status, Action? resumer = null)
    {
        // Without a participation reward the method ends here: nothing is claimed and no panel
        // opens.
        if (status.ParticipationRewards.FirstOrDefault() is not { } participation) return;
        await Game.Archetype.ArchetypeCache.Get.WaitForCompleteAsync();
        var panel = await UIMgr.Instance.EnsurePanelAsync<ObjectiveEventCompletePanel>();
        (panel._eventStatus, panel._participationReward) = (status, participation);
        // If the same panel is used again, rewards from the earlier event would otherwise be shown
        // with the new ones.
        panel._eventRewards.Clear();
        await panel.ClaimAll();
        panel.OpenBefore(resumer);
    }

    public override void OpenSample()
    {
        // All that there was to win, and nothing is claimed.
        _eventStatus = ObjectiveEventRoot.Get.Statuses.First(static status => status.Concluded);
        _participationReward = _eventStatus.ParticipationRewards[0];
        _eventRewards.Clear();
        _eventRewards.AddRange(_eventStatus.ObjectiveArchetypes.SelectMany(static archetype => archetype.Milestones).SelectMany(static milestone => milestone.Rewards).Concat(_eventStatus.Rewards));
        Open();
    }

    protected override void OnEnter()
    {
        eventNameTxt.SetPlain(_eventStatus.Name);
        completionRewardsGrp.SetActive(_eventRewards.Count > 0);
        // No rewards still give 1 column, 4 rewards give 4, and 12 give 9.
        rewardGrid.Columns = Math.Clamp(_eventRewards.Count, 1, MostInRow);
        claimedRewards.SetSource(new SimpleSource<Reward, ItemDisplay>([.. _eventRewards]));
        participationTile.Set(_participationReward);
        // The loop looks for the tiles below the list, so it has to come after SetSource.
        foreach (var tile in claimedRewards.Object.GetAllInChildren<ItemDisplay>())
        {
            var fade = tile.Object.GetOrAdd<CanvasGroup>();
            fade.Alpha = 0;
            fade.TweenAlpha(1, 1);
            tile.Transform.PunchScale(Vector3.One * 0.2f, 0.5, vibrations: 0, elasticity: 0);
        }
    }

    private async Task ClaimAll()
    {
        await ClaimMilestones();
        if (_eventStatus.CanClaimEventRewards)
        {
            var reply = await ObjectiveEventMessages.ClaimCompletionRewards(_eventStatus.id).SendAsync(lockUI: false);
            if (!ErrorPanel.TryHandleError(reply)) await Add(reply, _eventStatus.Rewards);
        }
        var participation = await ObjectiveEventMessages.ClaimParticipationRewards(_eventStatus.id).SendAsync(lockUI: false);
        // If the claim fails or brings nothing, the reward that OpenAsync stored stays in place
        // and is shown instead.
        if (!ErrorPanel.TryHandleError(participation) && ObjectiveRewards.LootOf(participation).FirstOrDefault() is { } given)
        {
            (_participationReward, given.claimed) = (given, true);
            if (given.type == Reward.Type.behold) await Game.BeholdPanel.OpenAsync(given);
        }
        await ObjectiveEventMessages.Refresh(_eventStatus.id).SendAsync(lockUI: false);
    }

    private async Task ClaimMilestones()
    {
        // The loop runs over a copy, so a claim that changes the event's objectives does not
        // disturb it.
        foreach (var objective in _eventStatus.Objectives.ToList())
        {
            // There is at most one claim for each milestone: with 5 milestones the loop ends after
            // 5 claims, even if the objective still says it is claimable. An objective without its
            // archetype gets 0 claims and is passed over.
            for (var claims = objective.Archetype?.Milestones.Count ?? 0; claims > 0 && objective.IsClaimable; claims--)
            {
                // Both are read before the claim, since the objective may have moved to its next
                // milestone once the reply is here.
                var (wasLast, rewards) = (objective.IsLastMilestone, objective.CurrentMilestoneRewards ?? []);
                var reply = await ObjectiveMessages.ClaimReward(objective.id).SendAsync(lockUI: false);
                // An error ends the claims for the remaining objectives too, but ClaimAll still
                // goes on to the event's own rewards.
                if (ErrorPanel.TryHandleError(reply)) return;
                await Add(reply, rewards);
                if (wasLast) break;
            }
        }
    }

    /// <param name="promised">What the claim was for. It stands for what the player has chosen.</param>
    private async Task Add(NetMsg.Response reply, IEnumerable<Reward> promised)
    {
        // Rewards of type behold are matched by their order. If two were promised, the first in
        // the loot gets the first promised one as its tile, and the second gets the second. A
        // third would still open its panel, but add no tile.
        var choices = new Queue<Reward>(promised.Where(static reward => reward.type == Reward.Type.behold));
        foreach (var reward in ObjectiveRewards.LootOf(reply))
        {
            var shown = reward;
            if (reward.type == Reward.Type.behold)
            {
                await Game.BeholdPanel.OpenAsync(reward);
                if (!choices.TryDequeue(out var choice)) continue;
                shown = choice;
            }
            shown.claimed = true;
            _eventRewards.Add(shown);
        }
    }
}
