/*
 * Turns the living particles of a system into four corners and two triangles each, and sets its
 * material to match. ParticleGraphic and ParticleRenderer each own one and call Fill before
 * drawing. Fill rewrites the same arrays, Mesh and Material, so what it returns holds only until
 * the next call. The owner disposes of the Mesh.
 */
namespace Engine;

/// <summary>The corners of all living particles of a system, filled anew for each picture.</summary>
internal sealed class ParticleMesh
{
    private static readonly Vector2[] _corners = [new(0, 0), new(1, 0), new(1, 1), new(0, 1)];

    private MeshVertex[] _vertices = [];
    private int[] _indices = [];

    public Mesh Mesh { get; } = new();

    public Material Material { get; } = new(SpaceShaders.Spot) { Queue = 3000, WritesDepth = false, IsTwoSided = true };

    /// <param name="alpha">For groups that fade.</param>
    public Mesh Fill(Particles system, float alpha = 1)
    {
        var sprite = system.Sprite is { IsLoaded: true } loaded ? loaded : null;
        Material.Shader = sprite is null ? SpaceShaders.Spot : SpaceShaders.Picture;
        Material.Blend = system.IsGlowing ? BlendMode.Add : BlendMode.Normal;
        Material.Set("tint", Color.White.WithAlpha(alpha));
        Material.Set("page", (float)(sprite?.Page ?? 0));

        var living = system.Living;
        Reserve(living.Length);
        var (uvMin, uvSpan) = sprite is null ? (Vector2.Zero, Vector2.One) : (sprite.UvMin, sprite.UvMax - sprite.UvMin);
        for (var i = 0; i < living.Length; i++)
        {
            ref readonly var particle = ref living[i];
            var (color, size) = system.Look(particle);
            if (system.Streak > 0)
            {
                // The corners lie half a streak behind and ahead: a velocity of 10 with a Streak
                // of 0.2 gives 1 unit each way. The normal is half the size long, as a line is
                // twice that wide.
                var half = particle.Velocity * (system.Streak / 2);
                var along = particle.Velocity.Normalized * (size / 2);
                for (var corner = 0; corner < 4; corner++)
                {
                    var uv = _corners[corner];
                    _vertices[i * 4 + corner] = new(particle.Position + half * (uv.X * 2 - 1), along, uvMin + uvSpan * uv, color, VertexKind.Line);
                }
            }
            else
            {
                var (sin, cos) = MathF.SinCos(particle.Angle * Angles.ToRadians);
                for (var corner = 0; corner < 4; corner++)
                {
                    var uv = _corners[corner];
                    var way = (uv - Vector2.Half) * size;
                    // All four corners share the position, and the turned offset goes into the
                    // normal. With size 2, corner (1, 1) leads to (1, 1) at 0 degrees and to (-1,
                    // 1) at 90.
                    _vertices[i * 4 + corner] = new(particle.Position, new(way.X * cos - way.Y * sin, way.X * sin + way.Y * cos, 0), uvMin + uvSpan * uv, color, VertexKind.Billboard);
                }
            }
        }
        Mesh.Set(_vertices.AsSpan(0, living.Length * 4), _indices.AsSpan(0, living.Length * 6));
        return Mesh;
    }

    /// <summary>
    /// Grows to half as much again as needed: 10 particles bring 60 vertices and 90 indices, enough
    /// for 15. The indices depend on the place alone, so they are written only when the arrays
    /// grow.
    /// </summary>
    private void Reserve(int count)
    {
        if (_vertices.Length >= count * 4) return;
        _vertices = new MeshVertex[count * 6];
        _indices = new int[count * 9];
        for (var i = 0; i < _indices.Length / 6; i++)
        {
            var at = i * 4;
            ReadOnlySpan<int> two = [at, at + 1, at + 2, at, at + 2, at + 3];
            two.CopyTo(_indices.AsSpan(i * 6));
        }
    }
}
