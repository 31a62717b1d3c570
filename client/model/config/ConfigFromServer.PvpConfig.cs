public sealed partial class ConfigFromServer
{
    /// <summary>How long opponents and ranks count as fresh.</summary>
    public sealed class PvpConfig : ISerializable
    {
        /// <summary>
        /// Until the server's values are read, opponents count as fresh for 5 minutes and ranks for
        /// 30.
        /// </summary>
        public int matchStaleSeconds = 300;
        public int rankStaleSeconds = 1800;

        public void Serialize(IStreamSerializer s)
        {
            s.Serialize("match_stale_seconds", ref matchStaleSeconds);
            s.Serialize("rank_stale_seconds", ref rankStaleSeconds);
        }
    }
}
