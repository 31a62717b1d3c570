namespace Kelm.Scripts.UI.Utility;

/// <summary>Tells when its object is switched on or off.</summary>
[Attached]
public sealed class EnableDisableTrigger : Component
{
    public Signal OnSwitchedOn { get; } = new();
    public Signal OnSwitchedOff { get; } = new();

    protected override void OnEnabled() => OnSwitchedOn.Raise();

    protected override void OnDisabled() => OnSwitchedOff.Raise();
}
