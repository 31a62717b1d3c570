/*
 * Fills one row of the mission board and answers its button. ObjectiveEventPanel calls Bind for a
 * row, which stores the data and lets UpdateRow derive the look from it. Press either closes the
 * panel and leads elsewhere, or sends the claim, shows its rewards and has the panel update. The
 * static IsClaiming is shared by the rows, and the panel's UpdateAll does nothing while it is set.
 */
using Game.Objective;
using Kelm.Scripts.Utility.UISystem.Recyclable;
using VirtualList;

namespace Game.ObjectiveEvent;

/// <summary>One objective on the board: its present milestone, and a button that claims it or leads to where it is done.</summary>
public sealed class ObjectiveDisplay : Component
{
    private const float PaleRewards = 0.35f;

    private readonly Text requirementTxt = null!;
    private readonly Text milestoneTxt = null!;
    private readonly Button actionButton = null!;
    private readonly Button infoButton = null!;
    private readonly SceneObject rewardsGrp = null!;
    private readonly CanvasGroup rewardsFade = null!;
    private readonly SceneObject lockedGrp = null!;
    private readonly SceneObject completedGrp = null!;
    private readonly RecyclerList rewardTiles = null!;
    private readonly ProgressBar progress = null!;
    private readonly Box frame = null!;
    private readonly Box edge = null!;
    private readonly Box pin = null!;

    private ObjectiveArchetype _objectiveArchetype = null!;
    private Objective.Objective _objective = null!;
    private ObjectiveEventPanel _panel { get; set; } = null!;

    /// <summary>While one claim is on its way or shows its rewards, the board waits.</summary>
    internal static bool IsClaiming { get; private set; }

    public Color Color { get; private set; }
    public bool IsLocked { get; private set; }

    /// <summary>Before the event begins, its thread hangs from the pin.</summary>
    public bool IsTied => _objective.id != 0;

    /// <summary>
    /// Null while the pin is hidden; the panel then passes over this row and gives it no thread.
    /// </summary>
    public Vector2? Pin => pin.Object.IsActive ? pin.Rect.Position.XY : null;

    public void Bind(ObjectiveEventPanel panel, ObjectiveEventStatus status, ObjectiveArchetype archetype, Objective.Objective objective, string needs, bool areMet, Color color, ObjectiveInfoPopup info)
    {
        (_panel, _objectiveArchetype, _objective, Color, IsLocked) = (panel, archetype, objective, color, !areMet);
        lockedGrp.SetActive(!areMet && !objective.IsComplete);
        UpdateRow();
        // A row can be bound more than once. The old handler holds the earlier objective, so it
        // has to go before the new one is added, or one click would open the popup for both.
        infoButton.OnClick.Clear();
        infoButton.OnClick.Add(() => info.OpenWith(archetype, objective, needs, status.IsUpcoming && needs.Length > 0 || !areMet, color));
    }

    [ForgetsPlayer]
    internal static void Reset() => IsClaiming = false;

    private void UpdateRow()
    {
        // Id 0 marks the empty objective that the panel makes for a preview; it has neither
        // progress nor a button.
        var (isPreview, count) = (_objective.id == 0, _objectiveArchetype.Milestones.Count);
        // A complete objective shows its last milestone. Otherwise the present one is shown, or
        // the first if there is none.
        var current = _objective.IsComplete ? _objectiveArchetype.Milestones[^1] : _objective.CurrentMilestone ?? _objectiveArchetype.FirstMilestone!;
        requirementTxt.SetPlain(current.Requirement);
        requirementTxt.Color = _objective.IsComplete ? Theme.Color("muted") : Theme.Color("text");
        // With three milestones, a preview gives 1 and 3, and a complete objective gives 3 and 3.
        milestoneTxt.SetTextLocalized("ObjectiveMilestoneNumber", isPreview ? 1 : _objective.IsComplete ? count : _objective.CurrentMilestoneNumber, count);
        completedGrp.SetActive(_objective.IsComplete);
        rewardsGrp.SetActive(!_objective.IsComplete);
        rewardsFade.Alpha = IsLocked ? PaleRewards : 1;
        rewardTiles.SetSource(new SimpleSource<Reward, ItemDisplay>([.. _objective.CurrentMilestoneRewards ?? current.Rewards]));
        progress.Object.SetActive(!isPreview && (!IsLocked || _objective.IsComplete));
        progress.FillColor = progress.FillTo = _objective.IsComplete ? Theme.Color("good") : _objective.IsClaimable ? Color : Theme.Color("accent");
        progress.Value = _objective.IsComplete ? 1 : _objective.PercentComplete;
        // A claimable objective keeps its button even when it is locked, so a reward already
        // earned can still be fetched.
        actionButton.Object.SetActive(!isPreview && !_objective.IsComplete && (!IsLocked || _objective.IsClaimable));
        actionButton.Key = _objective.IsClaimable ? "ObjectiveClaim" : "ObjectiveGoto";
        actionButton.SetMain(_objective.IsClaimable);
        (frame.EdgeColor, frame.Glow) = _objective.IsClaimable ? (Color, 36) : IsLocked ? (Color.WithAlpha(0.7f), 0) : (Theme.Color("edge-muted"), 0);
        (edge.Color, pin.Color) = (Color, Color);
    }

    private async void Press()
    {
        // This stands before both branches: during a claim from any row, the button neither claims
        // again nor leads away.
        if (IsClaiming) return;
        if (!_objective.IsClaimable)
        {
            _panel.Close();
            _objectiveArchetype.NavigateToUI(null);
            return;
        }
        // Taken before the await, because the row may be bound to another objective, and the
        // milestone may move on, before the reply is here.
        var (claimed, archetype, wasLast) = (_objective, _objectiveArchetype, _objective.IsLastMilestone);
        IsClaiming = true;
        try
        {
            var reply = await ObjectiveMessages.ClaimReward(claimed.id).SendAsync(lockUI: true);
            if (ErrorPanel.TryHandleError(reply)) return;
            ObjectiveLogger.Log($"Claimed {archetype.Symbol}, milestone {claimed.MilestoneClaimed}");
            await ObjectiveRewards.Reveal(reply);
            if (wasLast) _panel.RemoveObjectiveData(archetype.Id);
        }
        finally
        {
            // This also runs after an error or the early return. The flag must fall before
            // UpdateAll, which would otherwise return at once.
            IsClaiming = false;
            if (_panel.isEntered) _panel.UpdateAll();
        }
    }
}
