using ExpeditionModule;

/// <summary>The way of an expedition that has several phases: what was decided, what is under way, and what is to come.</summary>
public sealed class ExpeditionEventModule : EventModule
{
    private readonly SceneObject listRoot = null!;

    public override bool ValidFor(GameEvent shown) => shown is { phases.Count: > 1, ExpeditionEventContent.IsMultiPhase: true };

    public override void Cleanup() => listRoot.ClearChildren();

    protected override void Show(GameEvent shown)
    {
        Cleanup();
        var content = shown.ExpeditionEventContent!;
        foreach (var phase in content.completedPhases) Templates.Create<CompletedPhaseDisplay>("ExpeditionPhaseDone", listRoot).Set(phase);
        Templates.Create<ActivePhaseDisplay>("ExpeditionPhaseNow", listRoot).Set(shown, content);
        foreach (var phase in content.futurePhases) Templates.Create<FuturePhaseDisplay>("ExpeditionPhaseToCome", listRoot).Set(phase);
    }
}
