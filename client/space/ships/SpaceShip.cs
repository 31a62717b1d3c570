using System.Collections;
using CorvaneEngine;

namespace KelmSpace;

/// <summary>The player's own ship in the world. It shows the model of the ship that the captain has chosen.</summary>
public sealed partial class SpaceShip : Component
{
    internal const string DefaultModel = "model_courier";

    private static SpaceShip? _instance;

    private Character? character;
    private int _choice;
    private string? _chosen;
    private bool _hasBeenSeen;

    public static SpaceShip? instance => _instance.Live();

    public SpaceShipModel? model { get => field.Live(); private set; }

    /// <summary>The name of the current ship's model. From then on a change of the ship is followed.</summary>
    public string GetModelName()
    {
        if (character != Character.Get)
        {
            character?.CurrentShipChanged.Remove(ShowCurrentShip);
            character = Character.Get;
            character.CurrentShipChanged.Add(ShowCurrentShip);
        }
        return character.CurrentShip is { model.Length: > 0 } ship ? ship.model : DefaultModel;
    }

    /// <summary>Shows the current ship.</summary>
    public IEnumerator LoadModelAsync() => Load(GetModelName());

    public void ChangeShip(string model) => StartRoutine(Load(model));

    public void UnloadModel()
    {
        model?.Object.DestroyNow();
        model = null;
    }

    protected override void OnCreated() => _instance = this;

    protected override void OnStarted() => this.Follow(FeatureSetup.UpdateFriends, Account.Instance.locationInfo.OnChanged);

    protected override void OnLateFrame()
    {
        PlacePivot();
        UpdateCamera();
    }

    protected override void OnDestroyed()
    {
        character?.CurrentShipChanged.Remove(ShowCurrentShip);
        character = null;
        UnloadModel();
        if (_instance == this) _instance = null;
    }

    // Replies also tell which ship it is when it is still the same, and it may be in a battle then.
    private void ShowCurrentShip()
    {
        if (GetModelName() is var name && name != _chosen) ChangeShip(name);
        else model?.ship = character?.CurrentShip;
    }

    private IEnumerator Load(string name)
    {
        var choice = ++_choice;
        _chosen = name;
        var isKept = false;
        try
        {
            var load = SpaceShipModel.LoadModel(name, isPlayer: true);
            yield return load;
            // Another ship may have been chosen meanwhile.
            if (choice != _choice) yield break;
            if (load.GetAsset() is not null)
            {
                isKept = true;
                Show(name);
                yield break;
            }
        }
        finally
        {
            if (!isKept) SpaceShipModel.UnloadModel(name, isPlayer: true);
        }
        Log.Error($"There is no ship model '{name}'");
        if (name != DefaultModel) yield return Load(DefaultModel);
    }

    private void Show(string name)
    {
        var isInWarp = model?.inWarp == true;
        UnloadModel();
        model = SpaceShipModel.Create(name, isPlayer: true, Object);
        model.inWarp = isInWarp;
        model.Object.SetLayerBelow(Object.Layer);
        model.ship = character?.CurrentShip;
        model.ShowRooms(_showRooms);
        if (FeatureSetup.currentSetup is { } place && !inTransit)
        {
            var spot = place.currentSlot is { } slot && Fits(model.shipSize, slot.contentType) ? slot.item : place.GetFirstShipParent(true);
            if (spot is not null) (Transform.Position, Transform.Rotation) = (spot.Position, spot.Rotation);
        }
        // A new ship is seen from as far away as the last one.
        var distance = _hasBeenSeen ? sBackShotState!.PercentZoomedOut : 0.5f;
        _hasBeenSeen = true;
        CameraStart();
        sBackShotState!.PercentZoomedOut = distance;
        ReInit();
    }

    private static bool Fits(SpaceShipModel.ShipSize size, FeatureSetup.Slot.ContentType spot) => spot switch
    {
        FeatureSetup.Slot.ContentType.Ship_Small => size == SpaceShipModel.ShipSize.Small,
        FeatureSetup.Slot.ContentType.Ship_Standard => size != SpaceShipModel.ShipSize.Large,
        _ => true,
    };
}
