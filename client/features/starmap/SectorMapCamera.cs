/// <summary>The camera above the star map, for whoever wants to know what it shows.</summary>
public sealed class SectorMapCamera : SceneSingleton<SectorMapCamera, DontCreateOnRequest>
{
    private const float FieldOfView = 36;

    public Camera cam { get; private set; } = null!;

    protected override bool IsDontDestroyOnLoad => false;

    protected override void OnCreated()
    {
        base.OnCreated();
        cam = Object.GetOrAdd<Camera>();
        (cam.FieldOfView, cam.KeepsBreadth) = (FieldOfView, true);
        cam.Transform.LocalPosition = new(0, 0.75f, -15);
        cam.Transform.LocalRotation = Angles.Look(-cam.Transform.LocalPosition);
    }
}
