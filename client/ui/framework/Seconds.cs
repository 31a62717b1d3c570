using CorvaneEngine;

/// <summary>A signal for <see cref="FollowExtensions.Follow"/>: shows once a second what changes by itself, such as a time left.</summary>
public sealed class Seconds : ISignal
{
    public static readonly Seconds Passed = new();

    private Seconds() { }

    public void Add(Action listener) => Notification.instance.EverySecond += listener;

    public void Remove(Action listener)
    {
        if (Notification.exists) Notification.instance.EverySecond -= listener;
    }
}
