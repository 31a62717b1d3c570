namespace Engine;

/// <summary>
/// How something is drawn: a shader, its values by name, and the rules for mixing with what is there. Shaders give
/// premultiplied colours. One material may serve many; <see cref="Copy"/> makes one that can differ.
/// </summary>
public sealed class Material(Shader shader)
{
    private readonly Dictionary<string, MaterialValue> _values = [];

    public Shader Shader { get; set => Change(ref field, value); } = shader;
    public BlendMode Blend { get; set => Change(ref field, value); }

    /// <summary>Whether nearer things hide this one, and whether it hides things behind it. Neither counts in the interface.</summary>
    public bool TestsDepth { get; set; } = true;
    public bool WritesDepth { get; set; } = true;

    /// <summary>Whether triangles are seen from behind as well.</summary>
    public bool IsTwoSided { get; set; }

    /// <summary>The order of drawing, lower ones first: 2000 solid things, 2500 sky, from 3000 on transparent ones.</summary>
    public int Queue { get; set; } = 2000;

    public Material Copy()
    {
        var copy = new Material(Shader) { Blend = Blend, TestsDepth = TestsDepth, WritesDepth = WritesDepth, IsTwoSided = IsTwoSided, Queue = Queue };
        foreach (var (name, value) in _values) copy._values[name] = value;
        return copy;
    }

    public void Set(string name, float value) => MaterialValue.Put(_values, name, new(value));
    public void Set(string name, Color value) => MaterialValue.Put(_values, name, new(new Vector4(value.R, value.G, value.B, value.A)));
    public void Set(string name, Vector2 value) => MaterialValue.Put(_values, name, new(value));
    public void Set(string name, Vector3 value) => MaterialValue.Put(_values, name, new(value));
    public void Set(string name, Vector4 value) => MaterialValue.Put(_values, name, new(value));
    public void Set(string name, Matrix4x4 value) => MaterialValue.Put(_values, name, new(value));

    public void Set(string name, Texture? value)
    {
        // A texture is made when its number is first asked for, which must not happen while others are being bound.
        _ = value?.Id;
        MaterialValue.Put(_values, name, new(value));
    }

    public bool Has(string name) => _values.ContainsKey(name);

    // A value that was never set reads as zero.
    public float GetFloat(string name) => _values.GetValueOrDefault(name).Float;
    public Vector4 GetVector(string name) => _values.GetValueOrDefault(name).Vector;
    public Color GetColor(string name) => GetVector(name) is var v ? new(v.X, v.Y, v.Z, v.W) : default;
    public Matrix4x4 GetMatrix(string name) => _values.GetValueOrDefault(name).Matrix;
    public Texture? GetTexture(string name) => _values.GetValueOrDefault(name).Texture;

    /// <summary>Makes the graphics card draw this way from now on; false when its shader is broken.</summary>
    internal unsafe bool Apply(int firstSlot = 0)
    {
        if (!Shader.Use()) return false;
        Shader.ApplyGlobals(ref firstSlot);
        Shader.Apply(_values, ref firstSlot);
        SetBlend(Blend);
        Gl.Set(Gl.DepthTest, TestsDepth);
        Gl.DepthMask(WritesDepth ? (byte)1 : (byte)0);
        Gl.Set(Gl.CullFace, !IsTwoSided);
        return true;
    }

    internal static unsafe void SetBlend(BlendMode mode)
    {
        const int zero = 0, one = 1, color = 0x0300 + 6, oneMinusAlpha = 0x0303;
        Gl.Set(Gl.Blend, mode != BlendMode.Solid);
        switch (mode)
        {
            case BlendMode.Normal: Gl.BlendFunc(one, oneMinusAlpha, one, oneMinusAlpha); break;
            case BlendMode.Add: Gl.BlendFunc(one, one, zero, one); break;
            case BlendMode.Multiply: Gl.BlendFunc(color, oneMinusAlpha, zero, one); break;
        }
    }

    private static void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        StillPicture.Disturb();
    }
}
