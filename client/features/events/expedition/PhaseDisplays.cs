namespace ExpeditionModule;

/// <summary>A phase of an expedition that is over, and what the captains decided at its end.</summary>
public sealed class CompletedPhaseDisplay : Component
{
    private readonly Text phaseTitle = null!;
    private readonly Text result = null!;
    private readonly Text description = null!;

    public void Set(GameEvent.CompletedExpeditionPhase phase)
    {
        phaseTitle.SetTextLocalized("EventPhaseNumSingle", phase.phase + 1);
        result.Object.SetActive(!string.IsNullOrEmpty(phase.vote_result));
        result.Value = phase.vote_result ?? "";
        description.Value = phase.summary ?? "";
    }
}

/// <summary>A phase of an expedition that is still to come.</summary>
public sealed class FuturePhaseDisplay : Component
{
    private readonly Text phaseNumber = null!;

    public void Set(GameEvent.FutureExpeditionPhase phase) => phaseNumber.SetTextLocalized("EventPhaseNumSingle", phase.phase + 1);
}
