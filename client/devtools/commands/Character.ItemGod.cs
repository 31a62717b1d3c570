/// <summary>Set by the developer console, for the panels in which the player gets, makes or spends items.</summary>
public sealed partial class Character
{
    /// <summary>Null when items cost what they cost. Otherwise "default", "force" or "give".</summary>
    public string? itemGodMode { get; set; }

    /// <summary>How many are given at once; 0 when nobody has said.</summary>
    public int itemGodQuantity { get; set; }
}
