namespace ShipBattle;

/// <summary>The form of the battle log, which the server checks.</summary>
public enum ProtocolVersion
{
    CurrentVersion = 14,
}
