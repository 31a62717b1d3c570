namespace Game.CrewCrafting;

/// <summary>The crew member who steps out of the gate: first nothing but light, then in colour with that light on the edges.</summary>
public sealed class ArrivingFigure : Component
{
    private static readonly Shader _shader = Shader.ForInterface("figure_arrival", "#include \"figure_arrival\"\n");
    private static readonly Color _gateLight = Color.Parse("#FFD79A");

    private readonly Material _light = new(_shader);
    private CanvasGroup group = null!;
    private WebSprite picture = null!;

    public ImageRef? ImageRef { set => picture.ImageRef = value; }

    /// <summary>1 for a figure that is nothing but light.</summary>
    public float White
    {
        get;
        set
        {
            field = value;
            _light.Set("white", value);
            _light.Set("rim", Color.Lerp(_gateLight, Color.White, value));
        }
    }

    public float Alpha { get => group.Alpha; set => group.Alpha = value; }

    protected override void OnCreated() => picture.Material = _light;
}
