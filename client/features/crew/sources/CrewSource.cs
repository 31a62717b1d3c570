namespace Game;

/// <summary>A feature of the game that gives a crew member.</summary>
/// <param name="feature">Such as "voyage".</param>
public sealed class CrewSource(string feature)
{
    // The panel behind each feature. Some open in a way of their own.
    private static readonly Dictionary<string, string> _panels = new()
    {
        ["crafting"] = "Game.CrewCrafting.CrewCraftingPanel",
        ["voyage"] = "VoyageSelectPanel",
        ["gauntlet"] = "GauntletPanel",
        ["captains_bridge"] = "Game.CaptainsBridge.UI.CaptainsBridgePanel",
        ["collections"] = nameof(StasisVaultPanel),
        ["fusion"] = "CrewDetailsPanel",
        ["achievement"] = nameof(CharacterPanel),
    };

    public string Key => feature;

    /// <summary>Null as long as there is no such screen.</summary>
    public Type? Panel => _panels.TryGetValue(feature, out var name) ? KelmSpace.NavigationIndex.GetPanelTypeNamed(name) : null;
}
