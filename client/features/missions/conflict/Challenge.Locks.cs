namespace Conflict;

/// <summary>Whether a challenge is open, and what is missing when it isn't.</summary>
public sealed partial class Challenge
{
    /// <summary>What keeps the crew member out; null when one of the locks is open, or when there are none.</summary>
    public string? GetLockDescription(Crew? crew)
    {
        var missing = locks.ConvertAll(condition => condition.GetLockDescription(crew));
        return missing.Contains(null) ? null : Join(missing);
    }

    /// <summary>Whether a crew member may try it once all that comes before has gone well.</summary>
    public bool IsFor(Crew crew) => locks.Count == 0 || locks.Exists(condition => condition.IsFor(crew));

    public string? GetTraitLockDescription(Crew? crew) => Join([.. locks.Select(condition => condition.GetTraitLockDescription(crew)).OfType<string>()]);

    /// <summary>The first faction on whose regard a lock depends, whether it is open or not.</summary>
    public Faction? GetFactionLock() => locks.Select(condition => condition.Faction).FirstOrDefault(faction => faction is not null);

    public string? GetFactionLockDescription() => locks.Select(condition => condition.GetFactionLockDescription()).FirstOrDefault(name => name is not null);

    public string? GetFailureLockDescription() => locks.Select(condition => condition.GetFailureLockDescription()).FirstOrDefault(text => text is not null);

    /// <summary>Whether success at a node opened this challenge.</summary>
    public bool UnlockedWithSuccessAtNode(int nodeId) =>
        locks.TrueForAll(condition => !condition.LockedByPreviousNode)
        && locks.Exists(condition => condition.requires_success_on_node && condition.success_on_node_id == nodeId);

    private static string? Join(List<string?> alternatives) =>
        alternatives.Count == 0 ? null : string.Join($" {LanguageManager.Get("OR")} ", alternatives);
}
