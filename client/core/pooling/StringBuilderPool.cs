using System.Text;

namespace Core.Pooling;

/// <summary>Lends empty text builders that keep the room they have grown to.</summary>
public class StringBuilderPool
{
    private readonly Stack<PooledStringBuilder> mBuilderStack = new();
    private readonly int mStartingCapacity;
    private readonly EmptyPoolBehavior mEmptyBehavior;

    public StringBuilderPool(int initialCount, int startingCapacity, EmptyPoolBehavior emptyBehavior)
    {
        (mStartingCapacity, mEmptyBehavior) = (startingCapacity, emptyBehavior);
        for (var i = 0; i < initialCount; i++) mBuilderStack.Push(new(this, startingCapacity));
    }

    public static StringBuilderPool StaticPool { get; } = new(4, 64, EmptyPoolBehavior.AllocateToHeap);
    public static StringBuilderPool LargeStaticPool { get; } = new(3, 512, EmptyPoolBehavior.AllocateToHeap);

    public enum EmptyPoolBehavior
    {
        /// <summary>Builders made when the pool is empty are not kept.</summary>
        AllocateToHeap,
        /// <summary>Builders made when the pool is empty join it when they are returned.</summary>
        AllocateToPool,
    }

    public PooledStringBuilder Spawn()
    {
        if (!mBuilderStack.TryPop(out var builder))
            builder = new(mEmptyBehavior == EmptyPoolBehavior.AllocateToPool ? this : null, mStartingCapacity);
        builder.Active = true;
        builder.Builder.Clear();
        return builder;
    }

    public void Recycle(PooledStringBuilder builder) => mBuilderStack.Push(builder);

    public sealed class PooledStringBuilder(StringBuilderPool? pool, int capacity) : IDisposable
    {
        public StringBuilder Builder { get; } = new(capacity);
        public bool Active { get; internal set; }

        public void Dispose()
        {
            if (!Active) return;
            Active = false;
            pool?.Recycle(this);
        }
    }
}
