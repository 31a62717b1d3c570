/*
 * Shows a ship before the planet of the current place, with a countdown to a ship's return and
 * buttons to other panels. _place is the index into _places that ShowPlace turns into a planet and
 * two texts. Arrive uncovers the view whenever the page is enabled, and Travel moves _place on
 * while the view is dark.
 */
using System.Collections;
using Engine;
using Space;

namespace App;

/// <summary>The home screen's composition: a ship before a planet, and what waits for the captain around them.</summary>
public sealed class GalleryHome : GalleryPage
{
    private const double FadeTime = 0.5;

    private static readonly TimeSpan _voyage = new(8, 0, 0);

    private static readonly (string Name, string Orbit, string Planet)[] _places =
    [
        ("Halden Reach", "Ostra Station", "PlanetOstra"),
        ("Pell", "Tide Market", "PlanetPell"),
        ("Corrin", "Deep Hold", "PlanetCorrin"),
        ("Tansy", "Glass Orchard", "PlanetTansy"),
        ("Needle Gap", "Gap Beacon", "PlanetNeedle"),
    ];

    private readonly SpaceView space = null!;
    private readonly CanvasGroup dark = null!;
    private readonly Button mail = null!;
    private readonly Text place = null!;
    private readonly Text orbit = null!;
    private readonly Text voyageTime = null!;
    private readonly ProgressBar voyageBar = null!;

    /// <summary>
    /// Set once when the page is made, so the countdown goes on from the same moment when the page
    /// is enabled again.
    /// </summary>
    private readonly DateTime _returns = DateTime.UtcNow + new TimeSpan(3, 42, 10);
    private int _place;

    protected override void OnCreated() => ShowPlace();

    protected override void OnEnabled() => StartRoutine(Arrive());

    protected override void OnStarted() => this.Follow(ShowVoyage, Seconds.Passed);

    private void ShowVoyage()
    {
        var left = _returns - DateTime.UtcNow;
        voyageTime.SetKey("Gallery.ReturnsIn", left.ToString(@"hh\:mm\:ss"));
        // The bar shows the part of the eight hours that has passed: with 3:42:10 left it stands
        // at about 0.54.
        voyageBar.Value = 1 - (float)(left / _voyage);
    }

    private IEnumerator Arrive()
    {
        // Ship and planet take a moment to make, so the screen is shown first.
        yield return null;
        yield return null;
        // The view is switched on a frame before the fade begins, so that its making does not cut
        // into the fade.
        space.Object.SetActive(true);
        yield return null;
        dark.TweenAlpha(0, FadeTime);
    }

    private IEnumerator Travel()
    {
        // Yielding the tween waits for the fade to end, so the planet is changed only once the
        // view is dark.
        yield return dark.TweenAlpha(1, FadeTime);
        _place = NextPlace;
        ShowPlace();
        yield return null;
        dark.TweenAlpha(0, FadeTime);
    }

    /// <summary>
    /// Wraps round at the end: from index 4 of five places, (4 + 1) % 5 gives 0. The star map names
    /// this place in its question and Travel goes to it, so both have to use the same property.
    /// </summary>
    private int NextPlace => (_place + 1) % _places.Length;

    private void ShowPlace()
    {
        space.Planet = _places[_place].Planet;
        (place.Value, orbit.Value) = (_places[_place].Name, LanguageManager.Get("Gallery.Orbiting", _places[_place].Orbit));
    }

    /// <summary>
    /// Each confirmed reading takes one from the mail badge, which stops at zero however often the
    /// letter is opened.
    /// </summary>
    private void ReadLetter() => ConfirmationPopupPanel.Build()
        .TTitle("Gallery.LetterTitle").TMessage("Gallery.LetterText")
        .ConfirmText(LanguageManager.Get("Gallery.LetterAccept"))
        .OnConfirm(() => mail.Count = Math.Max(0, mail.Count - 1))
        .Show();

    private void OpenMarket() => UIMgr.Instance.GotoPanel<GalleryMarket>();

    private void OpenSettings() => Gallery?.Open("GallerySound");

    private void OpenHome()
    {
        if (Gallery is { } gallery) CompleteHome.Open(gallery).Forget();
    }

    private void OpenStarMap() => ConfirmationPopupPanel.Build()
        .TTitle("Gallery.CourseTitle", _places[NextPlace].Name).TMessage("Gallery.CourseText")
        .ConfirmText(LanguageManager.Get("Gallery.CourseAccept"))
        .OnConfirm(() => StartRoutine(Travel()))
        .Show();
}
