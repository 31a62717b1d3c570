/// <summary>Gives the text beside it larger letters on small screens.</summary>
public sealed class UITextMinimumSize : ScreenAdapter
{
    private float _originalSize;

    public float ScreenReferenceInches { get; set; } = 14;
    public float ScaleStrength { get; set; } = 0.5f;

    protected override void OnCreated() => _originalSize = Get<Text>()!.Size;

    protected override void Adapt() =>
        Get<Text>()!.Size = MathF.Truncate(_originalSize * ScreenUtl.ScaleFrom(ScreenReferenceInches, ScaleStrength));
}
