/// <summary>Keeps what stands in a room at its place in the room's picture, which covers windows of any shape.</summary>
public sealed class RoomStage : ScreenAdapter
{
    // The whole picture, in the units of the stage.
    private static readonly Vector2 _picture = new(2560, 1080);

    protected override void Adapt()
    {
        var share = Window.Size / Canvas.Scale / _picture;
        var scale = Math.Max(share.X, share.Y);
        Transform.LocalScale = new(scale, scale, 1);
    }
}
