/// <summary>A crew member and the level at which it can use an item; 0 when it can already.</summary>
public readonly record struct CrewLevelPair(Crew crew, int level);
