/*
 * Keeps two groups, each with its own button, of which SetActive shows one and hides the other. A
 * click goes through Change, which swaps them and then tells the callback. Initialize and
 * SetActive move the view without calling back, so a picker can set the mode itself.
 */
namespace Game.PinnedCrew;

/// <summary>Switches a crew picker between choosing and pinning.</summary>
public sealed class PinnedModeButton : Component
{
    private readonly SceneObject inactiveGroup = null!;
    private readonly Button inactiveButton = null!;
    private readonly SceneObject activeGroup = null!;
    private readonly Button activeButton = null!;

    private bool _active;
    private Action<bool>? _onModeChanged;

    public void Initialize(Action<bool>? onModeChanged, bool active)
    {
        _onModeChanged = onModeChanged;
        SetActive(active);
    }

    public void SetActive(bool value)
    {
        _active = value;
        inactiveGroup.SetActive(!value);
        activeGroup.SetActive(value);
    }

    public void ActivatePinMode() => Change(true);

    public void DeactivatePinMode() => Change(false);

    protected override void OnCreated()
    {
        inactiveButton.OnClick.Add(ActivatePinMode);
        activeButton.OnClick.Add(DeactivatePinMode);
    }

    protected override void OnDestroyed()
    {
        inactiveButton.OnClick.Remove(ActivatePinMode);
        activeButton.OnClick.Remove(DeactivatePinMode);
    }

    private void Change(bool active)
    {
        if (active == _active) return;
        // The view and _active change before the callback runs, so whatever mode the callback sets
        // is the one that stays.
        SetActive(active);
        _onModeChanged?.Invoke(active);
    }
}
