/*
 * Fills its rectangle with translucent magenta inside a solid border; SceneCompiler adds one to an
 * element whose tag it can't resolve.
 */
namespace Engine;

/// <summary>Stands where something is missing, so that it is seen.</summary>
internal sealed class Placeholder : Graphic
{
    /// <summary>
    /// Otherwise SceneCheck would take it for the part that makes a control pressable.
    /// </summary>
    public Placeholder() => CatchesPointer = false;

    public static SceneObject Create(string name, SceneObject? parent)
    {
        var o = new SceneObject(name, parent, isRect: true);
        o.Add<Placeholder>();
        return o;
    }

    protected override void Build(Shape shape)
    {
        var rect = Rect.LocalRect;
        shape.Quad(rect, new(1, 0, 1, 0.25f));
        var line = new Color(1, 0, 1);
        shape.Quad(new(rect.Left, rect.Bottom, rect.Width, 2), line);
        // Quads start at their left bottom corner, so the top and right strips begin 2 units
        // inward to stay inside.
        shape.Quad(new(rect.Left, rect.Top - 2, rect.Width, 2), line);
        shape.Quad(new(rect.Left, rect.Bottom, 2, rect.Height), line);
        shape.Quad(new(rect.Right - 2, rect.Bottom, 2, rect.Height), line);
    }
}
