namespace Conflict;

public static class ConflictUtil
{
    /// <summary>What weakens the crew in a mission's conflicts.</summary>
    public static ICrewSkillModifierSource FindModifierSource(Mission? mission) =>
        mission is { IsExpedition: true } && mission.FindEventContentStrict<GameEvent.ExpeditionContent>() is { } expedition
            ? expedition
            : TiredModifierSource.Instance;
}
