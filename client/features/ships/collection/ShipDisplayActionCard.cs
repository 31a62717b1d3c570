using ShipBattle;

namespace Game.ShipCollection;

/// <summary>What a ship can do in battle, in the colour of the strength that it raises. While it is held, it is explained at the place.</summary>
public sealed class ShipDisplayActionCard : Component
{
    private readonly Box frame = null!;
    private readonly ShipActionPreviewPrefab description = null!;
    private readonly ActionPreview _preview = new();

    private UnitAction? _action;

    public void Set(UnitAction action)
    {
        _action = action;
        frame.EdgeColor = Color;
        description.Set(action, Color, Skill.none);
    }

    public void ShowInfo()
    {
        if (_action is not null) _preview.Show(_action, Rect, Color);
    }

    public void HideInfo() => _preview.Hide();

    protected override void OnCreated()
    {
        if (Get<LongPressEventTrigger>() is not { } trigger) return;
        trigger.onLongPress.Add(ShowInfo);
        trigger.onReleased.Add(HideInfo);
    }

    private Color Color => _action!.bonusType.ToStatColor();
}
