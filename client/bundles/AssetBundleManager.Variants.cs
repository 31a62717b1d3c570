using Core.Reporting;

public sealed partial class AssetBundleManager
{
    private static BundleVariantLevel _variantLevel = BundleVariantLevel.hd;

    private readonly Dictionary<string, string> variantMap = [];
    private string[] _orderedFallbackVariant = [];
    private string _primaryVariantSuffix = "";

    /// <summary>The quality of the pictures in a bundle. A bundle's name ends in one of these when it comes in several qualities.</summary>
    public enum BundleVariantLevel { ld, sd, hd, xd, numVariants }

    /// <summary>The quality by the graphics settings, unless the configuration names another.</summary>
    public static BundleVariantLevel variantLevel
    {
        get => (BundleVariantLevel)Config.GetInt("asset_variant_override") is >= BundleVariantLevel.ld and < BundleVariantLevel.numVariants and var level
            ? level
            : _variantLevel;
        set
        {
            if (_variantLevel != value)
            {
                _variantLevel = value;
                if (exists && instance.isReady)
                {
                    Log.Error("Regenerating bundle map after initialization, will likely break the soon.");
                    instance.CreateVarientFallbackOrder();
                }
            }
            Reporter.Current.SetKey("AssetVariantLevel", value.ToString());
        }
    }

    /// <summary>The name of the bundle that is loaded for the one asked for. It stays the same until all bundles go.</summary>
    public string RemapVariantName(string assetBundleName)
    {
        if (!variantMap.TryGetValue(assetBundleName, out var resolved))
            variantMap[assetBundleName] = resolved = RemapVariantNameInternal(assetBundleName);
        return resolved;
    }

    private void CreateVarientFallbackOrder()
    {
        _primaryVariantSuffix = variantLevel.ToString();
        _orderedFallbackVariant = variantLevel switch
        {
            BundleVariantLevel.ld => ["sd", "hd", "xd"],
            BundleVariantLevel.sd => ["ld", "hd", "xd"],
            BundleVariantLevel.hd => ["sd", "ld", "xd"],
            BundleVariantLevel.xd => ["hd", "sd", "ld"],
            _ => _orderedFallbackVariant,
        };
    }

    private string RemapVariantNameInternal(string assetBundleName)
    {
        if (_assetBundleManifest is null) return assetBundleName;
        if (assetBundleName.Length == 0)
        {
            Log.Error("Trying to load null asset bundle");
            return assetBundleName;
        }
        var baseName = assetBundleName.Split('.', 2)[0];
        string[] candidates = [$"{baseName}.{_primaryVariantSuffix}", baseName, .. _orderedFallbackVariant.Select(suffix => $"{baseName}.{suffix}")];
        return candidates.FirstOrDefault(IsListed) ?? assetBundleName;
    }
}
