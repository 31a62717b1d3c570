namespace Conflict;

/// <summary>Weakens the crew who played the last challenge, and are tired.</summary>
public sealed class TiredModifierSource : ICrewSkillModifierSource
{
    public static TiredModifierSource Instance { get; } = new();

    public float GetCrewSkillModifier(Crew crew) => crew.Tired ? ConfigFromServer.Instance.conflict.tired_crew_coefficient : 1;
}
