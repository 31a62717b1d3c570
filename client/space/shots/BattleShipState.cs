namespace KelmSpace;

/// <summary>What one of the two ships of a battle's film hangs on. Clips say when it fires; each time that it begins to is told.</summary>
public sealed class BattleShipState : Component
{
    private bool oldFiringBlasters, oldFiringTorpedos;

    public bool firingBlasters { get; set; }
    public bool firingTorpedos { get; set; }

    public Signal OnFireBlasters { get; } = new();
    public Signal OnFireTorpedos { get; } = new();

    public void BeginShot() => firingBlasters = firingTorpedos = oldFiringBlasters = oldFiringTorpedos = false;

    protected override void OnFrame()
    {
        if (firingBlasters && !oldFiringBlasters) OnFireBlasters.Raise();
        if (firingTorpedos && !oldFiringTorpedos) OnFireTorpedos.Raise();
        (oldFiringBlasters, oldFiringTorpedos) = (firingBlasters, firingTorpedos);
    }
}
