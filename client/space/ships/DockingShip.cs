using System.Collections;

namespace KelmSpace;

/// <summary>Ships that come to a place one after the other, rest there for a while and leave.</summary>
public sealed class DockingShip : Component
{
    private SpaceShipModel? currentShip;

    /// <summary>Names of models, chosen from by chance.</summary>
    public List<string> ships { get; set; } = [];

    /// <summary>The least and the most seconds.</summary>
    public Vector2 delayAtRest { get; set; } = new(3, 18);
    public Vector2 delayWhenGone { get; set; } = new(8, 20);

    protected override void OnEnabled() => StartRoutine(Go());

    protected override void OnDisabled() => currentShip.Live()?.Object.Destroy();

    private IEnumerator Go()
    {
        while (ships.SelectRandom() is { } model)
        {
            var isHere = false;
            try
            {
                var load = SpaceShipModel.LoadModel(model, isPlayer: false);
                yield return load;
                if (load.GetAsset() is null)
                {
                    Log.Error($"Could not load docking ship {model}");
                    yield break;
                }
                currentShip = SpaceShipModel.Create(model, isPlayer: false, Object);
                isHere = true;
            }
            finally
            {
                // The place may have gone meanwhile.
                if (!isHere) SpaceShipModel.UnloadModel(model, isPlayer: false);
            }
            yield return Wait.Seconds(Play("warp_in") + Between(delayAtRest));
            yield return Wait.Seconds(Play("warp_out"));
            currentShip.Object.Destroy();
            yield return Wait.Seconds(Between(delayWhenGone));
        }
    }

    private float Play(string clip) => currentShip?.animAD?.PlayClip("travel", clip) ?? 0;

    private static float Between(Vector2 range) => float.Lerp(range.X, range.Y, Random.Shared.NextSingle());
}
