using CorvaneEngine;

namespace GameNotificationChat;

/// <summary>Other captains come to the place where the player is, and leave it.</summary>
public static class Location
{
    public static void ProcessLocationUpdate(CorvaneEngine.Notification owner, LocationMsg message)
    {
        if (message.Location?.kelmid == Account.Instance.kelmid) return;
        // Their ships have no room in the view yet.
        if (message.EventType is not ("KELMENGINE.LOCATIONARRIVED" or "KELMENGINE.LOCATIONLEFT"))
            Log.Warning($"Unknown location notification type: '{message.EventType}'.");
    }
}
