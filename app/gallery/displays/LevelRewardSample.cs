using GameFeature = ConfigFromServer.FeaturesUnlockConfig.GameFeature;

namespace App;

/// <summary>The last feature that the captain has opened, and how it looked until then.</summary>
internal sealed class LevelRewardSample : Sample
{
    protected override void Show()
    {
        var last = ConfigFromServer.Instance.featuresUnlockConfig.gameFeatureList.Where(feature => feature.characterUnlockLevel <= Character.Get.level).MaxBy(feature => feature.characterUnlockLevel)!;
        Add<LevelRewardItem>("LevelReward", width: 364).Set(last);
        Add<LevelRewardItem>("LevelReward", width: 364).Set(new GameFeature { name = last.name, unlockText = last.unlockText, characterUnlockLevel = Character.Get.level + 1 });
    }
}
