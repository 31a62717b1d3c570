using System.Collections;
using Engine;
using Space;

namespace App;

/// <summary>The places of the star map by their planets, and each class of ship before them.</summary>
public sealed class GallerySpace : GalleryPage
{
    private const double FadeTime = 0.3;

    private readonly SpaceView space = null!;
    private readonly CanvasGroup dark = null!;
    private readonly ToggleGroup places = null!;
    private readonly ToggleGroup ships = null!;

    private Routine? _travel;

    protected override void OnEnabled() => _travel = StartRoutine(Arrive(ShowChosen));

    private IEnumerator Arrive(Action show)
    {
        // Ship and planet take a moment to make, so the screen is shown first.
        yield return null;
        yield return null;
        show();
        space.Object.SetActive(true);
        yield return null;
        dark.TweenAlpha(0, FadeTime);
    }

    private IEnumerator Travel(Action show)
    {
        yield return dark.TweenAlpha(1, FadeTime);
        yield return StartRoutine(Arrive(show));
    }

    private void WatchFleet() => FleetBattle.Open(this).Forget();

    private void Circle() => space.ToggleCircling();

    private void Discover() => Go(space.Discover);

    private void ShowChosen()
    {
        if (places.Current is { } place) space.Planet = place.Object.Tag;
        if (ships.Current is { } ship) space.Ship = Enum.Parse<ShipClass>(ship.Object.Tag);
    }

    private void Choose(bool isOn)
    {
        if (isOn) Go(ShowChosen);
    }

    private void Go(Action show)
    {
        _travel?.Stop();
        _travel = StartRoutine(Travel(show));
    }
}
