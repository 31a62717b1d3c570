using System.Collections;
using KelmSpace;

namespace Tests;

/// <summary>A captain in the middle of the game whose ship is parked at its place, as on the home screen.</summary>
public abstract class SpaceTest(string? contentFolder = null) : GameTest(contentFolder)
{
    protected static SpaceShip Ship => SpaceShip.instance!;

    protected void ArriveAtHome()
    {
        LoadConfig();
        LoadContent();
        SignInAsVeteran();
        AsyncPanelLoader.EnsureExists();
        var game = new SceneObject("game").Add<GameInit>();
        Finish(game.LoadScene(Character.Get.location, showLoadingBar: false));
        RunUntil(() => FeatureSetup.currentSetup is not null);
        Finish(SpaceWorld.LoadShipAsync(game));
    }

    protected static void Finish(IEnumerator steps)
    {
        var routine = GameInit.instance.StartRoutine(steps);
        RunUntil(() => routine.IsDone);
    }
}
