/// <summary>Turns a thing of the world to the one who looks at it.</summary>
[Attached]
public sealed class LookAtCamera : Component
{
    protected override void OnLateFrame()
    {
        if (Camera.Main is { } camera) Transform.LookAt(camera.Transform.Position);
    }
}
