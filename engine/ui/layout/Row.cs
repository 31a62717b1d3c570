namespace Engine;

/// <summary>Places its children from left to right.</summary>
public sealed class Row : LinearGroup
{
    protected override int Direction => 0;
}
