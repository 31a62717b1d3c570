namespace App;

/// <summary>The last feature that has opened, and the next one if there is any.</summary>
internal sealed class LevelRewardSample : Sample
{
    protected override void Show()
    {
        var features = ConfigFromServer.Instance.featuresUnlockConfig.gameFeatureList.OrderBy(feature => feature.characterUnlockLevel).ToList();
        var next = features.FindIndex(feature => feature.characterUnlockLevel > Character.Get.level);
        foreach (var feature in features.Skip(Math.Max(0, (next < 0 ? features.Count : next) - 1)).Take(2)) Add<LevelRewardItem>("LevelReward").Set(feature);
    }
}
