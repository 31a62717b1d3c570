/*
 * Reads server data into one of the player's crew members and passes on what has changed.
 * Serialize compares the state before and after the base read to decide which parts of the
 * character and the badges must hear of it. AfterDelete tells them of the loss without comparing.
 */
using Core.GameServer.Net;

[assembly: NetMsg.ObjectType<OwnedCrew>]

/// <summary>A crew member of the player's.</summary>
public sealed class OwnedCrew : Crew, NetMsg.IRootObject
{
    // What decides whether something can be done with it.
    private static readonly string[] _badgeKeys = ["level", "rarity", "equipment_rank", "equipment_slots", "equipment", "in_buy_back_state"];

    public override bool IsOwned => true;

    /// <summary>Raised when the crew member's badges change.</summary>
    public Signal NotificationsChanged { get; } = new();

    public string GetObjectTypeName() => "crew";

    public override void Serialize(IStreamSerializer s)
    {
        // Taken before the base read, which can overwrite these fields. An id of 0 marks a crew
        // member that has not been loaded yet.
        var (wasKnown, wasInBuyBack, before) = (id != 0, inBuyBackState, symbol);
        base.Serialize(s);
        if (!s.isLoading) return;
        if (symbol != before) Character.Get.ForgetCrewSymbols();
        if (!wasKnown || inBuyBackState != wasInBuyBack) Character.Get.QueueCrewCountChanged();
        // An update with none of the badge keys leaves the badges alone, unless the crew member is
        // new.
        if (!wasKnown || _badgeKeys.Any(s.HasKey)) CrewNotificationManager.RegisterCrew(this);
        EventBuffer.TryNotify(typeof(OwnedCrew));
        AfterLoad();
    }

    public void AfterLoad() => NetMsg.OnObjectCreated(this);

    public override void AfterDelete()
    {
        base.AfterDelete();
        NetMsg.OnObjectDeleted(this);
        Character.Get.QueueCrewCountChanged();
        CrewNotificationManager.RegisterCrew(this);
        EventBuffer.TryNotify(typeof(OwnedCrew));
        Character.Get.DispatchCrewDeleted(this);
    }

    public void DispatchNotificationsChanged() => NotificationsChanged.Raise();
}
