namespace Engine;

/// <summary>Lets only one of its toggles be on. Those below its object belong to it unless they name another group.</summary>
[Attached]
public sealed class ToggleGroup : Component
{
    private readonly List<Toggle> _toggles = [];

    /// <summary>Whether the player can switch the last one off.</summary>
    public bool AllowsNone { get; set; }

    public IReadOnlyList<Toggle> Toggles => _toggles;

    /// <summary>The toggle that is on.</summary>
    public Toggle? Current => _toggles.Find(t => t.IsOn);

    /// <summary>Switches all off, whether or not the player could.</summary>
    public void Clear() => SwitchOff(null, true);

    protected override void OnStarted()
    {
        if (!AllowsNone && Current is null && _toggles.Find(t => t.IsRunning) is { } first) first.IsOn = true;
    }

    internal void Join(Toggle toggle)
    {
        if (!_toggles.Contains(toggle)) _toggles.Add(toggle);
        if (toggle.IsOn) SwitchOff(toggle, true);
    }

    internal void Leave(Toggle toggle) => _toggles.Remove(toggle);

    /// <summary>Whether a toggle may go off by itself.</summary>
    internal bool CanSwitchOff(Toggle toggle) => AllowsNone || _toggles.Exists(t => t != toggle && t.IsOn);

    internal void SwitchOff(Toggle? except, bool raises)
    {
        // A listener may bring toggles or take some away.
        foreach (var toggle in _toggles.ToArray())
            if (toggle != except) toggle.Switch(false, raises);
    }
}
