using Game.Archetype;

namespace Game.CrewCrafting;

/// <remarks>Those who flash up while the call goes out.</remarks>
public sealed partial class CrewCraftingRewardMoment
{
    // The gate before anybody comes.
    private const float Waiting = 0.22f;

    private static readonly string[] _beeps = ["arrival_beep_1", "arrival_beep_2", "arrival_beep_3", "arrival_beep_4"];

    // In an arc over the gate, clear of the screen at the lower left; from the middle of the window.
    private static readonly Vector2[] randCrewPositions = [new(-700, 210), new(-480, 300), new(-220, 190), new(60, 300), new(330, 190), new(570, 290), new(700, 40)];

    private static readonly ImageRef _deck = new("rooms/arrival");

    private readonly List<string> _bundles = [];
    private SceneObject randCrewGroup = null!;
    private Image silenceImg = null!;
    private WebSprite randCrewImg = null!;
    private Text randCrewNameLabel = null!;
    private Text randPlanetNameLabel = null!;
    private List<string> knownPlaces = [];
    private int _spot = -1;

    /// <summary>One of a list at random, but for the one before, unless there is no other.</summary>
    internal static int PickOther(int count, int before)
    {
        if (count < 2 || before < 0 || before >= count) return count == 0 ? -1 : Chance.Range(0, count);
        var picked = Chance.Range(0, count - 1);
        return picked < before ? picked : picked + 1;
    }

    /// <summary>All at once, before the scene begins: a face that comes late has missed its moment.</summary>
    private async Task LoadPictures()
    {
        if (!AssetBundleManager.CanLoad) return;
        var loads = new List<Task>();
        foreach (var picture in otherCrew.Select(other => other.Portrait).Prepend(crew?.full_body).Prepend(_deck).OfType<ImageRef>())
        {
            picture.GetAssetBundleNames(out var asset, out var bundle);
            _bundles.Add(bundle);
            loads.Add(Load(bundle, asset));
        }
        await Task.WhenAll(loads);

        static async Task Load(string bundle, string asset) => await AssetBundleManager.instance.LoadAssetAsync(bundle, asset);
    }

    private void ReleasePictures()
    {
        foreach (var bundle in _bundles) AssetBundleManager.instance.UnloadAssetBundleDelayed(bundle);
        _bundles.Clear();
    }

    /// <summary>Two may have the same name.</summary>
    private void FindPlaces() => knownPlaces = Character.Get.navMap is not { } map ? []
        : [.. map.GetKnownSystems().SelectMany(system => map.GetPlacesForSystem(system.symbol!)).Select(place => place.displayName).OfType<string>().Where(name => name.Length > 0).Distinct()];

    /// <summary>Somebody flashes up somewhere. Where there are fewer people than flashes, nobody answers from the first places.</summary>
    private void ShowRandomCrew(CrewArchetype? shown)
    {
        silenceImg.Object.SetActive(shown is null);
        randCrewImg.ImageRef = shown?.Portrait;
        randCrewNameLabel.Value = shown?.Name ?? "";
        _spot = PickOther(randCrewPositions.Length, _spot);
        randCrewGroup.Rect.AnchoredPosition = randCrewPositions[_spot];
        if (shown is not null) PlayTwoRandomBeeps();
        Tweens.Kill(randCrewGroup.Transform);
        randCrewGroup.Transform.LocalScale = Vector3.Zero;
        randCrewGroup.Transform.TweenScale(1, SCALE_DURATION);
        DisplayRandomPlace();
    }

    private void ScaleRandomCrewOut() => randCrewGroup.Transform.TweenScale(0, SCALE_DURATION);

    private void DisplayRandomPlace()
    {
        var index = PickOther(knownPlaces.Count, knownPlaces.IndexOf(randPlanetNameLabel.Value));
        randPlanetNameLabel.Value = index < 0 ? "" : knownPlaces[index];
    }

    private static void PlayTwoRandomBeeps()
    {
        var first = Chance.Range(0, _beeps.Length);
        UISoundMgr.PlayClip(Sounds.Get(_beeps[first]));
        UISoundMgr.PlayClip(Sounds.Get(_beeps[PickOther(_beeps.Length, first)]));
    }
}
