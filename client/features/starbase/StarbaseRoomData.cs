/*
 * Holds one starbase room as the server describes it and derives from that what can be done with
 * it and where it sorts. Serialize fills the fields, and everything else is worked out from them
 * on reading: level picks the current and next entry of the upgrades, the next entry's donation
 * costs decide the state, and the state feeds the sorting number. Only a blocked state is
 * remembered rather than worked out again.
 */
using Core.GameServer.Net;

[assembly: NetMsg.ObjectType<Assets.Kelm.Scripts.ServerState.Starbase.StarbaseRoomData>]

namespace Assets.Kelm.Scripts.ServerState.Starbase;

public sealed class StarbaseRoomData : NetMsg.RootObject, ISerializable
{
    public int id;
    public int roomTypeId;
    public string? symbol;
    public string? name;
    public int maxLevel;
    public string? shortDescription;
    public string? longDescription;
    /// <summary>0 while the room is not built.</summary>
    public int level;
    /// <summary>The room is being upgraded.</summary>
    public bool locked;
    public Timestamp upgradeFinishTime;
    /// <summary>The fleet's leaders ask everybody to donate here.</summary>
    public bool recommended;
    /// <summary>The price and the effect of each level, beginning with level 0, the room that is not built.</summary>
    public List<StarbaseRoomUpgrade> upgrades = [];
    public string? filePath;

    private RoomState state;

    public bool RecommendedAndDonatable => recommended && level < maxLevel;
    /// <summary>
    /// A level outside the list yields a fresh empty upgrade instead of null, so callers can read
    /// its lists without a check, but changes made to it are lost.
    /// </summary>
    public StarbaseRoomUpgrade CurrentUpgrade => upgrades.ElementAtOrDefault(level) ?? new();
    public StarbaseRoomUpgrade NextUpgrade => upgrades.ElementAtOrDefault(level + 1) ?? new();
    public ImageRef Background => new(filePath);

    /// <summary>What can be done with the room. Once set to blocked it stays so, until it is set anew.</summary>
    public RoomState State
    {
        // Worked out again at each read, so donations and level changes show at once. Any assigned
        // value other than ReadyForUpgradeBlocked is overwritten by the next read; assigning one
        // is how a block is lifted.
        get => state == RoomState.ReadyForUpgradeBlocked ? state : state = FindState();
        set => state = value;
    }

    /// <summary>Sorts the rooms: the highest number comes first.</summary>
    public int Priority
    {
        get
        {
            var urgency = locked ? 100000 : State switch
            {
                RoomState.ReadyForUpgradeMember or RoomState.ReadyForUpgradeBlocked => -5000,
                RoomState.ReadyForUpgradeOfficer => 5300,
                RoomState.Donating => NextUpgrade.donationCosts.Sum(cost => cost.Percent),
                _ => 0,
            };
            // Level 2 of 5 with costs donated to 50 and 30 percent gives 80 + 2000 = 2080, or
            // 13080 when recommended. A finished room with maxLevel 5 gets 0 - 6000 - 25000 =
            // -31000.
            return level < maxLevel ? urgency + 1000 * level + (recommended ? 11000 : 0) : urgency - 6000 - 5000 * maxLevel;
        }
    }

    public override string GetObjectTypeName() => "starbase_room";

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("id", ref id);
        s.Serialize("room_type_id", ref roomTypeId);
        s.Serialize("symbol", ref symbol);
        s.Serialize("name", ref name);
        s.Serialize("max_level", ref maxLevel);
        s.Serialize("short_description", ref shortDescription);
        s.Serialize("description", ref longDescription);
        s.Serialize("level", ref level);
        s.Serialize("locked", ref locked);
        s.SerializeTimestamp("upgrade_finish_in", ref upgradeFinishTime);
        s.Serialize("recommended", ref recommended);
        s.SerializeList("upgrades", ref upgrades);
        s.Serialize("background", ref filePath);
        AfterLoad();
        // Listeners hear of it only on reading, after the fields are filled; writing changes
        // nothing for them.
        if (s.isLoading) EventBuffer.TryNotify(typeof(StarbaseRoomData));
    }

    private RoomState FindState()
    {
        // The order matters: a room at its top level reports MaxLevel even while locked, and a
        // locked one never reaches the donation check.
        if (level == maxLevel) return RoomState.MaxLevel;
        if (locked) return RoomState.Upgrading;
        // One unmet cost is enough to keep the room donating. An empty cost list passes, so a
        // level without costs is ready straight away.
        if (!NextUpgrade.donationCosts.TrueForAll(cost => cost.currentPoints >= cost.totalRequired)) return RoomState.Donating;
        return Account.Instance.IsFleetLeaderOrOfficer || Character.Get.Starbase?.reclamatorRooms.Contains(symbol!) == true
            ? RoomState.ReadyForUpgradeOfficer
            : RoomState.ReadyForUpgradeMember;
    }
}
