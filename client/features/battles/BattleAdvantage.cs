namespace KelmSpace;

/// <summary>Whom the camera favours.</summary>
[Flags]
public enum BattleAdvantage
{
    None = 0,
    Player1 = 1,
    Player2 = 2,
    Both = 3,
}
