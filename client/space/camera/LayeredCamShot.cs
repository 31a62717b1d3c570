/*
 * Offers its transform and its camera's field of view as one candidate for the final picture.
 * While enabled it is listed with the manager, which calls Extract on shots whose weight is above
 * zero. If no manager exists yet, a routine waits for one.
 */
using System.Collections;

/// <summary>A place from which the world can be seen, blended with others by <see cref="LayeredCamMgr"/>. Its own camera never draws.</summary>
public sealed class LayeredCamShot : Component
{
    private readonly List<LayeredCamShotModifier> modifiers = [];
    private Tween? _ramp;

    public int camLayer { get; set; }

    /// <summary>0 is off.</summary>
    public float weight { get; set; }

    public Camera cam => field ??= Object.GetOrAdd<Camera>();

    public void AddModifier(LayeredCamShotModifier m) => LayeredCamShotModifier.Insert(modifiers, m);

    public void RemoveModifier(LayeredCamShotModifier m) => modifiers.Remove(m);

    public void Extract(out LayeredCamMgr.CamData data)
    {
        data = new() { pos = Transform.Position, rot = Transform.Rotation, FOV = cam.FieldOfView };
        // Modifiers change the copy, not the transform, so their offsets don't pile up from frame
        // to frame.
        foreach (var modifier in modifiers) modifier.Modify(ref data);
    }

    public void RampWeight(float time, float weight, Ease ease)
    {
        // Two running ramps would both write the weight, so the older one has to end first.
        _ramp?.Kill();
        _ramp = Tween.To(this, static s => s.weight, static (s, value) => s.weight = value, weight, time).Ease(ease);
    }

    protected override void OnCreated() => cam.Enabled = false;

    protected override void OnEnabled()
    {
        if (LayeredCamMgr.Instance is { } manager) manager.AddShot(this);
        else StartRoutine(AddLater());
    }

    protected override void OnDisabled() => LayeredCamMgr.Instance?.RemoveShot(this);

    private IEnumerator AddLater()
    {
        while (LayeredCamMgr.Instance is null) yield return null;
        LayeredCamMgr.Instance.AddShot(this);
    }
}
