/// <summary>The picture of an item as if it were of metal in a lamp's light: solid up to a seam, above that only its plan.</summary>
public sealed class ForgedItem : Component, IShapeModifier
{
    private static readonly Shader _forged = Shader.ForInterface("forged", "#include \"forged\"\n");

    private readonly Material _metal = new(_forged);

    /// <summary>How much of it is there, from 0 to 1.</summary>
    public float Done { get; set; } = 1;

    public ImageRef? ImageRef { set => Picture.ImageRef = value; }

    private WebSprite Picture { get; set; } = null!;

    public void Modify(Graphic graphic, Shape shape)
    {
        var rect = graphic.Rect.LocalRect;
        for (var i = 0; i < shape.Vertices.Count; i++)
        {
            var vertex = shape.Vertices[i];
            vertex.Place = (vertex.Position - rect.Min) / rect.Size;
            shape.Vertices[i] = vertex;
        }
    }

    protected override void OnCreated()
    {
        Picture = Object.GetOrAdd<WebSprite>();
        (Picture.CatchesPointer, Picture.KeepAspect, Picture.Material) = (false, true, _metal);
    }

    protected override void OnFrame()
    {
        _metal.Set("done", Done);
        _metal.Set("seconds", (float)(Clock.Time % 3600));
    }
}
