/// <summary>Moves the one real camera to where the shots want it. Their weights say how much each counts; higher layers lie over lower ones.</summary>
public sealed partial class LayeredCamMgr : Component
{
    private static LayeredCamMgr? _instance;

    private readonly List<Layer> layers = [];
    private readonly List<LayeredCamShotModifier> modifiers = [];
    private CamData scratchData;

    public static LayeredCamMgr? Instance { get => _instance.Live(); set => _instance = value; }

    /// <summary>Null is the one that the player looks through.</summary>
    public Camera? TargetCamera { get; set; }

    public void AddShot(LayeredCamShot s)
    {
        while (layers.Count <= s.camLayer) layers.Add(new());
        if (!layers[s.camLayer].cameras.Contains(s)) layers[s.camLayer].cameras.Add(s);
    }

    public void RemoveShot(LayeredCamShot s)
    {
        foreach (var layer in layers) layer.cameras.Remove(s);
    }

    public void AddModifier(LayeredCamShotModifier m) => LayeredCamShotModifier.Insert(modifiers, m);

    public void RemoveModifier(LayeredCamShotModifier m) => modifiers.Remove(m);

    protected override void OnCreated() => Instance = this;

    protected override void OnLateFrame() => Compose();

    /// <summary>Moves the camera. The ship's own camera calls it too, when it has moved its shot later in the frame.</summary>
    internal void Compose()
    {
        // The player's own camera rests while the world is covered. It is to stand right when it wakes.
        if ((TargetCamera.Live() ?? Camera.Main ?? (SpaceCamera.exists ? SpaceCamera.instance.cam : null)) is not { } camera)
        {
            Log.Error("Camera Manager cannot find Camera.main");
            return;
        }
        if (layers.Count == 0) return;
        for (var i = 0; i < layers.Count; i++) Blend(i);
        if (!layers[0].hasData) return;
        scratchData = layers[0].blendedData;
        for (var i = 1; i < layers.Count; i++)
            if (layers[i].totalWeight > 0) scratchData.Interp(layers[i].blendedData, MathF.Min(layers[i].totalWeight, 1));
        foreach (var modifier in modifiers) modifier.Modify(ref scratchData);
        scratchData.Apply(camera);
    }

    /// <summary>One shot after the other is blended in, so earlier ones count more.</summary>
    private void Blend(int index)
    {
        var layer = layers[index];
        for (var i = layer.cameras.Count - 1; i >= 0; i--)
        {
            if (layer.cameras[i] is not { } moved || moved.camLayer == index) continue;
            layer.cameras.RemoveAt(i);
            AddShot(moved);
        }
        layer.totalWeight = 0;
        foreach (var shot in layer.cameras) layer.totalWeight += MathF.Max(shot.weight, 0);
        var isFirst = true;
        foreach (var shot in layer.cameras)
        {
            if (shot.weight <= 0) continue;
            shot.Extract(out var data);
            if (isFirst) layer.blendedData = data;
            else layer.blendedData.Interp(data, Math.Clamp(shot.weight, 0, 1) / layer.totalWeight);
            isFirst = false;
        }
        layer.hasData |= !isFirst;
    }

    private sealed class Layer
    {
        public readonly List<LayeredCamShot> cameras = [];
        public float totalWeight;

        // Stays when no shot is left.
        public CamData blendedData;
        public bool hasData;
    }
}
