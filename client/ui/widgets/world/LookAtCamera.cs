/// <summary>Turns a thing of the world towards the camera.</summary>
[Attached]
public sealed class LookAtCamera : Component
{
    protected override void OnLateFrame()
    {
        if (Camera.Main is { } camera) Transform.LookAt(camera.Transform.Position);
    }
}
