namespace Engine;

/// <summary>The place from which sounds with a place are heard. The listener switched on last counts.</summary>
[Attached]
public sealed class AudioListener : Component
{
    private static readonly List<AudioListener> _running = [];

    public static AudioListener? Current => _running.Count > 0 ? _running[^1] : null;

    protected override void OnEnabled() => _running.Add(this);

    protected override void OnDisabled() => _running.Remove(this);
}
