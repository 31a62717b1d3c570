using Core.GameServer.Net;

[assembly: NetMsg.ObjectType<OwnedCrew>]

/// <summary>A crew member of the player's.</summary>
public sealed class OwnedCrew : Crew, NetMsg.IRootObject
{
    public override bool IsOwned => true;

    /// <summary>Its badges have changed.</summary>
    public Signal NotificationsChanged { get; } = new();

    public string GetObjectTypeName() => "crew";

    public override void Serialize(IStreamSerializer s)
    {
        var (wasKnown, wasInBuyBack, before) = (id != 0, inBuyBackState, symbol);
        base.Serialize(s);
        if (!s.isLoading) return;
        if (symbol != before) Character.Get.ForgetCrewSymbols();
        if (!wasKnown || inBuyBackState != wasInBuyBack) Character.Get.QueueCrewCountChanged();
        EventBuffer.TryNotify(typeof(OwnedCrew));
        AfterLoad();
    }

    public void AfterLoad() => NetMsg.OnObjectCreated(this);

    public override void AfterDelete()
    {
        base.AfterDelete();
        NetMsg.OnObjectDeleted(this);
        Character.Get.QueueCrewCountChanged();
        EventBuffer.TryNotify(typeof(OwnedCrew));
        Character.Get.DispatchCrewDeleted(this);
    }

    public void DispatchNotificationsChanged() => NotificationsChanged.Raise();
}
