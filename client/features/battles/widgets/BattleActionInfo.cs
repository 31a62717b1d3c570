using ShipBattle;

/// <summary>A place on a screen that explains the action of whoever is chosen there, if there is one.</summary>
public sealed class BattleActionInfo : Component
{
    private readonly SceneObject emptyGroup = null!;
    private readonly ShipActionPreviewPrefab description = null!;

    public void Set(UnitAction action, Color color, Skill skill)
    {
        description.Object.SetActive(true);
        emptyGroup.SetActive(false);
        description.Set(action, color, skill);
    }

    public void Clear()
    {
        description.Object.SetActive(false);
        emptyGroup.SetActive(true);
    }
}
