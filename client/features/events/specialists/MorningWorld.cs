using KelmSpace;
using Space;

/// <summary>A green world in the morning, where errands wait, and a courier on its way down. It is drawn when something there has changed.</summary>
public sealed class MorningWorld : WorldView
{
    private bool _isStale = true;
    private int _skies;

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

    protected override void OnResized(RenderTarget target) => _isStale = true;

    protected override void OnLateFrame()
    {
        base.OnLateFrame();
        // The sky gets finer with the next few frames.
        _isStale |= _skies != CubeSheet.Version;
        _skies = CubeSheet.Version;
        if (!_isStale) return;
        _isStale = false;
        Camera.Render();
        Camera.Target!.Rest();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        _isStale = true;
    }

    private async Task WaitForModel()
    {
        await ShipYard.Get(ShipClass.Courier);
        _isStale = true;
    }
}
