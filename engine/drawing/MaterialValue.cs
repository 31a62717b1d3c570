namespace Engine;

/// <summary>A value that a shader reads: up to four floats, a matrix or a texture.</summary>
internal readonly record struct MaterialValue
{
    private readonly Matrix4x4 _numbers;
    private readonly Kind _kind;

    private enum Kind { None, Float, Vector2, Vector3, Vector4, Matrix, Texture }

    public MaterialValue(float value) => (_kind, _numbers.M11) = (Kind.Float, value);
    public MaterialValue(Vector2 value) => (_kind, _numbers.M11, _numbers.M12) = (Kind.Vector2, value.X, value.Y);
    public MaterialValue(Vector3 value) => (_kind, _numbers.M11, _numbers.M12, _numbers.M13) = (Kind.Vector3, value.X, value.Y, value.Z);
    public MaterialValue(Vector4 value) => (_kind, _numbers.M11, _numbers.M12, _numbers.M13, _numbers.M14) = (Kind.Vector4, value.X, value.Y, value.Z, value.W);
    public MaterialValue(Matrix4x4 value) => (_kind, _numbers) = (Kind.Matrix, value);
    public MaterialValue(Texture? value) => (_kind, Texture) = (Kind.Texture, value);

    public Texture? Texture { get; }
    public float Float => _numbers.M11;
    public Vector4 Vector => new(_numbers.M11, _numbers.M12, _numbers.M13, _numbers.M14);
    public Matrix4x4 Matrix => _numbers;

    /// <summary>Sets one of a shader's values.</summary>
    public static void Put(Dictionary<string, MaterialValue> values, string name, MaterialValue value)
    {
        if (values.TryGetValue(name, out var old) && old == value) return;
        values[name] = value;
        StillPicture.Disturb();
    }

    /// <summary>Hands the value to the shader in use; textures take the next free slot.</summary>
    public unsafe void Apply(int location, ref int slot)
    {
        fixed (float* numbers = &_numbers.M11)
        {
            switch (_kind)
            {
                case Kind.Float: Gl.SetFloats(location, 1, numbers); break;
                case Kind.Vector2: Gl.SetVector2s(location, 1, numbers); break;
                case Kind.Vector3: Gl.SetVector3s(location, 1, numbers); break;
                case Kind.Vector4: Gl.SetVector4s(location, 1, numbers); break;
                // Read by columns, a row matrix becomes the one that stands before its vector in a shader.
                case Kind.Matrix: Gl.SetMatrices(location, 1, 0, numbers); break;
                case Kind.Texture:
                    Gl.Bind(slot, Gl.Texture2D, Texture?.Id ?? 0);
                    Gl.SetInt(location, slot++);
                    break;
            }
        }
    }
}
