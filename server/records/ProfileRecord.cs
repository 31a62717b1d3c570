using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>What everybody may know of a captain.</summary>
internal sealed class ProfileRecord(JsonObject json) : WireRecord(json, call: null)
{
    // The keys of a ship that only its owner sees.
    private static readonly string[] _ofOwners = ["id", "level", "schematic_id", "schematic_icon", "battle_stations", "passive_status"];

    public ProfileRecord(int id, long kelmid) : this(new JsonObject { ["id"] = id, ["kelmid"] = kelmid })
    {
    }

    public ProfileCaptainRecord Captain { set => Set("character", value.Json); }

    /// <summary>The captain's fleet, or one with the id 0 for none.</summary>
    public MembershipRecord Fleet { set => Set("fleet", value.Json.DeepClone()); }
    public bool CanBeInvited { set => Set("fleet_eligible", value); }
    public FriendStatusRecord Friendship { set => Set("friend_status", value.Json); }

    /// <summary>Where the account says that its player is, in the words of his machine.</summary>
    public void SetOrigin(string? language, string timezone, string locale)
    {
        Set("lang", language);
        Set("timezone", timezone);
        Set("locale", locale);
    }

    /// <param name="secondsAway">-1 when nobody is to know.</param>
    public void SetPresence(int secondsAway, bool isOnline) => Set("online_status", new JsonObject { ["lastSeen"] = secondsAway, ["online"] = isOnline });

    /// <summary>A ship as others see it.</summary>
    public static JsonObject Ship(JsonObject ship) =>
        new(ship.Where(member => !_ofOwners.Contains(member.Key)).Select(member => KeyValuePair.Create(member.Key, member.Value?.DeepClone())));
}

/// <summary>The captain in a profile, with ship and crew.</summary>
internal sealed class ProfileCaptainRecord(JsonObject json) : WireRecord(json, call: null)
{
    /// <param name="place">Where the captain is, for those who may know.</param>
    public ProfileCaptainRecord(int id, string name, int level, JsonObject ship, JsonObject avatar, IEnumerable<CrewRecord> crew, JsonNode? place = null) :
        this(new JsonObject { ["id"] = id, ["display_name"] = name, ["level"] = level })
    {
        if (place is not null)
            Set("location", place.DeepClone());
        Set("current_ship", ProfileRecord.Ship(ship));
        Set("crew_avatar", avatar.DeepClone());
        Set("crew", new JsonArray([.. crew.Select(member => member.ForOthers())]));
    }
}
