/*
 * Carries the player's share in a finished battle between the stream and the panels, which read it
 * through get-only properties. One Serialize call fills it in and also tells listeners of the root
 * when the claim has changed.
 */
[assembly: NetMsg.ObjectType<Game.FleetBossBattles.RewardEntitlement>]

namespace Game.FleetBossBattles;

/// <summary>The player's part in a battle that is over, until its reward has been claimed.</summary>
public sealed class RewardEntitlement : NetMsg.RootObject, ISerializable
{
    public int id;
    private bool claimed;
    private long damageDone;
    private int destructionPercent;
    private Reward? droppedKeyReward;

    public bool Claimed => claimed;
    public long DamageDone => damageDone;
    public int DestructionPercent => destructionPercent;
    /// <summary>Something that was found besides.</summary>
    public Reward? DroppedKeyReward => droppedKeyReward;

    public override string GetObjectTypeName() => "fbb_reward_entitlement";

    public void Serialize(IStreamSerializer s)
    {
        // Kept from before the stream overwrites the field, so that only a real change notifies. A
        // first load that brings claimed as true counts as one, since the field starts as false.
        var before = claimed;
        s.Serialize("id", ref id);
        s.Serialize("claimed", ref claimed);
        s.Serialize("damage_done", ref damageDone);
        s.Serialize("destruction_percent", ref destructionPercent);
        s.Serialize("drop_key_reward", ref droppedKeyReward);
        if (claimed != before) FleetBossBattlesRoot.Notify();
        AfterLoad();
    }
}
