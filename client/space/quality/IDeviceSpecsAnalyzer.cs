namespace Kelm.Scripts.Performance;

public enum GraphicsQualityLevel { Low, Medium, High }

/// <summary>Says how good the pictures may be before anything is measured.</summary>
public interface IDeviceSpecsAnalyzer
{
    GraphicsQualityLevel GetRecommendedGraphicsLevel();
    AssetBundleManager.BundleVariantLevel GetRecommendedBundlesLevel();
}
