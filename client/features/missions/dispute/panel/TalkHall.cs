/// <summary>The hall where disputes are settled. Each side has a window whose light is its own.</summary>
public sealed class TalkHall : Component
{
    private const float PlaceOfFigure = 690, StepForward = 190, WayIn = 40, Brightness = 0.8f;
    private const double EntryTime = 0.3, LightTime = 0.6;

    private readonly List<WebSprite> lights = [];
    private readonly List<WebSprite> figures = [];

    /// <summary>Lights both windows alike, with nobody there.</summary>
    public void Show(Color light)
    {
        foreach (var figure in figures) figure.Object.SetActive(false);
        foreach (var window in lights) Shine(window, light);
    }

    /// <param name="sides">Who speaks for each side, and its colour. Of three, the second one sits at the end of the table.</param>
    /// <param name="winner">The side that has won, once that is known: the lights of the others go out.</param>
    public void Show(IReadOnlyList<(ImageRef? Figure, Color Light)> sides, int winner = -1)
    {
        for (var i = 0; i < figures.Count; i++)
        {
            var figure = figures[i];
            var isThere = i < sides.Count && (winner < 0 || winner == i);
            var isNew = isThere && (!figure.Object.ActiveSelf || !ImageRef.Equivalent(figure.ImageRef, sides[i].Figure));
            figure.Object.SetActive(isThere);
            if (!isThere) continue;
            figure.ImageRef = sides[i].Figure;
            var side = sides.Count < 2 ? -1 : 2f * i / (sides.Count - 1) - 1;
            var place = figure.Rect.AnchoredPosition with { X = side * (winner < 0 ? PlaceOfFigure : PlaceOfFigure - StepForward) };
            Tweens.Kill(figure.Rect);
            if (isNew) figure.Rect.AnchoredPosition = place + new Vector2(side * WayIn, 0);
            figure.Rect.TweenAnchoredPosition(place, EntryTime).Ease(Ease.OutCubic);
        }
        for (var i = 0; i < lights.Count; i++)
        {
            var side = i == 0 ? 0 : sides.Count - 1;
            Shine(lights[i], winner < 0 || winner == side ? sides[side].Light : Color.Black);
        }
    }

    private static void Shine(WebSprite window, Color light)
    {
        Tweens.Kill(window);
        window.TweenColor(new(light.R * Brightness, light.G * Brightness, light.B * Brightness, 1), LightTime);
    }
}
