/*
 * Keeps the player's objectives as the server reports them, and derives which milestone is next
 * and whether it can be claimed. An Objective reads its own fields in Serialize and then asks the
 * ArchetypeCache for its archetype, which arrives through OnArchetypeFetched; until then the
 * current milestone is null and nothing is claimable. ObjectiveRoot holds the list. Loads and
 * arriving archetypes are announced under typeof(Objective), so a listener need not hold a
 * particular objective.
 */
using Core.GameServer.Net;
using Game.Archetype;

[assembly: NetMsg.ObjectType<Game.Objective.Objective>]
[assembly: NetMsg.ObjectType<Game.Objective.ObjectiveRoot>]

namespace Game.Objective;

/// <summary>How far the player has come with something that the server counts: a ladder of milestones, claimed one after the other.</summary>
public sealed class Objective : NetMsg.RootObject, ISerializable, IArchetypeCallback
{
    public int id;
    private int _archetypeId;
    private Status _status;
    /// <summary>
    /// Index of the last milestone claimed, with -1 for none, so the current one is at this index
    /// plus one.
    /// </summary>
    private int _milestoneClaimed = -1;
    private IReadOnlyList<IReadOnlyList<Reward>> _mutableMilestoneRewards = [];

    public enum Status { Active, Complete }

    public int CurrentValue { get; private set; }
    public ObjectiveArchetype? Archetype { get; private set; }

    public int MilestoneClaimed => _milestoneClaimed;
    public bool IsComplete => _status == Status.Complete;
    public bool IsArchetypeFetched => Archetype is not null;
    public ObjectiveArchetype.Milestone? CurrentMilestone => Archetype?.MilestoneAt(_milestoneClaimed + 1);
    /// <summary>
    /// Counted from one for display: with nothing claimed (-1) it is 1, and after the first claim
    /// (0) it is 2.
    /// </summary>
    public int CurrentMilestoneNumber => _milestoneClaimed + 2;
    public IReadOnlyList<Reward>? CurrentMilestoneRewards => MilestoneRewardAt(_milestoneClaimed + 1);
    /// <summary>
    /// Once the last milestone is claimed there is no current one, so this turns false whatever the
    /// value is.
    /// </summary>
    public bool HasMetRequirement => CurrentMilestone is { } current && CurrentValue >= current.TargetValue;
    public bool IsClaimable => !IsComplete && IsArchetypeFetched && HasMetRequirement;
    /// <summary>
    /// Not capped: 15 of 10 gives 1.5. A target of zero gives 0 instead of a division by zero, and
    /// the cast keeps 3 of 4 at 0.75 rather than 0.
    /// </summary>
    public float PercentComplete => CurrentMilestone is { TargetValue: > 0 } current ? (float)CurrentValue / current.TargetValue : 0;
    /// <summary>
    /// A current milestone exists only with an archetype, hence the "!". The comparison is by
    /// reference, so two milestones with equal contents are not confused.
    /// </summary>
    public bool IsLastMilestone => CurrentMilestone is { } current && current == Archetype!.Milestones[^1];

    /// <summary>Copies, on which screens may mark what has been claimed.</summary>
    public IReadOnlyList<Reward>? MilestoneRewardAt(int index) => index >= 0 && index < _mutableMilestoneRewards.Count ? _mutableMilestoneRewards[index] : null;

    public override string GetObjectTypeName() => "objective";

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("id", ref id);
        s.Serialize("archetype_id", ref _archetypeId);
        s.SerializeEnum("status", ref _status);
        // A property cannot be passed by ref, so the value takes a detour through a local. After
        // 7, a reply with 5 leaves 7 in place.
        var value = CurrentValue;
        // An older answer must not take anything back.
        if (s.Serialize("current_value", ref value) && value > CurrentValue) CurrentValue = value;
        s.Serialize("milestone_claimed", ref _milestoneClaimed);
        if (!s.isLoading) return;
        AfterLoad();
        EventBuffer.TryNotify(typeof(Objective));
        // Asked for only while it is missing. The notification above may therefore reach listeners
        // that still see no archetype; another follows when it arrives.
        if (Archetype is null) ArchetypeCache.Get.FetchById(_archetypeId, this);
    }

    public override void AfterDelete()
    {
        base.AfterDelete();
        EventBuffer.TryNotify(typeof(Objective));
    }

    public void OnArchetypeFetched(Archetype.Archetype? archetype)
    {
        // Null or another kind of archetype changes nothing, so Archetype stays null and the next
        // load asks again.
        if (archetype is not ObjectiveArchetype fetched) return;
        Archetype = fetched;
        // One list per milestone, in the same order, so that an index means the same here as in
        // Archetype.Milestones. The copies are made once, so marks set on them last between calls
        // and do not touch the archetype's own rewards.
        _mutableMilestoneRewards = [.. fetched.Milestones.Select(static milestone => (IReadOnlyList<Reward>)[.. milestone.Rewards.Select(static reward => reward.ShallowCopy())])];
        EventBuffer.TryNotify(typeof(Objective));
    }
}

/// <summary>The objectives that the player has beside those of events.</summary>
public sealed class ObjectiveRoot : NetMsg.RootObject, ISerializable
{
    public int id;
    private List<Objective> objectives = [];

    public static ObjectiveRoot Get => NetMsg.GetFirstAvailableInstance<ObjectiveRoot>("objective_root");

    public IReadOnlyList<Objective> Objectives => objectives;

    public override string GetObjectTypeName() => "objective_root";

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("id", ref id);
        s.SerializeList("objectives", ref objectives);
        if (!s.isLoading) return;
        AfterLoad();
        // Announced twice, for those who listen to this root and for those who listen to
        // objectives in general.
        EventBuffer.TryNotify(this);
        EventBuffer.TryNotify(typeof(Objective));
    }
}
