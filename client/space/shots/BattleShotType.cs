namespace KelmSpace;

/// <summary>What a shot of a battle's film shows.</summary>
public enum BattleShotType { Idle, Combat, Intro, Outro }
