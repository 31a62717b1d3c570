namespace ShipBattle;

/// <summary>What both ships of a battle share. All that is left to chance comes from <paramref name="Random"/>, but for hits: those follow the seeds of the ships.</summary>
public sealed record BattleRules(BattleConfig Config, BattleClock Clock, Random Random);
