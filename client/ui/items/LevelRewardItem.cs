/*
 * Shows one feature as a cell of a virtual list, locked or granted by the captain's level. Set
 * goes through the property, which stores the feature and ties Show to the level's change signal,
 * so that a cell in view can turn from locked to granted.
 */
using GameFeature = ConfigFromServer.FeaturesUnlockConfig.GameFeature;

/// <summary>Something that the game opens at a captain's level.</summary>
public sealed class LevelRewardItem : Component, VirtualList.IViewFor<GameFeature>
{
    private WebSprite rewardImage = null!;
    private Text rewardTitle = null!;
    private Text rewardDescription = null!;
    private SceneObject rewardGrantedAnim = null!;
    private SceneObject lockIcon = null!;
    private GameFeature? _gameFeature;

    public GameFeature? gameFeature
    {
        get => _gameFeature;
        set
        {
            // The same feature again changes nothing, so Show is not tied to the signal a second
            // time.
            if (_gameFeature == value) return;
            _gameFeature = value;
            this.Follow(Show, Character.Get.LevelChanged);
        }
    }

    public void Set(GameFeature feature) => gameFeature = feature;

    private void Show()
    {
        if (_gameFeature is not { } feature) return;
        // Reaching the level is enough: a feature for level 10 is locked at 9 and open at 10.
        var isLocked = Character.Get.level < feature.characterUnlockLevel;
        var name = Say(feature.name);
        rewardTitle.Value = isLocked ? LanguageManager.Get("FeatureAtLevel", feature.characterUnlockLevel, name) : name;
        rewardDescription.Value = Say(feature.unlockText);
        rewardImage.ImageRef = isLocked ? null : feature.icon;
        rewardGrantedAnim.SetActive(!isLocked);
        lockIcon.SetActive(isLocked);
    }

    /// <summary>The game has texts for its own features; what the world opens comes with its own.</summary>
    private static string Say(string? text) => LanguageManager.instance.TryGetValue(text, out var known) ? known : text ?? "";
}
