/// <summary>Switches the row or column beside it between its own padding and gap and another one.</summary>
[Attached]
public sealed class LayoutGroupSizeAdjuster : Component
{
    private (Vector4 Padding, float Gap)? _original;

    /// <summary>The other padding and gap; those left out stay.</summary>
    public int? AdjustedTop { get; set; }
    public int? AdjustedBtm { get; set; }
    public int? AdjustedLeft { get; set; }
    public int? AdjustedRight { get; set; }
    public float? AdjustedSpacing { get; set; }

    public void DoAdjustment()
    {
        if (Get<LinearGroup>() is not { } group) return;
        var (padding, gap) = _original ??= (group.Padding, group.Gap);
        group.Padding = new(AdjustedLeft ?? padding.X, AdjustedTop ?? padding.Y, AdjustedRight ?? padding.Z, AdjustedBtm ?? padding.W);
        group.Gap = AdjustedSpacing ?? gap;
    }

    public void RevertAdjustment()
    {
        if (_original is { } original && Get<LinearGroup>() is { } group) (group.Padding, group.Gap) = original;
    }
}
