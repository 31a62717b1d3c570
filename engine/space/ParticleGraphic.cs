namespace Engine;

/// <summary>Draws the particles of its object in their place among the interface elements.</summary>
internal sealed class ParticleGraphic : CustomGraphic
{
    private readonly ParticleMesh _mesh = new();

    public override void Draw(in Matrix4x4 toScreen, float alpha)
    {
        if (Get<Particles>() is not { Living.Length: > 0 } system) return;
        var mesh = _mesh.Fill(system, alpha);
        SpaceRenderer.DrawFlat(mesh, _mesh.Material, Transform.World, toScreen);
    }

    protected override void OnCreated() => CatchesPointer = false;

    protected override void OnDestroyed() => _mesh.Mesh.Dispose();
}
