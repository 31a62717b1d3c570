namespace Conflict;

/// <summary>Tells how much is left of a crew member's skills.</summary>
public interface ICrewSkillModifierSource
{
    float GetCrewSkillModifier(Crew crew);
}
