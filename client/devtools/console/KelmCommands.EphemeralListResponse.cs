public sealed partial class KelmCommands
{
    /// <summary>A reply that lists something under "result".</summary>
    public sealed class EphemeralListResponse<T> : ISerializable
    {
        private List<T>? result;

        /// <summary>Null when the reply had none.</summary>
        public List<T>? Result => result;

        public void Serialize(IStreamSerializer s) => s.SerializeList("result", ref result);
    }
}
