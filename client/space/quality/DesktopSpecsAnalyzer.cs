namespace Kelm.Scripts.Performance;

/// <summary>A machine without a graphics card stays on the lowest level: nothing that is measured later would make it fast.</summary>
public sealed class DesktopSpecsAnalyzer(QualityManager.DeviceInfo device) : IDeviceSpecsAnalyzer
{
    public GraphicsQualityLevel GetRecommendedGraphicsLevel() => device.isSoftware ? GraphicsQualityLevel.Low : GraphicsQualityLevel.Medium;

    public AssetBundleManager.BundleVariantLevel GetRecommendedBundlesLevel() =>
        device.isSoftware ? AssetBundleManager.BundleVariantLevel.ld : AssetBundleManager.BundleVariantLevel.hd;
}
