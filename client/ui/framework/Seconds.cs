using CorvaneEngine;

/// <summary>For <see cref="FollowExtensions.Follow"/>: what changes by itself, such as a time left, is shown once a second.</summary>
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
