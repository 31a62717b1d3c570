namespace KelmSpace;

/// <summary>Where one of the two ships is, as the clips of the film move it. They also say when it fires for show.</summary>
public sealed class BattleShipState : Component
{
    private bool oldFiringBlasters, oldFiringTorpedos;

    public bool firingBlasters { get; set; }
    public bool firingTorpedos { get; set; }

    public event Action? OnFireBlasters;
    public event Action? OnFireTorpedos;

    public void BeginShot() => firingBlasters = firingTorpedos = oldFiringBlasters = oldFiringTorpedos = false;

    protected override void OnFrame()
    {
        if (HasBegun(firingBlasters, ref oldFiringBlasters)) OnFireBlasters?.Invoke();
        if (HasBegun(firingTorpedos, ref oldFiringTorpedos)) OnFireTorpedos?.Invoke();
    }

    private static bool HasBegun(bool isFiring, ref bool was)
    {
        if (isFiring == was) return false;
        return was = isFiring;
    }
}
