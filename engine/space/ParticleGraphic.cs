/*
 * Fills a ParticleMesh from the Particles on its own object and draws it flat among the interface
 * elements, or draws nothing while none live.
 */
namespace Engine;

/// <summary>Draws the particles of its object in their place among the interface elements.</summary>
internal sealed class ParticleGraphic : CustomGraphic
{
    private readonly ParticleMesh _mesh = new();
    private bool _hasDrawn;

    /// <summary>
    /// Stays true after the last particle is gone until one more Draw has found none and cleared
    /// _hasDrawn.
    /// </summary>
    public override bool IsMoving => _hasDrawn || Get<Particles>() is { Living.Length: > 0 };

    public override void Draw(in Matrix4x4 toScreen, float alpha)
    {
        _hasDrawn = false;
        if (Get<Particles>() is not { Living.Length: > 0 } system) return;
        _hasDrawn = true;
        var mesh = _mesh.Fill(system, alpha);
        SpaceRenderer.DrawFlat(mesh, _mesh.Material, Transform.World, toScreen);
    }

    protected override void OnCreated() => CatchesPointer = false;

    protected override void OnDestroyed() => _mesh.Mesh.Dispose();
}
