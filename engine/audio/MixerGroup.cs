namespace Engine;

/// <summary>Sounds that are made louder or softer together, below another group or at the top.</summary>
public sealed class MixerGroup
{
    internal MixerGroup(string name, MixerGroup? parent, string? parameter) => (Name, Parent, Parameter) = (name, parent, parameter);

    public string Name { get; }
    public MixerGroup? Parent { get; }

    /// <summary>Another name under which its level can be set.</summary>
    internal string? Parameter { get; }

    /// <summary>The level by the snapshots, in decibels.</summary>
    internal float Level { get; set; }

    /// <summary>The level that was set from code, which goes before <see cref="Level"/>.</summary>
    internal float? OwnLevel { get; set; }

    /// <summary>The factor for its sounds, with all groups above it.</summary>
    internal float Gain => Mixer.ToFactor(OwnLevel ?? Level) * (Parent?.Gain ?? 1);

    public override string ToString() => Name;
}
