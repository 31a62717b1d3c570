namespace KelmSpace;

/// <summary>Shots come from two sides in turns, so that each cut is one that is seen.</summary>
public enum BattleShotAngle { A, B }
