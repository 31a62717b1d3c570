/*
 * Posts the device's data and the current performance level to the server if send_report is set,
 * and switches that level to manual mode beforehand. The command completes without waiting for the
 * reply, so a failed post does not hold up the tutorial.
 */
using System.Globalization;
using Core.Serialization.SmallerJSON;

/// <summary>Tells the server what machine this is and how good its pictures are, and leaves them so from now on.</summary>
[TutorialCommandType("send_performance_data")]
public sealed class SendPerformanceDataCommand : TutorialCommand
{
    private bool send_report;

    public override void Serialize(IStreamSerializer s) => s.Serialize("send_report", ref send_report);

    public override void Execute(Action onComplete)
    {
        // Without the flag neither the report nor the switch to manual mode takes place.
        if (send_report) Send(QualityManager.instance.deviceInfo, PerformanceManager.currentLevel);
        onComplete();
    }

    private static void Send(QualityManager.DeviceInfo device, PerformanceManager.Level level)
    {
        // Has to precede the request below, which serializes the level, so that the report carries
        // the manual mode.
        level.automode = PerformanceManager.AutoMode.Manual;
        // The screen size goes out as text in the invariant culture: 6.1 becomes "6.1" even where
        // the player's language writes a comma.
        NetMsg.Post("device_manager/add_device")
            .Param("platform", device.platform)
            .Param("device_type", device.type)
            .Param("device_model", device.model)
            .Param("device_mem_onboard", device.cpuMemSize)
            .Param("gfx_device_name", device.gfxDeviceName)
            .Param("gfx_vendor", device.gfxVendor)
            .Param("gfx_version", device.gfxDeviceVersion)
            // Graphics cards don't tell.
            .Param("gfx_memory", 0)
            .Param("gfx_shader_level", device.gfxShaderLevel)
            .Param("cpu_processor_count", device.cpuCount)
            .Param("cpu_processor_type", device.cpuType)
            .Param("screen_size_inches", device.screenSizeInches.ToString(CultureInfo.InvariantCulture))
            .Param("performance_parameters", Json.Serialize(JsonSerializable.Serialize(level)))
            .Send();
    }
}
