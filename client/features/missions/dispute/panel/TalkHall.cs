/// <summary>The hall where disputes are settled. Each side has a window whose light is its own.</summary>
public sealed class TalkHall : Component
{
    private const float Height = -210, AtTheSide = 690, Forward = 500, WayIn = 40, Brightness = 0.8f;
    private const double EntryTime = 0.3, LightTime = 0.6;

    private readonly List<WebSprite> lights = [];
    private readonly List<WebSprite> figures = [];

    /// <summary>With nobody there, both windows are alike.</summary>
    public void Show(Color light)
    {
        foreach (var figure in figures) figure.Object.SetActive(false);
        Shine(light, light);
    }

    /// <summary>Shows who speaks for each side. Of three, the second one sits at the far end of the table.</summary>
    public void Show(IReadOnlyList<Side> sides)
    {
        for (var i = 0; i < figures.Count; i++)
        {
            if (i >= sides.Count) figures[i].Object.SetActive(false);
            else if (i == 1 && sides.Count > 2) Place(figures[i], sides[i], new(0, -252), 0.8f);
            else Place(figures[i], sides[i], new(i == 0 ? -AtTheSide : AtTheSide, Height));
        }
        if (sides is [var first, ..]) Shine(first.Light, sides[^1].Light);
    }

    /// <summary>The winner has stepped forward, and the other light goes out.</summary>
    public void ShowWinner(Side winner, bool isOnRight)
    {
        foreach (var figure in figures.Skip(1)) figure.Object.SetActive(false);
        Place(figures[0], winner, new(isOnRight ? Forward : -Forward, Height));
        Shine(isOnRight ? Color.Black : winner.Light, isOnRight ? winner.Light : Color.Black);
    }

    private static void Place(WebSprite figure, Side side, Vector2 place, float size = 1)
    {
        var isNew = !figure.Object.ActiveSelf || !ImageRef.Equivalent(figure.ImageRef, side.Figure);
        figure.Object.SetActive(true);
        figure.ImageRef = side.Figure;
        figure.Rect.LocalScale = Vector3.One * size;
        Tweens.Kill(figure.Rect);
        if (isNew) figure.Rect.AnchoredPosition = place + new Vector2(MathF.Sign(place.X) * WayIn, 0);
        figure.Rect.TweenAnchoredPosition(place, EntryTime).Ease(Ease.OutCubic);
    }

    private void Shine(Color left, Color right)
    {
        for (var i = 0; i < lights.Count; i++)
        {
            var light = i == 0 ? left : right;
            Tweens.Kill(lights[i]);
            lights[i].TweenColor(new(light.R * Brightness, light.G * Brightness, light.B * Brightness, 1), LightTime);
        }
    }

    /// <param name="Figure">Who speaks for it.</param>
    /// <param name="Light">Its colour.</param>
    public readonly record struct Side(ImageRef? Figure, Color Light);
}
