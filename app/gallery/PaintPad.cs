/*
 * Paints soft strokes of light on a picture that the view shows. A press picks the next colour and
 * sets where the stroke begins, and each drag goes on from there, with _last carrying the end of
 * one piece to the next. Stroke needs the output picture and the brush that OnCreated makes.
 */
using Engine;

namespace App;

/// <summary>A dark picture on which the pointer leaves light.</summary>
public sealed class PaintPad : Component, IPointerDrag, IPointerPress
{
    private const int BrushSize = 96;
    private const float Apart = 9;

    private static readonly Color[] _lights = [new(0.34f, 0.83f, 1), new(0.73f, 0.55f, 1), new(0.5f, 1, 0.78f), new(1, 0.78f, 0.42f)];

    private readonly View3D view = null!;

    private MaskPainter? _painter;
    private Vector2 _last;
    private int _strokes;

    private MaskPainter Painter => _painter ??= Object.Add<MaskPainter>();

    public void Wipe() => Painter.Clear(Color.Black);

    public void OnPointerPress(PointerEvent e)
    {
        // The count runs on over all presses and wraps around the four colours: presses 1 and 5
        // both take index 0.
        Choose(_lights[_strokes++ % _lights.Length]);
        _last = e.Position;
        Stroke(e.Position);
    }

    public void OnDrag(PointerEvent e) => Stroke(e.Position);

    protected override void OnCreated()
    {
        Choose(_lights[0]);
        Painter.outputTexture = view.Target = new(960, 600, hasDepth: false);
    }

    // Its picture was lost with its page, or has never been made.
    protected override void OnEnabled() => Wipe();

    protected override void OnDestroyed()
    {
        Painter.outputTexture?.Dispose();
        Painter.defaultBrush.texture?.Dispose();
    }

    /// <summary>Leads the brush to a place of the window.</summary>
    private void Stroke(Vector2 to)
    {
        // The division is cut to a whole number, so 30 units give 3 steps of 10. At least one step
        // remains, so a press, whose way has length 0, still leaves a dab.
        var steps = Math.Max(1, (int)((to - _last).Length / Apart));
        Painter.BeginPaint();
        // Starts at 1 because the dab at _last was painted by the call before; the last step lands
        // exactly on the goal.
        for (var i = 1; i <= steps; i++)
        {
            var spot = Rect.ToLocal(Vector2.Lerp(_last, to, (float)i / steps)) - Rect.LocalRect.Min;
            var (width, height) = (Painter.outputTexture!.Width, Painter.outputTexture.Height);
            // Turns the place into a share of the rect and then into pixels, with Y turned over: a
            // share of 0.25 in height lands at 0.75 × 600 = 450.
            Painter.Paint(spot.X / Rect.Width * width, (1 - spot.Y / Rect.Height) * height, Painter.defaultBrush);
        }
        Painter.EndPaint();
        _last = to;
    }

    /// <summary>A soft spot of light.</summary>
    private void Choose(Color color)
    {
        var pixels = new byte[BrushSize * BrushSize * 4];
        for (var i = 0; i < BrushSize * BrushSize; i++)
        {
            // Maps the middle of each pixel to -1..1, so the length is 0 at the centre and 1 at
            // the rim. Halfway out the light is 0.5 and the alpha 0.5 × 0.5 × 120 = 30.
            var away = new Vector2(i % BrushSize + 0.5f, i / BrushSize + 0.5f) / BrushSize * 2 - Vector2.One;
            var light = MathF.Max(1 - away.Length, 0);
            (pixels[i * 4], pixels[i * 4 + 1], pixels[i * 4 + 2], pixels[i * 4 + 3]) = ((byte)(color.R * 255), (byte)(color.G * 255), (byte)(color.B * 255), (byte)(light * light * 120));
        }
        // Each press makes a new brush picture, so the one before is released first.
        Painter.defaultBrush.texture?.Dispose();
        Painter.defaultBrush.texture = new(BrushSize, BrushSize, pixels: pixels);
        Painter.defaultBrush.scaleRange = new(0.6f, 1.1f);
    }
}
