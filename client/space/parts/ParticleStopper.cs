/// <summary>Has the particles of its object flow only while the space camera is near.</summary>
[Attached]
public sealed class ParticleStopper : Component
{
    private List<Particles> partArray = [];
    private bool? _flows;

    public float stopDistance { get; set; }
    public float currDistance { get; private set; }

    public void PlayParticles() => partArray.ForEach(static system => system.Play());

    public void StopParticles() => partArray.ForEach(static system => system.Stop());

    protected override void OnStarted() => partArray = Object.GetAllInChildren<Particles>(includeInactive: true);

    protected override void OnLateFrame()
    {
        if (!SpaceCamera.exists) return;
        currDistance = Vector3.Distance(Transform.Position, SpaceCamera.instance.Transform.Position);
        // A system that is told to play again begins anew.
        if (_flows == currDistance <= stopDistance) return;
        _flows = currDistance <= stopDistance;
        if (_flows.Value) PlayParticles();
        else StopParticles();
    }
}
