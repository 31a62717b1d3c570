namespace Engine;

/// <summary>An interface element that makes its own draw calls, in its place among the others.</summary>
public abstract class CustomGraphic : Graphic
{
    /// <summary>Draws with the current target and viewport. The matrix leads from the interface's world to the screen; the alpha is what the groups above leave.</summary>
    public abstract void Draw(in Matrix4x4 toScreen, float alpha);

    /// <summary>Whether it would draw something else than in the last picture.</summary>
    public virtual bool IsMoving => true;

    protected override void Build(Shape shape) { }
}
