/// <summary>The player's actions side by side. Of those whose bonus is ready, the one with the highest stat stands out.</summary>
[Attached]
public sealed class BattleActionRow : Component
{
    private readonly List<ShipBattleActionButton> _buttons = [];

    protected override void OnEnabled()
    {
        _buttons.Clear();
        _buttons.AddRange(Object.GetAllInChildren<ShipBattleActionButton>(includeInactive: true));
    }

    protected override void OnLateFrame()
    {
        ShipBattleActionButton? best = null;
        foreach (var button in _buttons)
            if (button.ReadyBonus > (best?.ReadyBonus ?? 0)) best = button;
        var count = 0;
        foreach (var button in _buttons)
        {
            button.IsMain = button == best;
            if (button.Object.IsActive) count++;
        }
        // Few may be larger.
        Transform.LocalScale = Vector3.One * (count < 8 ? 1.15f : 1);
    }
}
