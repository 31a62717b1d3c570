public sealed partial class PerformanceManager
{
    /// <summary>Who may change the level: the measured pace does in all modes but the manual one.</summary>
    public enum AutoMode { Auto, ScreenSizeOnly, Manual }

    /// <summary>How good the pictures are: what is drawn, and in how many pixels.</summary>
    public sealed class Level : ISerializable
    {
        /// <summary>
        /// Written with each save; data with a lower number get their distortion switch from the
        /// aberation switch on loading.
        /// </summary>
        private const int Revision = 1;
        private const float EnoughFps = 30, ScaleForEnough = 0.7f;

        public int revision;
        public float suggestedScreenScale = 1;

        /// <summary>How much of their detail far things keep, from 0 to 1.</summary>
        public float lodBias = 1;
        public bool lensEnabled = true;
        /// <summary>
        /// The steps and the developers' panel know two values: 4 for good quality and 2 for less.
        /// </summary>
        public int lensIteration = 4;
        public bool aberationEnabled = true;
        public bool aberationBlurEnabled = true;
        public bool offScreenEnabled = true;
        public OffScreenParticleCamera.Factor offScreenFactor = OffScreenParticleCamera.Factor.Quarter;
        public bool alphaFogEnabled = true;
        public QualityManager.ShaderLevel shaderLevel = QualityManager.ShaderLevel.kHigh;
        /// <summary>
        /// Init takes this from the analyzer before a level is first used.
        /// </summary>
        public AssetBundleManager.BundleVariantLevel bundleVariantLevel;
        public bool distortionEnabled = true;
        public bool flotsam = true;
        public string textureCompressionVariant = QualityManager.GetAndroidCompressionVariant();
        public AutoMode automode;
        public float FPS;

        public void Serialize(IStreamSerializer s)
        {
            // Must come before the first field is written, since it changes the revision, the pace
            // and perhaps the scale.
            if (s.isSaving) Prepare();
            s.Serialize("rev", ref revision);
            s.Serialize("screenScale", ref suggestedScreenScale);
            s.Serialize("lodBias", ref lodBias);
            s.Serialize("lensOn", ref lensEnabled);
            s.Serialize("lensIter", ref lensIteration);
            s.Serialize("aberationOn", ref aberationEnabled);
            s.Serialize("aberationBlurOn", ref aberationBlurEnabled);
            s.Serialize("distortionEnabled", ref distortionEnabled);
            s.Serialize("offscreenEnabled", ref offScreenEnabled);
            s.SerializeEnum("offscreenFactor", ref offScreenFactor);
            s.Serialize("alphaFogEnabled", ref alphaFogEnabled);
            s.SerializeEnum("shaderLevel", ref shaderLevel);
            s.SerializeEnum("bundleVariantLevel", ref bundleVariantLevel);
            s.Serialize("flotsam", ref flotsam);
            // Saving writes this as false and the format after it. Loading reads the format only
            // where the flag is true, so a level saved here leaves the loading machine its own
            // format.
            var overload = false;
            s.Serialize("overloadTextureCompression", ref overload);
            if (s.isSaving || overload) s.SerializeOrEmpty("textureCompressionFormat", ref textureCompressionVariant);
            s.SerializeEnum("automode", ref automode);
            s.Serialize("FPS", ref FPS);
            // The sizes are only written, for whoever reads the data; loading doesn't ask for
            // them.
            if (s.isSaving) SaveSizes(s);
            // Older ones have one switch for both.
            else if (revision < Revision) distortionEnabled = aberationEnabled;
        }

        /// <summary>The lowest level, which shows the same things with nothing on top.</summary>
        public void ForceLowest()
        {
            // The scale, the variant, the particle factor and the lens iterations keep their
            // values. A bias of 1 doesn't mean full detail here, since ApplyLevel multiplies it by
            // 0.4 for kLow.
            alphaFogEnabled = distortionEnabled = flotsam = lensEnabled = aberationEnabled = aberationBlurEnabled = offScreenEnabled = false;
            (shaderLevel, lodBias) = (QualityManager.ShaderLevel.kLow, 1);
        }

        private void Prepare()
        {
            revision = Revision;
            // Saving must not create a manager; without one the pace that is already in the field
            // stays.
            if (exists) FPS = instance.FPS;
            // This changes the level itself and not just the saved data. At 40 frames a second a
            // scale of 0.5 becomes 0.7, while 0.9 stays; at exactly 30 nothing is raised.
            if (FPS > EnoughFps) suggestedScreenScale = MathF.Max(suggestedScreenScale, ScaleForEnough);
        }

        private static void SaveSizes(IStreamSerializer s)
        {
            // Serialize takes references, so both values need variables. A window of 1920 by 1080
            // at a render scale of 0.5 gives 960 by 540 as the current size.
            var (device, current) = (QualityManager.instance.originalResolution, Window.Size * Camera.RenderScale);
            s.Serialize("device_res", ref device);
            s.Serialize("current_res", ref current);
        }
    }
}
