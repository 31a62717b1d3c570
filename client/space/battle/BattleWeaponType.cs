namespace KelmSpace;

/// <summary>A weapon is of one kind; a shot names all that may fire it.</summary>
[Flags]
public enum BattleWeaponType { Blaster = 1, Torpedo = 2, Beam = 4, All = 7 }
