/// <summary>A crew member that is not the player's: lent by another, or only shown.</summary>
public sealed class UnownedCrew : Crew
{
    public List<string>? AvatarSkills { get; set; }
}
