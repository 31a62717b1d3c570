/// <summary>Something that stands over a point of the star map: a component at the root of a template whose part "content" rises when the map opens.</summary>
public interface IMapMark : IPointerDrag
{
    /// <summary>Whoever pulls the map by a mark, which goes along, doesn't mean to click it.</summary>
    void IPointerDrag.OnDrag(PointerEvent e) { }

    /// <summary>What it covers, seen from its point. Names keep off it.</summary>
    Rect Space => new(-30, 70, 60, 64);

    /// <summary>The round part that can be pressed.</summary>
    Rect Face => new(-40, 74, 80, 80);

    MapCaption? Caption => null;

    /// <summary>Whether it looks for room beside its point where the marks of other points are in its way.</summary>
    bool GivesWay => false;

    /// <summary>Whether it stands for something that waits.</summary>
    bool Shows(NavMapCallToAction call) => false;
}
