/*
 * Gathers what the platform is told about the device when SessionService starts a session. The
 * initializers read the machine and the graphics card as the object is created, so each request is
 * a snapshot of that moment. Only the locale and the advertising id come from the caller.
 */
using System.Runtime.InteropServices;

namespace Core.Platform.SDK.Sessions;

/// <summary>Describes the device on which the player plays.</summary>
public sealed class SessionStartRequest(string? advertisingId, string? locale)
{
    public string platform = Machine.Platform;
    public string device = RuntimeInformation.RuntimeIdentifier;
    public string? locale = locale;
    public DeviceParams deviceParams = new(advertisingId);
}

/// <summary>The values of the device. The platform expects texts only, and all of them.</summary>
public sealed class DeviceParams(string? advertisingId)
{
    public string device = RuntimeInformation.RuntimeIdentifier;
    public string osversion = Machine.System;
    public string device_mem_onboard = $"{Machine.MemoryInMegabytes}";
    /// <summary>
    /// A fixed text, like the other values that are "0" or empty: the field is sent without being
    /// measured.
    /// </summary>
    public string gfx_device_id = "0";
    public string gfx_device_name = GraphicsCard.Name;
    public string gfx_vendor = GraphicsCard.Vendor;
    public string gfx_vendor_id = "0";
    public string gfx_version = GraphicsCard.Version;
    public string gfx_memory = "0";
    public string gfx_shader_level = $"{LoginMessages.ShaderLevel}";
    public string cpu_processor_count = $"{Machine.Cores}";
    public string cpu_processor_type = $"{RuntimeInformation.ProcessArchitecture}";
    public string ios_device_generation = "";
    public string ios_system_version = "";
    public string idfa = "";
    /// <summary>
    /// The caller's advertising id goes here, null included, while idfa stays empty.
    /// </summary>
    public string? gaid = advertisingId;
}
