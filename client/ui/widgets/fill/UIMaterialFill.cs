namespace Core.UISystem;

/// <summary>Fills one graphic by a value of its shader, without touching others that are drawn the same way.</summary>
[Attached]
public sealed class UIMaterialFill : Component
{
    private static readonly Dictionary<string, Material> _materials = [];

    private Material? myMat;

    /// <summary>The graphic on the same object unless set.</summary>
    public Graphic? myImage { get; set; }

    /// <summary>The file of content/shaders that draws a graphic without a material of its own.</summary>
    public string? shader { get; set; }

    public string materialFillProperty { get; set; } = "_SecondaryShapeFill";

    /// <summary>The shader's value when nothing is filled, and when all is.</summary>
    public Vector2 normalizedRangeValues { get; set; } = new(0, 1);

    public float fillAmount { get; private set; }

    public static float normalizeFillAmount(float amount, Vector2 range) => float.Lerp(range.X, range.Y, Math.Clamp(amount, 0, 1));

    public void SetFill(float amount)
    {
        fillAmount = amount;
        GetMaterial().Set(materialFillProperty, normalizeFillAmount(amount, normalizedRangeValues));
    }

    public void SetColor(string property, Color color) => GetMaterial().Set(property, color);

    /// <summary>For a graphic that has been given another material.</summary>
    public void ResetMaterialCache() => myMat = null;

    protected override void OnCreated() => SetFill(fillAmount);

    private Material GetMaterial()
    {
        if (myMat is not null) return myMat;
        myImage ??= Get<Graphic>()!;
        return myImage.Material = myMat = (myImage.Material ?? GetShared(shader!)).Copy();
    }

    private static Material GetShared(string shader) =>
        _materials.TryGetValue(shader, out var known) ? known : _materials[shader] = new(Shader.ForInterface(shader, $"#include \"{shader}\"", usesSprites: false));
}
