namespace Engine;

/// <summary>Places its children from top to bottom.</summary>
public sealed class Column : LinearGroup
{
    protected override int Direction => 1;
}
