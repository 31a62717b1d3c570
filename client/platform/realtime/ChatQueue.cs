namespace CorvaneEngine;

/// <summary>A queue that knows its latest element, also after that was taken out.</summary>
internal sealed class ChatQueue<T> : Queue<T>
{
    public T? Last { get; private set; }

    public new void Enqueue(T element)
    {
        base.Enqueue(element);
        Last = element;
    }
}
