public sealed partial class NetMsg
{
    public interface IRootObject
    {
        /// <summary>The wire type: the name under which the server sends records of this class.</summary>
        string GetObjectTypeName();
    }

    /// <summary>
    /// A record that the server sends by itself. The store keeps one object for each id, so whoever holds it sees every
    /// later change. A class that calls <see cref="AfterLoad"/> has a field "id".
    /// </summary>
    public abstract class RootObject : IRootObject, JsonSerializable.IDeletable
    {
        /// <summary>Makes the record known to the store, also one that came inside another. Call it last in Serialize.</summary>
        public void AfterLoad() => OnObjectCreated(this);

        public virtual void AfterDelete() => OnObjectDeleted(this);

        public abstract string GetObjectTypeName();
    }
}
