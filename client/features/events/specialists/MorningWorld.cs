/*
 * Builds a still scene from a sky and a tilted hold with a lit courier ship in it. Build doesn't
 * wait for the ship's model; WaitForModel marks the view as stale once it has arrived.
 */
using KelmSpace;
using Space;

/// <summary>A green world in the morning, where errands wait, and a courier on its way down.</summary>
public sealed class MorningWorld : StillView
{
    protected override float Angle => 36;

    protected override void Build()
    {
        Camera.Enabled = false;
        Templates.Create("MorningSky", World);
        var hold = World.Part("hold").Transform;
        (hold.LocalPosition, hold.LocalAngles) = (new(9.4f, 0.4f, 34), new(22, 40, 14));
        var courier = hold.Object.Part("courier").GetOrAdd<ShipModel>();
        (courier.Class, courier.Fire) = (ShipClass.Courier, new(0.3f, 0.75f, 1, 1));
        courier.LightBy(new(0.66f, 1, 0.91f, 1.1f), new(1, 0.62f, 0.35f, 0.25f), Vector3.Right);
        WaitForModel().Forget();
    }

    private async Task WaitForModel()
    {
        await ShipYard.Get(ShipClass.Courier);
        // Set only after the wait, since what was drawn before may lack the ship.
        IsStale = true;
    }
}
