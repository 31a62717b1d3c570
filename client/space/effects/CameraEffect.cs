/// <summary>Changes the finished picture of the camera on its object. It comes and goes gradually, so that nobody sees a jump.</summary>
[Attached]
public abstract class CameraEffect : Component
{
    private const double ChangeTime = 0.8;

    private Camera? _camera;
    private Tween? _change;
    private bool _isOn;

    /// <summary>From 0 to 1: how much of it is seen at present.</summary>
    protected float Presence { get; private set; }

    /// <summary>What goes over the picture last. Its shader mixes by "presence".</summary>
    protected abstract Material Material { get; }

    /// <summary>What it draws in fewer pixels, for developers to look at.</summary>
    internal virtual RenderTarget? Buffer => null;

    /// <summary>Lower ones come first.</summary>
    protected virtual int Order => 0;

    protected override void OnCreated() => _camera = Object.GetOrAdd<Camera>();

    /// <summary>Whether there is anything to change in the picture that has just been drawn. When not, it costs nothing.</summary>
    protected virtual bool IsNeeded => true;

    protected override void OnEnabled()
    {
        if (!_isOn) _camera!.OnDrawn.Add(Draw);
        _isOn = true;
        Change(1);
    }

    protected override void OnDisabled()
    {
        if (!Object.IsActive) Leave();
        else Change(0).OnComplete(Leave);
    }

    protected override void OnDestroyed() => Leave();

    /// <summary>Draws what the material needs from the picture without effects.</summary>
    protected virtual void Prepare(RenderTarget picture) { }

    /// <summary>Draws one picture out of another.</summary>
    protected static void Pass(Material how, RenderTarget from, RenderTarget to)
    {
        how.Set("picture", from.Color);
        RenderTarget.Use(to);
        RenderTarget.Fill(how);
    }

    private void Draw(RenderTarget picture)
    {
        if (!IsNeeded)
        {
            _camera!.Effects.Remove(Material);
            return;
        }
        if (!_camera!.Effects.Contains(Material)) _camera.Effects.Insert(Object.Components.OfType<CameraEffect>().Count(IsBefore), Material);
        Material.Set("presence", Presence);
        Prepare(picture);
    }

    private bool IsBefore(CameraEffect other) => other.Order < Order && _camera!.Effects.Contains(other.Material);

    private Tween Change(float to)
    {
        _change?.Kill();
        return _change = Tween.To(this, static e => e.Presence, static (e, value) => e.Presence = value, to, ChangeTime).Ease(Ease.InOutSine);
    }

    /// <summary>What it needed for drawing can go.</summary>
    protected virtual void Leave()
    {
        _change?.Kill();
        Presence = 0;
        _isOn = false;
        _camera?.Effects.Remove(Material);
        _camera?.OnDrawn.Remove(Draw);
    }
}
