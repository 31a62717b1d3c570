/// <summary>Keeps what stands in a room at its place in the room's picture, which covers windows of any shape.</summary>
public sealed class RoomStage : ScreenAdapter
{
    /// <summary>The whole picture, in the units of the stage. One that is higher than the stage leaves it as it is in most windows.</summary>
    public Vector2 PictureSize { get; set; } = new(2560, 1080);

    /// <summary>How far to the right of the middle that lies which every window has to show. The picture moves with the stage then.</summary>
    public float Focus { get; set; }

    protected override void Adapt()
    {
        var window = Window.Size / Canvas.Scale;
        var scale = Math.Max(1, Math.Max(window.X / PictureSize.X, window.Y / PictureSize.Y));
        var room = Math.Max(0, (PictureSize.X * scale - window.X) / 2);
        Transform.LocalScale = new(scale, scale, 1);
        Rect.AnchoredPosition = new(Math.Clamp(Focus * (1 - scale), -room, room), 0);
    }
}
