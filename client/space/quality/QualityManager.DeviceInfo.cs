/*
 * Collects what is known of the machine at the moment an object is made. The field initializers
 * ask the platform, the graphics card and the window, and the constructor then derives the
 * compression variant and the suggested scale. Serialize reads or writes the fields by name, and
 * ToString sets out a table for the developers' panel. The test for software drawing also decides
 * which level DesktopSpecsAnalyzer recommends.
 */
using System.Runtime.InteropServices;
using System.Text;

public sealed partial class QualityManager
{
    /// <summary>What this machine is, for the server's statistics and for developers.</summary>
    public sealed class DeviceInfo : ISerializable
    {
        /// <summary>
        /// Parts of names, compared without regard to case; one that occurs anywhere in the card's
        /// name is enough, so "LLVMpipe (256 bits)" counts.
        /// </summary>
        private static readonly string[] _softwareNames = ["llvmpipe", "softpipe", "swiftshader", "software", "basic render"];

        public string platform = Machine.Platform;
        public string model = RuntimeInformation.RuntimeIdentifier;
        public string type = "Desktop";
        public string deviceName = Environment.MachineName;
        /// <summary>
        /// isSoftware looks at this field each time, so after loading it speaks of the machine in
        /// the data and not of this one.
        /// </summary>
        public string gfxDeviceName = GraphicsCard.Name;
        public string gfxVendor = GraphicsCard.Vendor;
        public string gfxDeviceVersion = GraphicsCard.Version;
        public int gfxShaderLevel = LoginMessages.ShaderLevel;
        public bool gfxMultiThreaded;
        public string operatingSystem = Machine.System;
        public string cpuType = $"{RuntimeInformation.ProcessArchitecture}";
        public int cpuCount = Machine.Cores;
        public int cpuMemSize = Machine.MemoryInMegabytes;
        public float screenSizeInches = ScreenUtl.ScreenSizeInches;
        public string compressionVariant;
        /// <summary>
        /// Taken once; a window that is resized later doesn't change it.
        /// </summary>
        public Vector2 screenPixels = Window.Size;
        public float suggestedScale;
        /// <summary>
        /// This and the next two are fixed answers, not asked of the card; only loading changes
        /// them.
        /// </summary>
        public NpotSupport npotSupport = NpotSupport.full;
        public bool supportsRenderTextures = true;
        public bool supportsRenderToCubemap = true;

        /// <summary>
        /// Field initializers run before this body, so the card's name is already there for
        /// isSoftware, and the other fields for the method that is given this object.
        /// </summary>
        public DeviceInfo() => (compressionVariant, suggestedScale) = (GetAndroidCompressionVariant(this), isSoftware ? LeastScale : 1);

        /// <summary>How well the graphics card takes textures whose sides are no powers of two.</summary>
        public enum NpotSupport { none, restricted, full }

        /// <summary>Whether the processor has to draw, for want of a graphics card.</summary>
        public bool isSoftware => Array.Exists(_softwareNames, name => gfxDeviceName.Contains(name, StringComparison.OrdinalIgnoreCase));

        /// <summary>
        /// The names are the format shared with whoever reads the data, so renaming a field must
        /// not change them. The platform and the graphics version are left out: after loading they
        /// still describe this machine.
        /// </summary>
        public void Serialize(IStreamSerializer s)
        {
            s.SerializeOrEmpty("model", ref model);
            s.SerializeOrEmpty("type", ref type);
            s.SerializeOrEmpty("deviceName", ref deviceName);
            s.SerializeOrEmpty("gfxDeviceName", ref gfxDeviceName);
            s.SerializeOrEmpty("gfxVendor", ref gfxVendor);
            s.Serialize("gfxShaderLevel", ref gfxShaderLevel);
            s.Serialize("gfxMultiThreaded", ref gfxMultiThreaded);
            s.SerializeOrEmpty("operatingSystem", ref operatingSystem);
            s.SerializeOrEmpty("cpuType", ref cpuType);
            s.Serialize("cpuCount", ref cpuCount);
            s.Serialize("cpuMemSize", ref cpuMemSize);
            s.Serialize("screenSizeInches", ref screenSizeInches);
            s.SerializeOrEmpty("compressionVariant", ref compressionVariant);
            s.Serialize("screenPixels", ref screenPixels);
            s.Serialize("suggestedScale", ref suggestedScale);
            s.SerializeEnum("npotSupport", ref npotSupport);
            s.Serialize("supportsRenderTextures", ref supportsRenderTextures);
            s.Serialize("supportsRenderToCubemap", ref supportsRenderToCubemap);
        }

        public override string ToString()
        {
            var text = new StringBuilder();
            // A list of pairs keeps the order and allows a label twice, as "Device Name" is for
            // the machine and for the card. Labels are padded on the right to 23 characters, so
            // "CPU Count" gets 14 spaces and the colons line up.
            foreach (var (label, value) in ((string, object)[])
            [
                ("Platform", platform), ("Native Screen Size", $"{screenPixels.X} by {screenPixels.Y}"), ("Suggested Scale", suggestedScale), ("Device Name", deviceName), ("Device Type", type), ("Device Model", model),
                ("Device Vendor Name", gfxVendor), ("Device Name", gfxDeviceName), ("Graphics Version", gfxDeviceVersion), ("Graphics Multithread", gfxMultiThreaded),
                ("Graphics Shader Level", gfxShaderLevel), ("Graphics NPOT Support", npotSupport), ("CPU Count", cpuCount), ("CPU Type", cpuType), ("System Memory", cpuMemSize),
                ("Suggested Compression", compressionVariant), ("Render Textures?", supportsRenderTextures), ("Render To CubeMaps?", supportsRenderToCubemap),
            ]) text.AppendLine($"{label,-23}: {value}");
            return text.ToString();
        }
    }
}
