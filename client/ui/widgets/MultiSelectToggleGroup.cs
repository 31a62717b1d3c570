namespace Assets.Kelm.Scripts.UI;

/// <summary>Lets only a number of its toggles be on. One more switches off the one that has been on for longest.</summary>
[Attached]
public sealed class MultiSelectToggleGroup : Component
{
    // The toggles that are on, the latest first.
    private readonly List<Toggle> _activeToggles = [];

    /// <summary>How many toggles may be on together.</summary>
    public int Capacity { get; set; }

    public List<Toggle> Toggles { get; set; } = [];

    public IEnumerable<Toggle> ActiveToggles => Toggles.Where(t => t.IsOn);

    public void SetAllTogglesOff()
    {
        foreach (var toggle in Toggles) toggle.IsOn = false;
    }

    protected override void OnStarted()
    {
        foreach (var toggle in Toggles)
        {
            toggle.OnChanged.Add(isOn => Changed(toggle, isOn));
            if (toggle.IsOn) Changed(toggle, true);
        }
    }

    private void Changed(Toggle toggle, bool isOn)
    {
        if (!isOn)
        {
            _activeToggles.Remove(toggle);
            return;
        }
        _activeToggles.Insert(0, toggle);
        if (_activeToggles.Count <= Capacity) return;
        var oldest = _activeToggles[^1];
        _activeToggles.RemoveAt(_activeToggles.Count - 1);
        oldest.IsOn = false;
    }
}
