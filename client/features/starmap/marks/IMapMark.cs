/// <summary>Something that stands over a point of the star map: a component at the root of a template whose part "content" rises when the map opens.</summary>
public interface IMapMark
{
    /// <summary>What it covers, seen from its point. Names keep off it.</summary>
    Rect Space => new(-30, 70, 60, 64);

    /// <summary>Has the button over a portrait cover the title beside it as well.</summary>
    static void Cover(Button portrait, Text title)
    {
        const float gap = 12;
        var more = new Vector2(gap + title.PreferredWidth, 0);
        portrait.Rect.Size += more;
        portrait.Rect.AnchoredPosition += more / 2;
    }
}
