/// <summary>Makes an element larger on small screens and smaller on large ones.</summary>
public sealed class UIScreenSizeScaler : ScreenAdapter
{
    private Vector3 _originalScale;

    public float ScreenReferenceInches { get; set; } = 14;
    public float ScaleStrength { get; set; } = 0.5f;

    /// <summary>Makes the element larger on large screens instead.</summary>
    public bool Invert { get; set; }

    public Vector2 MinMaxScale { get; set; } = new(0.5f, 2);

    protected override void OnCreated() => _originalScale = Transform.LocalScale;

    protected override void Adapt() => Transform.LocalScale =
        _originalScale * Math.Clamp(ScreenUtl.ScaleFrom(ScreenReferenceInches, ScaleStrength, Invert), MinMaxScale.X, MinMaxScale.Y);
}
