/*
 * Gives cameras the mesh that its ParticleMesh fills from the Particles on its object, or null
 * while none live.
 */
namespace Engine;

/// <summary>Draws the particles of its object in the world.</summary>
internal sealed class ParticleRenderer : Renderer
{
    private readonly ParticleMesh _mesh = new();

    /// <summary>
    /// Particles that stay in the world are made with world positions, so the object's matrix would
    /// move them twice.
    /// </summary>
    internal override Matrix4x4 ToWorld => Get<Particles>()?.StaysInWorld == true ? Matrix4x4.Identity : base.ToWorld;

    internal override Mesh? Prepare()
    {
        if (Get<Particles>() is not { Living.Length: > 0 } system) return null;
        Material ??= _mesh.Material;
        return _mesh.Fill(system);
    }

    protected override void OnDestroyed() => _mesh.Mesh.Dispose();
}
