using System.Collections;

namespace KelmSpace;

// Whole journeys. The ship is seen all the way, however long the next place takes to load.
public sealed partial class SpaceShip
{
    private const double SeenLeaving = 1, FadeTime = 0.75, FlashTime = 0.35, LastFlashTime = 0.25, ShortestWarp = 1.5;

    private static readonly Color _flashColor = new(0.9f, 0.95f, 1);

    /// <summary>Flies to another place of the same system: away into the dark, and in again.</summary>
    public IEnumerator FlyTo(Location place)
    {
        if (!CanSetOff(place)) yield break;
        inSubspaceTravel = true;
        try
        {
            MoveShipForTravel(true);
            yield return Wait.Seconds(SeenLeaving - FadeTime);
            yield return Fade(FadeTime, Color.Black, 0, 1, Ease.InCubic);
            yield return LoadPlace(place, isDark: true);
            Goto(-1);
            MoveShipForTravel(false);
            yield return Fade(FadeTime, Color.Black, 1, 0);
            yield return Wait.Seconds(ArrivalTime);
            LookAtPlace(FeatureSetup.currentSetup!);
        }
        finally { inSubspaceTravel = false; }
    }

    /// <summary>Warps to another system. The way through the light lasts as long as the place needs, and at least so many seconds.</summary>
    /// <param name="findExit">Asked from when the place is there until it knows where the ship comes out: there, or at another place.</param>
    public IEnumerator WarpTo(Location place, double seconds = ShortestWarp, Func<Location?>? findExit = null)
    {
        if (!CanSetOff(place)) yield break;
        inWarp = true;
        MoveShipForTravel(true);
        yield return Wait.Seconds(SeenLeaving);
        yield return Fade(FlashTime, _flashColor, 0, 1, Ease.InCubic);
        var tunnel = EnterTunnel();
        yield return Fade(FlashTime, _flashColor, 1, 0);

        yield return LoadPlace(place);
        if (findExit is not null)
        {
            while (findExit() is null) yield return null;
            if (findExit() is { } exit && exit.place != place.place) yield return LoadPlace(exit);
        }
        var rotation = Transform.Rotation;
        Goto(-1);
        var target = Transform.Rotation;
        Transform.Rotation = rotation;
        Transform.TweenRotation(target, seconds).Ease(Ease.InOutCubic);
        yield return Wait.Seconds(seconds);

        yield return Fade(LastFlashTime, _flashColor, 0, 1);
        tunnel.DestroyNow();
        SpaceCamera.instance.SetWarp(false);
        Object.SetLayerBelow(SpaceCamera.SceneLayer);
        inWarp = false;
        MoveShipForTravel(false);
        // The ship comes to rest while the player may already go on.
        yield return Fade(LastFlashTime, _flashColor, 1, 0);
    }

    private bool CanSetOff(Location place)
    {
        if (inSubspaceTravel || model?.inWarp == true)
        {
            Log.Warning($"The ship is still on its way, and cannot set off to {place.place}");
            return false;
        }
        if (place.FindSystem() is not null && place.FindMapFile() is not null) return true;
        Log.Error($"There is no way to {place.place} in {place.system}");
        return false;
    }

    /// <summary>Goes on for as long as the player tries again: the old place is gone.</summary>
    /// <param name="isDark">The screen is dark meanwhile, which would hide the question.</param>
    private static IEnumerator LoadPlace(Location place, bool isDark = false)
    {
        while (true)
        {
            yield return GameInit.instance.LoadScene(place, showLoadingBar: true);
            // The place wakes up in the next frame.
            yield return null;
            if (SpaceWorld.exists && FeatureSetup.currentSetup is not null) yield break;
            if (isDark) SceneFader.StopDrawing();
            var answer = ConfirmationPopupPanel.Build().TTitle("PlaceNotLoaded").TMessage("PlaceNotLoadedText").ConfirmText(LanguageManager.Get("PlaceLoadAgain")).UseBigConfirm(true).ShowAsync();
            while (!answer.IsCompleted) yield return null;
            if (isDark) SceneFader.DrawColor(Color.Black);
        }
    }

    private SceneObject EnterTunnel()
    {
        Tweens.Kill(Transform);
        StandsAt = null;
        var tunnel = new SceneObject("tunnel", Object);
        tunnel.Add<WarpTunnel>();
        Object.SetLayerBelow(SpaceCamera.WarpLayer);
        SpaceCamera.instance.SetWarp(true);
        return tunnel;
    }

    private static IEnumerator Fade(double seconds, Color color, float from, float to, Ease ease = Ease.InOutCubic) =>
        SceneFader.instance.FadeCoroutine(seconds, color, from, to, keepEnabled: to > 0, ease);
}
