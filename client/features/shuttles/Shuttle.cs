using CorvaneEngine;

[assembly: NetMsg.ObjectType<Shuttle>]

/// <summary>A mission of a few crew members for a faction, which takes its time and can fail.</summary>
public sealed partial class Shuttle : NetMsg.RootObject, ISerializable, IComparable<Shuttle>
{
    public long id;
    public string name = "";
    public string description = "";
    public State state;
    /// <summary>The end of the trip.</summary>
    public Timestamp expires_in;
    public List<Slot>? slots;
    public Reward[] rewards = [];
    public int factionId;
    public bool isRental;
    /// <summary>The crew members that the player has chosen, slot by slot.</summary>
    public Crew?[]? crewInSlots;
    public ShuttleAdventure? shuttleAdventure;
    public bool completeMessageSent;
    public bool updateNotificationsOnAdventureSet;
    /// <summary>How a running event changes the mission.</summary>
    public GameEvent.ShuttleOverride? gameEventData;

    public enum State
    {
        Revealed,
        InProcess,
        Completed,
        Expired,
    }

    public Crew?[]? AssignedCrew => crewInSlots;

    /// <summary>The premium currency that it takes to have the shuttle back now.</summary>
    public int SpeedUpCost => ConfigFromServer.Instance.shuttle_adventures.PredictSpeedupCost(expires_in.SecondsFromNow);

    /// <summary>Whether it has come back, and waits to be welcomed.</summary>
    public bool IsBack => state == State.Completed || state == State.InProcess && expires_in.IsComplete;

    /// <summary>How much of the trip is over, from 0 to 1.</summary>
    public float Progress => IsBack ? 1 : Math.Clamp(1 - (float)expires_in.SecondsFromNow / Math.Max(1, shuttleAdventure?.completes_in_seconds ?? 1), 0, 1);

    private string NoteKey => $"QVM.SHUTTLE_ADV.{id}";

    public override string GetObjectTypeName() => "shuttle";

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("id", ref id);
        s.Serialize("faction_id", ref factionId);
        s.SerializeOrEmpty("name", ref name);
        s.SerializeOrEmpty("description", ref description);
        s.Serialize("is_rental", ref isRental);
        var isTripChanged = s.SerializeEnum("state", ref state);
        isTripChanged |= s.SerializeTimestamp("expires_in", ref expires_in);
        if (s.SerializeList("slots", ref slots)) slots!.ForEach(slot => slot.SetShuttle(this));
        s.SerializeArray("rewards", ref rewards);
        if (!s.isLoading) return;

        if (slots is not null) crewInSlots ??= new Crew?[slots.Count];
        if (isTripChanged && shuttleAdventure is not null) UpdateNotifications();
        else updateNotificationsOnAdventureSet |= isTripChanged;
        AfterLoad();
        Character.Get.DispatchShuttlesChangedEvent();
    }

    public Faction? GetFaction() => Character.Get.FindFactionById(factionId);

    public void SetAdventure(ShuttleAdventure adventure)
    {
        shuttleAdventure = adventure;
        MeetEvent();
        if (!updateNotificationsOnAdventureSet) return;
        updateNotificationsOnAdventureSet = false;
        UpdateNotifications();
    }

    /// <summary>Takes over what an event changes about the mission. One that a token has paid for stays as it is.</summary>
    public void MeetEvent()
    {
        if (shuttleAdventure is { token_archetype_id: 0 } && GetFaction() is { } faction) gameEventData = FindEventData(faction) ?? gameEventData;
    }

    public Crew? CrewInSlot(int index) => crewInSlots?.ElementAtOrDefault(index);

    public void SetCrew(int index, Crew? crew)
    {
        if (crewInSlots is null || crewInSlots.Length <= index) Array.Resize(ref crewInSlots, index + 1);
        crewInSlots[index] = crew;
    }

    /// <summary>What an event adds to the rewards, if the crew are back in time.</summary>
    /// <param name="boostSeconds">By how much a boost changes the length of a trip that has yet to begin.</param>
    public Reward? FindEventPoints(float boostSeconds = 0)
    {
        var seconds = state == State.Revealed ? (shuttleAdventure?.completes_in_seconds ?? 0) + boostSeconds : expires_in.SecondsFromNow;
        return GetFaction()?.FindGameEventShuttleDataForShuttleTokens()?.FindPoints(seconds);
    }

    /// <summary>Sorts the shuttle first that is back first.</summary>
    public int CompareTo(Shuttle? other) => other is null ? 1 : expires_in.CompareTo(other.expires_in) is not 0 and var order ? order : id.CompareTo(other.id);

    /// <summary>Tells the player when the crew are back.</summary>
    public void UpdateNotifications()
    {
        Notification.instance.RemoveScheduledLocalNotification(NoteKey);
        Notification.instance.CancelInGameNotification(NoteKey);
        if (state != State.InProcess) return;
        // A delay of 0 would stand for the notice's own.
        var delay = TimeSpan.FromSeconds(Math.Max(1, expires_in.SecondsFromNow));
        NotificationDef.TryNotify("shuttle_adventure_1", delay, noteKey: NoteKey);
        NotificationDef.TryNotify("shuttle_adventure_2", delay, Notification.instance.ShowToast, NoteKey);
    }
    private static GameEvent.ShuttleOverride? FindEventData(Faction faction) => Character.Get.Events
        .SelectMany(e => e.ShuttleContent?.shuttles ?? []).FirstOrDefault(mission => mission.token == faction.shuttle_token_id);
}
