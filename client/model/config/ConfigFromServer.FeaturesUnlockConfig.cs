public sealed partial class ConfigFromServer
{
    /// <summary>The captain level at which each area of the game opens.</summary>
    public sealed class FeaturesUnlockConfig : ISerializable
    {
        public Dictionary<string, GameFeature> gameFeatures = [];
        public List<GameFeature> gameFeatureList = [];

        public void Serialize(IStreamSerializer s)
        {
            s.SerializeOrEmpty("feature_unlocks", ref gameFeatures);
            gameFeatureList = [.. gameFeatures.Values];
        }

        /// <summary>A feature that the server does not name is open from the start.</summary>
        public int GetUnlockLevelForFeature(string symbol) => gameFeatures.GetValueOrDefault(symbol)?.characterUnlockLevel ?? 0;

        public string GetFeatureWithLowestUnlockLevel(string[] symbols) => symbols.MinBy(GetUnlockLevelForFeature)!;

        /// <summary>What a button does that leads to a feature: until the captain's level opens it, it tells at which level that is.</summary>
        public static Action MakeUnlockChecker(string symbol, string explanationKey, Action? onUnlocked) => () =>
        {
            if (Character.Get.IsFeatureUnlocked(symbol))
            {
                onUnlocked?.Invoke();
                return;
            }
            var level = ConfigFromServer.Instance.featuresUnlockConfig.GetUnlockLevelForFeature(symbol);
            ErrorPanel.DoStandardError(LanguageManager.Get("InsufficientCaptainLevel"), LanguageManager.Get(explanationKey, level));
        };

        public sealed class GameFeature : ISerializable
        {
            public string? symbol;
            public string? name;
            public string? unlockText;
            public int characterUnlockLevel;
            public ImageRef? icon;

            public void Serialize(IStreamSerializer s)
            {
                s.Serialize("symbol", ref symbol);
                s.Serialize("name", ref name);
                s.Serialize("icon", ref icon);
                s.Serialize("unlock_text", ref unlockText);
                s.Serialize("character_unlock_level", ref characterUnlockLevel);
            }
        }
    }
}
