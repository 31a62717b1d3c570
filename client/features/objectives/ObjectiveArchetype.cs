/*
 * Holds the part of an objective that is the same whatever the player's progress: the area where
 * it is done and its ladder of milestones with targets and rewards. SerializeFields fills it, and
 * Objective looks up its current step through MilestoneAt. The order of the array is thus the
 * order in which milestones are claimed.
 */
using Game.Archetype;

namespace Game.Objective;

/// <summary>What has to be done, where, and what each step of the ladder brings.</summary>
public sealed class ObjectiveArchetype : Archetype.Archetype
{
    private string _area = "";
    private Milestone[] _milestones = [];

    public string Area => _area;
    public IReadOnlyList<Milestone> Milestones => _milestones;
    public Milestone? FirstMilestone => MilestoneAt(0);

    /// <summary>
    /// Null outside the ladder: with three milestones, index 3 gives null, which is how an
    /// Objective finds that no step is left.
    /// </summary>
    public Milestone? MilestoneAt(int index) => index >= 0 && index < _milestones.Length ? _milestones[index] : null;

    public void NavigateToUI(Action? returnAction) => NavigationHelper.NavigateToArea(_area, returnAction);

    protected override void SerializeFields(IStreamSerializer s)
    {
        s.SerializeOrEmpty("area", ref _area);
        s.SerializeArray("milestones", ref _milestones);
    }

    public sealed class Milestone : ISerializable
    {
        private string _requirement = "";
        private int _targetValue;
        private Reward[] _rewards = [];

        public string Requirement => _requirement;
        public int TargetValue => _targetValue;
        public IReadOnlyList<Reward> Rewards => _rewards;

        public void Serialize(IStreamSerializer s)
        {
            s.SerializeOrEmpty("requirement", ref _requirement);
            s.Serialize("target_value", ref _targetValue);
            s.SerializeArray("rewards", ref _rewards);
        }
    }
}
