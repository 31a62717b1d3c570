public partial class Crew
{
    /// <summary>The experience that the crew member can still gain.</summary>
    public int XpCapacity => maxXp - xp;
    public bool XpSaturated => XpCapacity < 1;

    /// <summary>The way to the next level, from 0 to 1.</summary>
    public float NormalizedXp => Progress(xp, xpForCurrentLevel, xpForNextLevel);

    /// <summary>The part of a level that so much experience makes up.</summary>
    public float NormalizedXpRelative(int relativeXp) =>
        xpForNextLevel - xpForCurrentLevel is >= 1 and var span ? (float)relativeXp / span : 0;

    /// <summary>As <see cref="NormalizedXp"/>, on the level before the last reply.</summary>
    public float PreviousNormalizedXp(int previousXp) => Progress(previousXp, previousXpForCurrentLevel, previousXpForNextLevel);

    private static float Progress(int xp, int from, int to) => to - from < 1 ? 1 : (float)(xp - from) / (to - from);
}
