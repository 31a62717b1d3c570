namespace Engine;

/// <summary>Takes the pieces of a glyph's outline.</summary>
internal interface IOutlineSink
{
    void Line(Vector2 from, Vector2 to);
    void Curve(Vector2 from, Vector2 control, Vector2 to);
}
