/*
 * Shows or removes the ships of other players through FeatureSetup, depending on the event type of
 * a location message.
 */
using CorvaneEngine;
using KelmSpace;

namespace GameNotificationChat;

/// <summary>Other captains come to the place where the player is, and leave it.</summary>
public static class Location
{
    public static void ProcessLocationUpdate(CorvaneEngine.Notification owner, LocationMsg message)
    {
        // A message without a ship is dropped, and so is one about the player's own.
        if (message.Location is not { } ship || ship.kelmid == Account.Instance.kelmid) return;
        switch (message.EventType)
        {
            case "KELMENGINE.LOCATIONARRIVED": FeatureSetup.AddVisibleShip(ship); break;
            case "KELMENGINE.LOCATIONLEFT": FeatureSetup.RemoveVisibleShip(ship); break;
            default: Log.Warning($"Unknown location notification type: '{message.EventType}'."); break;
        }
    }
}
