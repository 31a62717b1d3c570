using Game.CrewCrafting;

/// <summary>What the second button of a tutorial's dialogue can do. The data names it; nothing else of the game can be called by it.</summary>
public static class TutorialButtonActions
{
    private static readonly Dictionary<(string Type, string Method), Action> _actions = new()
    {
        [(nameof(CrewCraftingPanel), nameof(CrewCraftingPanel.ShowWhoIsLeft))] = CrewCraftingPanel.ShowWhoIsLeft,
    };

    public static Action? Find(string type, string method) => _actions.GetValueOrDefault((type, method));
}
