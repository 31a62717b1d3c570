using Engine;

namespace App;

/// <summary>What scenes can be drawn with: stamps on a picture, lines, and bursts of particles.</summary>
public sealed class GalleryDrawing : GalleryPage
{
    private readonly PaintPad pad = null!;
    private readonly ParticleBurst burst = null!;

    private void Wipe() => pad.Wipe();

    private void Fire() => burst.Fire();
}
