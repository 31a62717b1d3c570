using Game;

namespace Conflict;

/// <summary>What a lock still asks for, as the player reads it; null when it asks for nothing.</summary>
public sealed partial class Lock
{
    public string? GetLockDescription(Crew? crew) => GetTraitLockDescription(crew)
        // A faction may be called like a trait.
        ?? (GetFactionLockDescription() is { } judge ? LanguageManager.Get("ConflictLockedFaction", judge) : null)
        ?? (GetFailureLockDescription() is { } previous ? LanguageManager.Get("ConflictLockedPrevious", previous) : null);

    public string? GetTraitLockDescription(Crew? crew) =>
        trait is null || crew?.HasTrait(trait, includeHidden: true) == true ? null : ConfigFromServer.Instance.NameForTrait(trait);

    public string? GetFactionLockDescription() => Faction is { } judge && judge.reputation < reputation ? judge.name : null;

    /// <summary>Whether it opens for a crew member once all that comes before has gone well.</summary>
    public bool IsFor(Crew crew) => GetTraitLockDescription(crew) is null && GetFactionLockDescription() is null;

    /// <summary>The name of the challenge that must succeed first.</summary>
    public string? GetFailureLockDescription() =>
        LockedByPreviousNode ? challenge?.container?.FindChallengeById(success_on_node_id)?.name : null;
}
