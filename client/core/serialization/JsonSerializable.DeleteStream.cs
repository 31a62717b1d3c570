/*
 * Walks a delete payload and the records side by side. A leaf in the payload means that the record
 * itself goes; anything deeper is passed to the record's own Serialize, which calls back here with
 * its keys. Linked lists of pooled records are handled in this class, because a removed element
 * must also return to its pool.
 */
using System.Collections;
using System.Text;
using Core.Pooling;

namespace Core.Serialization;

public static partial class JsonSerializable
{
    /// <summary>Removes from records what a delete payload names, and tells them and one listener.</summary>
    public class DeleteStream : DeleteStreamBase<DeleteStream, ISerializable>, IStreamSerializer
    {
        /// <summary>
        /// Recycling the stream clears this, so a listener has to be registered again after each
        /// Spawn.
        /// </summary>
        private IDeleteListener? deleteListener;

        public ListMode Mode => ListMode.kDelete;

        /// <summary>Sets the one listener, in place of any earlier one.</summary>
        public void RegisterDeleteListener(IDeleteListener listener) => deleteListener = listener;

        /// <summary>Applies a delete payload to the record that it belongs to.</summary>
        public void DeleteChildMost(ISerializable record)
        {
            if (IsLeaf(curDict)) OnRemoved(record);
            else record.Serialize(this);
        }

        public bool Serialize(string key, ref StringBuilder? value) => false;
        public bool Serialize<T>(string key, ref T? record) where T : class, ISerializable, new() => Prune(key, ref record);
        public bool SerializeInline<T>(string key, ref T record) where T : ISerializable => Prune(key, ref record!);

        public bool SerializeILL<T>(string key, ref LinkedList<T>? list) where T : ClassPool<T>, ISerializable, new()
        {
            // Without a list on both sides and an identity to match elements by, nothing can be
            // removed, and the caller gets false.
            if (list is null || !curDict.TryGetValue(key, out var data) || data is not IList payload || IdOf<T>() is not { } idOf) return false;
            foreach (var item in payload)
            {
                // An id that matches no element is passed over, so a payload may name elements
                // that are already gone.
                if (!RecordId.TryGet(item, out var fields, out var id) || list.FirstOrDefault(element => idOf(element) == id) is not { } found) continue;
                if (!IsLeaf(fields))
                {
                    // The payload names something inside the element, so the element itself stays
                    // in the list.
                    Enter(found, fields);
                    continue;
                }
                // The order counts. The callbacks run while the element still has its content, and
                // the node must leave this list before Recycle, which puts the same node into the
                // free list; a LinkedList throws when given a node that still belongs to a list.
                OnRemoved(found);
                list.Remove(found.poolNode);
                found.Recycle();
            }
            // True says that the payload was understood, even if no element matched.
            return true;
        }

        protected override void Run(ISerializable record) => record.Serialize(this);
        protected override Func<T, long>? IdOf<T>() => IdentityOf<T>();

        protected override void OnRemoved(object item)
        {
            (item as IDeletable)?.AfterDelete();
            deleteListener?.OnDeleted(item);
        }

        protected override void OnRecycle()
        {
            base.OnRecycle();
            deleteListener = null;
        }
    }
}
