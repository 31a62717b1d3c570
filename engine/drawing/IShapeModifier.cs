namespace Engine;

/// <summary>A component that changes the triangles of the graphics on its object, each time they are built.</summary>
public interface IShapeModifier
{
    void Modify(Graphic graphic, Shape shape);
}
