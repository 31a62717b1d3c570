/*
 * Keeps the action it is given and reads its mode anew in each frame, so a change of mode needs no
 * further call to show in the bar, the pulse and whether the button can be pressed.
 */
using ShipBattle;

/// <summary>A small button for an action in a running battle: only whether it is ready, with a bar for the time.</summary>
public sealed class NewShipBattleActionButton : Component
{
    private readonly Button button = null!;
    private readonly WebSprite actionImg = null!;
    private readonly WebSprite crewImg = null!;
    private readonly SceneObject cooldownImage = null!;
    private readonly UIPulse activePulse = null!;
    private readonly SceneObject overlayGroup = null!;
    private ActionState? _action;

    public void Set(ActionState? action)
    {
        _action = action;
        // Without an action the pictures stay as they were, and the frame update matches no case,
        // so the last look remains.
        if (action is null) return;
        crewImg.Object.SetActive(action.Action.isCrew);
        actionImg.Object.SetActive(!action.Action.isCrew);
        (action.Action.isCrew ? crewImg : actionImg).ImageRef = action.Action.icon;
    }

    protected override void OnFrame()
    {
        switch (_action?.Mode)
        {
            case ActionMode.Active or ActionMode.AbilityActive:
                activePulse.StartPulse();
                // The bar shrinks while the action works: with 0.25 of the time remaining, it is a
                // quarter long.
                Show(isReady: false, _action.PercentTimeRemaining);
                break;
            case ActionMode.CoolingDown:
                activePulse.StopPulse(waitUntilComplete: true);
                // Turned round, so that the bar grows towards ready: with 0.25 remaining, it is at
                // 0.75.
                Show(isReady: false, 1 - _action.PercentTimeRemaining);
                break;
            case ActionMode.Ready:
                activePulse.StopPulse(waitUntilComplete: true);
                Show(isReady: true, 1);
                break;
        }
    }

    private void Show(bool isReady, float time)
    {
        cooldownImage.Transform.LocalScale = new(time, 1, 1);
        button.Interactable = isReady;
        activePulse.Object.SetActive(isReady);
        overlayGroup.SetActive(!isReady);
    }
}
