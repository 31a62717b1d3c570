/*
 * Shows the milestones of one objective in a popup on the board. The info button of an
 * ObjectiveDisplay calls OpenWith, which stores the objective and makes the popup the source of
 * its own list. The list then asks for the count and has a MilestonePreviewDisplay bound for a
 * step. The fields must be set before SetSource, because Count and SetItem read them.
 */
using Game.Objective;
using Kelm.Scripts.Utility.UISystem.Recyclable;
using VirtualList;

namespace Game.ObjectiveEvent;

/// <summary>The whole ladder of an objective, and what has to be done before it.</summary>
public sealed class ObjectiveInfoPopup : Component, IListSource
{
    private readonly Text titleTxt = null!;
    private readonly Text requirementsTxt = null!;
    private readonly Text completedMilestonesTxt = null!;
    private readonly SceneObject requirementGrp = null!;
    private readonly VirtualVerticalList milestoneList = null!;
    private readonly Box frame = null!;

    private ObjectiveArchetype _objectiveArchetype = null!;
    private Objective.Objective _objective = null!;
    private Color _color;

    int IListSource.Count => _objectiveArchetype.Milestones.Count;

    public void OpenWith(ObjectiveArchetype archetype, Objective.Objective objective, string needs, bool showsNeeds, Color color)
    {
        (_objectiveArchetype, _objective, _color) = (archetype, objective, color);
        var count = archetype.Milestones.Count;
        // The last milestone names the goal of the whole ladder. There must be at least one, since
        // [^1] throws on an empty list.
        titleTxt.SetPlain(archetype.Milestones[^1].Requirement);
        requirementGrp.SetActive(showsNeeds);
        requirementsTxt.SetPlain(needs);
        // With 2 of 5 milestones claimed this gives 3 and 5, the step under way. A complete
        // objective gives 5 and 5, where adding one would give 6.
        completedMilestonesTxt.SetTextLocalized("ObjectiveMilestoneLabelNumber", objective.IsComplete ? count : objective.MilestoneClaimed + 1, count);
        frame.EdgeColor = color;
        Object.SetActive(true);
        milestoneList.SetSource(this);
        Entrance.Play(Object);
    }

    void IListSource.SetItem(SceneObject view, int index) =>
        view.Get<MilestonePreviewDisplay>()!.Bind(_objective, _objectiveArchetype.Milestones[index], index, _color);

    private void Close() => Object.SetActive(false);
}

/// <summary>One step of the ladder.</summary>
public sealed class MilestonePreviewDisplay : Component
{
    private readonly Text titleTxt = null!;
    private readonly Text ratioTxt = null!;
    private readonly Text percentageTxt = null!;
    private readonly SceneObject check = null!;
    private readonly RecyclerList rewardTiles = null!;
    private readonly ProgressBar progress = null!;
    private readonly Box disc = null!;

    public void Bind(Objective.Objective objective, ObjectiveArchetype.Milestone milestone, int index, Color color)
    {
        // Only the value counts here, not the claim: a step whose reward is still waiting has its
        // check too.
        var isReached = objective.CurrentValue >= milestone.TargetValue;
        titleTxt.SetPlain(milestone.Requirement);
        ratioTxt.Value = isReached ? "" : $"{index + 1}";
        percentageTxt.Value = $"{objective.CurrentValue}/{milestone.TargetValue}";
        // A value of 30 with a target of 40 gives 0.75; the cast comes before the division, which
        // would otherwise drop the fraction. A target below 1 gives 0 and is never divided by.
        progress.Value = milestone.TargetValue < 1 ? 0 : (float)objective.CurrentValue / milestone.TargetValue;
        check.SetActive(isReached);
        disc.EdgeColor = color;
        rewardTiles.SetSource(new SimpleSource<Reward, ItemDisplay>([.. milestone.Rewards]));
    }
}
