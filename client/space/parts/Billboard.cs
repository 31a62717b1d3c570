/// <summary>Turns the upper side of its object to the camera, for flat things that lie on the ground.</summary>
[Attached]
public sealed class Billboard : Component
{
    protected override void OnLateFrame()
    {
        if (Camera.Main?.Transform is { } camera) Transform.Rotation = Angles.Look(camera.Rotation * Vector3.Up, -camera.Forward);
    }
}
