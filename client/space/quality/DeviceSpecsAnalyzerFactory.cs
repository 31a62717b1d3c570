/*
 * Makes the analyzer from the device information that QualityManager holds.
 */
namespace Kelm.Scripts.Performance;

public static class DeviceSpecsAnalyzerFactory
{
    public static IDeviceSpecsAnalyzer CreateAnalyzer() => new DesktopSpecsAnalyzer(QualityManager.instance.deviceInfo);
}
