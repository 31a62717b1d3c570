/// <summary>A room whose picture covers windows of any shape. What stands in it keeps its place in the picture.</summary>
public sealed class Room : Component
{
    // The part of each picture that every window shows, and what both sides have beyond it.
    private static readonly Vector2 _picture = new(2560, 1080);

    private WebSprite picture = null!;
    private SceneObject stage = null!;

    /// <summary>The path of the picture, which has holes for windows.</summary>
    public string File { get; set; } = "";

    protected override void OnCreated() => picture.ImageRef = new(File);

    protected override void OnEnabled()
    {
        Window.OnResized.Add(Adapt);
        Adapt();
    }

    protected override void OnDisabled() => Window.OnResized.Remove(Adapt);

    private void Adapt()
    {
        var share = Window.Size / Canvas.Scale / _picture;
        var scale = Math.Max(share.X, share.Y);
        stage.Transform.LocalScale = new(scale, scale, 1);
    }
}
