/// <summary>Something that stands over a point of the star map: a component at the root of a template whose part "content" rises when the map opens.</summary>
public interface IMapMark
{
    /// <summary>What it covers, seen from its point. Names keep off it.</summary>
    Rect Space => new(-30, 70, 60, 64);

    MapCaption? Caption => null;
}
