public sealed partial class PerformanceManager
{
    /// <summary>A machine and the level that suits it.</summary>
    public sealed class DeviceProfile : ISerializable
    {
        public QualityManager.DeviceInfo deviceInfo = QualityManager.instance.deviceInfo;
        /// <summary>
        /// This is the shared level itself and no copy, so steps taken after the profile is made
        /// show up in it too.
        /// </summary>
        public Level level = currentLevel;

        public void Serialize(IStreamSerializer s)
        {
            s.SerializeOrEmpty("model", ref deviceInfo);
            s.SerializeOrEmpty("type", ref level);
        }
    }
}
