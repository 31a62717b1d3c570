using System.Collections;

namespace KelmSpace;

/// <summary>Plays scenes at the place where the player's ship is. Each lasts as long as the longest clip of its name there.</summary>
public sealed class AnimationQuestMgr : SceneSingleton<AnimationQuestMgr, CreateOnRequest>
{
    private const double PauseAfterJourney = 0.75;

    public delegate void TriggerFinished();

    public void TriggerEvent(string[] names, TriggerFinished? onFinish, string designation) => StartRoutine(Play(names, onFinish, designation));

    private static IEnumerator Play(string[] names, TriggerFinished? onFinish, string designation)
    {
        foreach (var name in names)
        {
            if (!IsArrived)
            {
                while (!IsArrived) yield return null;
                yield return Wait.Seconds(PauseAfterJourney);
            }
            var place = FeatureSetup.currentSetup!;
            // So that a scene can take the ship with it.
            if (SpaceShip.instance is { shipParent: { } spot } ship) ship.Object.SetParent(spot.Object, keepWorld: true);
            var length = place.Get<AnimationAssistantDirector>()?.PlayClip(designation, name) ?? 0;
            foreach (var piece in place.myPrefabs) length = MathF.Max(length, piece.TriggerEvent(name, designation));
            yield return Wait.Seconds(length);
        }
        SpaceShip.instance?.Object.SetParent(null, keepWorld: true);
        onFinish?.Invoke();
    }

    private static bool IsArrived => FeatureSetup.currentSetup is not null && SpaceShip.instance is not { inTransit: true };
}
