namespace Engine;

/// <summary>
/// The groups that all sounds go through, and their levels in decibels: 0 leaves a sound as it is, <see cref="Silence"/> mutes it.
/// </summary>
public sealed class Mixer
{
    public const float Silence = -80;

    private readonly Dictionary<string, Dictionary<string, float>> _snapshots = new() { ["default"] = [] };
    private readonly List<MixerGroup> _groups = [];
    private readonly float[] _from;
    private Dictionary<string, float> _snapshot = [];
    private double _blendTime;
    private double _blendLength;

    internal Mixer()
    {
        var master = Add("master", null, "MasterVolume");
        var ship = Add("ship", master);
        Add("ship_engines", ship);
        Add("ship_combat", ship);
        var ui = Add("ui", master);
        Add("ui_buttons", ui);
        Add("ui_environments", ui);
        Add("music", master);
        Add("vo", master, "VoiceOverVol");
        Add("cutscenes", master);
        Add("cutscenes_background", master);
        (Master, _from) = (master, new float[_groups.Count]);
    }

    public static Mixer Main { get; private set; } = new();

    public IReadOnlyList<MixerGroup> Groups => _groups;
    public MixerGroup Master { get; }

    public MixerGroup? Find(string group) => _groups.Find(g => g.Name == group);

    /// <summary>Sets the level of a group, found by its name or parameter; false when there is none.</summary>
    public bool SetLevel(string parameter, float decibels) => Change(parameter, decibels);

    /// <summary>Drops a level that was set, so that the snapshots decide again.</summary>
    public bool ClearLevel(string parameter) => Change(parameter, null);

    public float GetLevel(string parameter) => ByParameter(parameter) is { } group ? group.OwnLevel ?? group.Level : 0;

    /// <summary>Adds a snapshot, a set of levels for groups. Groups that it leaves out are at 0.</summary>
    public void AddSnapshot(string name, params ReadOnlySpan<(string Group, float Decibels)> levels)
    {
        var snapshot = _snapshots[name] = [];
        foreach (var (group, decibels) in levels) snapshot[group] = decibels;
    }

    public bool HasSnapshot(string name) => _snapshots.ContainsKey(name);

    /// <summary>Fades to the levels of a snapshot; false when there is none of that name.</summary>
    public bool BlendTo(string snapshot, double seconds)
    {
        if (!_snapshots.TryGetValue(snapshot, out var levels)) return false;
        for (var i = 0; i < _groups.Count; i++) _from[i] = _groups[i].Level;
        (_snapshot, _blendTime, _blendLength) = (levels, 0, seconds);
        if (seconds <= 0) Blend(1);
        return true;
    }

    internal static float ToFactor(float decibels) => decibels <= Silence ? 0 : MathF.Pow(10, decibels / 20);

    internal static void Reset() => Main = new();

    internal void Step()
    {
        if (_blendTime >= _blendLength) return;
        _blendTime += Clock.UnscaledDelta;
        Blend((float)Math.Min(1, _blendTime / _blendLength));
    }

    private void Blend(float share)
    {
        for (var i = 0; i < _groups.Count; i++)
            _groups[i].Level = float.Lerp(_from[i], _snapshot.GetValueOrDefault(_groups[i].Name), share);
    }

    private bool Change(string parameter, float? level)
    {
        if (ByParameter(parameter) is not { } group) return false;
        group.OwnLevel = level;
        return true;
    }

    private MixerGroup? ByParameter(string name) => _groups.Find(g => g.Name == name || g.Parameter == name);

    private MixerGroup Add(string name, MixerGroup? parent, string? parameter = null)
    {
        var group = new MixerGroup(name, parent, parameter);
        _groups.Add(group);
        return group;
    }
}
