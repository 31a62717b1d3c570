/*
 * Keeps a copy of the triangles in its own arrays and a second one in graphics buffers. Set
 * replaces the first, measures the ball around it and marks the second as out of date; the next
 * Draw sends it. Simplified forms are made on demand from the current content and dropped as soon
 * as that changes.
 */
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// A form made of triangles, in parts that can have a material each. Seen from the front, a triangle's corners run against the
/// clock. It can be filled anew at any time.
/// </summary>
public sealed unsafe class Mesh : IDisposable
{
    private MeshVertex[] _vertices = [];
    private int[] _indices = [];
    private int[] _parts = [];
    /// <summary>
    /// The arrays can be longer than what is in use, with old items behind these counts, so read
    /// through Vertices and Indices.
    /// </summary>
    private int _vertexCount, _indexCount;
    private int _vertexRoom, _indexRoom;
    private uint _array, _vertexBuffer, _indexBuffer;
    private bool _isSent;
    private MeshDetail? _detail;

    /// <summary>
    /// This looks into the mesh's own array, so a later Set can overwrite what a kept span shows.
    /// </summary>
    public ReadOnlySpan<MeshVertex> Vertices => _vertices.AsSpan(0, _vertexCount);
    public ReadOnlySpan<int> Indices => _indices.AsSpan(0, _indexCount);
    public int PartCount => _parts.Length;

    /// <summary>Where each part ends among the indices.</summary>
    public ReadOnlySpan<int> Parts => _parts;

    /// <summary>The middle of a ball around the whole mesh.</summary>
    public Vector3 Center { get; private set; }
    public float Radius { get; private set; }

    /// <summary>Replaces everything by one part.</summary>
    public void Set(ReadOnlySpan<MeshVertex> vertices, ReadOnlySpan<int> indices) => Set(vertices, indices, [indices.Length]);

    /// <param name="parts">Where each part ends among the indices.</param>
    public void Set(ReadOnlySpan<MeshVertex> vertices, ReadOnlySpan<int> indices, ReadOnlySpan<int> parts)
    {
        Keep(ref _vertices, vertices);
        Keep(ref _indices, indices);
        (_vertexCount, _indexCount, _isSent) = (vertices.Length, indices.Length, false);
        if (!parts.SequenceEqual(_parts)) _parts = parts.ToArray();
        // The simpler forms came from the old content, and their table is sized by the old number
        // of parts.
        _detail?.Dispose();
        _detail = null;
        Measure();
    }

    public void Dispose()
    {
        _detail?.Dispose();
        _detail = null;
        // Without a first Draw there is nothing to delete. The arrays stay, so drawing after this
        // would create and fill new buffers.
        if (_array != 0 && Window.IsOpen)
        {
            fixed (uint* array = &_array, vertices = &_vertexBuffer, indices = &_indexBuffer)
            {
                Gl.DeleteVertexArrays(1, array);
                Gl.DeleteBuffers(1, vertices);
                Gl.DeleteBuffers(1, indices);
            }
        }
        (_array, _vertexBuffer, _indexBuffer, _vertexRoom, _indexRoom, _isSent) = (0, 0, 0, 0, 0, false);
    }

    /// <summary>
    /// With ends at 6 and 18, part 0 has indices 0 to 5 and part 1 has 6 to 17.
    /// </summary>
    internal ReadOnlySpan<int> IndicesOf(int part) => Indices[(part == 0 ? 0 : _parts[part - 1]).._parts[part]];

    /// <summary>A mesh of this part alone that has no more detail than can be seen, or this one.</summary>
    internal Mesh Simplified(int part, float smallestSeen) => (_detail ??= new(this)).For(part, smallestSeen);

    internal void Draw(int part)
    {
        if (!_isSent) Send();
        var from = part == 0 ? 0 : _parts[part - 1];
        if (_parts[part] == from) return;
        Gl.BindVertexArray(_array);
        // The offset counts bytes in the index buffer: a part that begins at index 6 starts at
        // byte 24.
        Gl.DrawElements(4, _parts[part] - from, Gl.UnsignedInt, from * sizeof(int));
    }

    // Arrays that change every frame are kept, so that they leave no garbage.
    private static void Keep<T>(ref T[] own, ReadOnlySpan<T> items)
    {
        // The first fill takes the exact size, later growth half as much again: 100 items get room
        // for 150. It never shrinks.
        if (own.Length < items.Length) own = new T[own.Length == 0 ? items.Length : items.Length * 3 / 2];
        items.CopyTo(own);
    }

    /// <summary>
    /// The centre is the middle of the bounding box and the radius reaches the farthest corner, so
    /// the ball holds everything but need not be the smallest.
    /// </summary>
    private void Measure()
    {
        (Center, Radius) = (Vector3.Zero, 0);
        if (_vertexCount == 0) return;
        System.Numerics.Vector3 min = _vertices[0].Position, max = min;
        foreach (ref readonly var vertex in Vertices)
        {
            min = System.Numerics.Vector3.Min(min, vertex.Position);
            max = System.Numerics.Vector3.Max(max, vertex.Position);
        }
        Center = (min + max) / 2;
        foreach (ref readonly var vertex in Vertices)
        {
            // A billboard's corners all sit at its centre, with their offsets in the normal. One
            // of size 2 alone would otherwise get radius 0 instead of about 1.41.
            var reach = (vertex.Position - Center).Length + (vertex.Kind == VertexKind.Billboard ? vertex.Normal.Length : 0);
            Radius = MathF.Max(Radius, reach);
        }
    }

    private void Send()
    {
        if (_array == 0) Create();
        // The vertex array remembers which index buffer is bound, so it has to be bound before
        // that one.
        Gl.BindVertexArray(_array);
        Gl.BindBuffer(Gl.ArrayBuffer, _vertexBuffer);
        fixed (MeshVertex* data = _vertices) Send(Gl.ArrayBuffer, data, _vertexCount * sizeof(MeshVertex), ref _vertexRoom);
        Gl.BindBuffer(Gl.ElementBuffer, _indexBuffer);
        fixed (int* data = _indices) Send(Gl.ElementBuffer, data, _indexCount * sizeof(int), ref _indexRoom);
        _isSent = true;
    }

    private static void Send(int kind, void* data, int size, ref int room)
    {
        // Storage is made anew only when the data outgrow it: 100 bytes, then 80, then 120
        // allocate, overwrite, allocate.
        if (size > room) Gl.BufferData(kind, room = size, data, 0x88E8);
        else Gl.BufferSubData(kind, 0, size, data);
    }

    private void Create()
    {
        uint array, vertices, indices;
        Gl.GenVertexArrays(1, &array);
        Gl.GenBuffers(1, &vertices);
        Gl.GenBuffers(1, &indices);
        (_array, _vertexBuffer, _indexBuffer) = (array, vertices, indices);
        Gl.BindVertexArray(array);
        // Each attribute set below takes its data from the buffer bound here, so this has to come
        // first.
        Gl.BindBuffer(Gl.ArrayBuffer, vertices);
        Gl.BindBuffer(Gl.ElementBuffer, indices);
        for (var i = 0u; i < 5; i++) Gl.EnableAttribute(i);
        Gl.AttributeFloats(0, 3, Gl.Float, 0, sizeof(MeshVertex), 0);
        Gl.AttributeFloats(1, 3, Gl.Float, 0, sizeof(MeshVertex), Marshal.OffsetOf<MeshVertex>(nameof(MeshVertex.Normal)));
        Gl.AttributeFloats(2, 2, Gl.Float, 0, sizeof(MeshVertex), Marshal.OffsetOf<MeshVertex>(nameof(MeshVertex.Uv)));
        // The 1 scales the bytes, so that 255 reaches the shader as 1.0.
        Gl.AttributeFloats(3, 4, Gl.UnsignedByte, 1, sizeof(MeshVertex), Marshal.OffsetOf<MeshVertex>(nameof(MeshVertex.Color)));
        // Found from the end of the vertex: a float has to stay its last four bytes.
        Gl.AttributeFloats(4, 1, Gl.Float, 0, sizeof(MeshVertex), sizeof(MeshVertex) - sizeof(float));
    }
}
