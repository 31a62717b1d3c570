namespace Engine;

/// <summary>A value in a translated text whose tags count. Those of other values are shown as they stand.</summary>
public readonly record struct Tagged(string Value)
{
    public override string ToString() => Value;
}
