using System.Runtime.InteropServices;

namespace Engine;

public enum VertexKind
{
    Surface,

    /// <summary>A corner of something that always faces the camera; the normal leads to it from the middle, to the right and up.</summary>
    Billboard,

    /// <summary>As <see cref="Billboard"/>, measured in pixels at any distance.</summary>
    PixelBillboard,

    /// <summary>A corner of a line; the normal points along it and is half as long as it is wide, V is 0 or 1 for the side.</summary>
    Line,

    /// <summary>As <see cref="Line"/>, the width in pixels.</summary>
    PixelLine,
}

[StructLayout(LayoutKind.Sequential)]
public record struct MeshVertex
{
    public Vector3 Position;
    public Vector3 Normal;
    public Vector2 Uv;
    public uint Color;
    private float _kind;

    public MeshVertex(Vector3 position, Vector3 normal, Vector2 uv, Color color, VertexKind kind = VertexKind.Surface) =>
        (Position, Normal, Uv, Color, _kind) = (position, normal, uv, color.Packed, (float)kind);

    public readonly VertexKind Kind => (VertexKind)_kind;

    // Those that share all this are nearly always the same.
    public readonly override int GetHashCode() => HashCode.Combine(Position.X, Position.Y, Position.Z, Normal.X, Uv.X, Uv.Y);
}
