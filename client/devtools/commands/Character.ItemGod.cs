/// <summary>Set by the developer console.</summary>
public sealed partial class Character
{
    /// <summary>Unless it is null, the list of places where an item can be got begins with one that gives it at once.</summary>
    public string? itemGodMode { get; set; }

    /// <summary>How many are given at once; 0 when nobody has said, which means one.</summary>
    public int itemGodQuantity { get; set; }
}
