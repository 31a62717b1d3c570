namespace CorvaneEngine;

/// <summary>Brings news to the player and to screens, now or later. Each area has a file of its own.</summary>
public sealed partial class Notification : SceneSingleton<Notification, CreateOnRequest>
{
    /// <summary>Raised with a text that the player shall see in passing.</summary>
    public Signal<string> OnToast { get; } = new();

    /// <summary>Shows a notice that is only to be read.</summary>
    public void ShowToast(string key, string message) => OnToast.Raise(message);

    /// <summary>Drops the notices, before a restart.</summary>
    public void Reset()
    {
        destroyingObject = true;
        RemoveAllListeners();
        RemoveAllInGameNotifications();
        OnToast.Clear();
        UnsubscribeAll();
    }

    protected override void OnFrame() => NotifyDue();

    protected override void OnDisabled() => Reset();

    protected override void OnQuit()
    {
        UnsubscribeAll();
        base.OnQuit();
    }

    protected override void OnDestroyed()
    {
        messagingClient?.Close();
        base.OnDestroyed();
    }
}
