using System.Collections;
using Core.Serialization;
using Game;

/// <summary>
/// A crew member with all that the server tells of it. Screens hold it, and replies change it in place.
/// Each area of its rules has a file of its own.
/// </summary>
public partial class Crew : ISerializable, JsonSerializable.IDeletable, ICrew
{
    private const int SlotCount = 4;

    /// <summary>0 for a frozen crew member, -1 for one that is only shown.</summary>
    public int id;
    /// <summary>All copies of a crew member share the symbol.</summary>
    public string symbol = "";
    public string name = "";
    public string shortName = "";
    public string flavor = "";
    public ImageRef? icon;
    public ImageRef? portrait;
    public ImageRef? full_body;
    public int archetypeId;
    public bool isFavorite;

    public int level;
    public int maxLevel;
    public int rarity;
    public int maxRarity;
    public int xp;
    public int xpForCurrentLevel;
    public int xpForNextLevel;
    public int maxXp;
    public int equipmentRank;
    public int maxEquipmentRank;

    public List<string> traits = [];
    public List<string> traits_hidden = [];
    /// <summary>The symbols of other crew members with whom this one can be fused.</summary>
    public List<string> cross_fuse_targets = [];
    /// <summary>The start of the names of its voice's bundles.</summary>
    public string voBundleName = "";

    /// <summary>What it does aboard a ship.</summary>
    public ShipBattle.UnitAction? action;

    public CrewPassiveLocationRef passiveLocation;
    public CrewActiveLocationRef activeLocation;

    public Dictionary<string, SkillValue> _skills = [];
    public Dictionary<string, SkillValue> _baseSkillValues = [];

    /// <summary>What the slots take at the current rank.</summary>
    public EquipmentSlot[]? equipmentSlots;
    /// <summary>The archetype in each slot; 0 in an empty one.</summary>
    public int[] equipment = new int[SlotCount];

    /// <summary>Continuum equipment, as <see cref="equipment"/>.</summary>
    public int[] relikit = new int[SlotCount];
    public Timestamp[] relikitExpiration = new Timestamp[SlotCount];
    /// <summary>The points that open the slots for continuum equipment.</summary>
    public int zentrits;

    /// <summary>Set while there is no room for the crew member, or while it can be bought back.</summary>
    public Timestamp expiration;
    /// <summary>The crew member was dismissed, and can be bought back.</summary>
    public bool inBuyBackState;

    public CrewShipBonus? shipBonus;
    public CrewCapAchievement? cap_achiever;
    public int _antimatterBonus;

    /// <summary>The values before the last reply, from which screens animate.</summary>
    public int previousKnownLevel = -1;
    public int previousXpForCurrentLevel = -1;
    public int previousXpForNextLevel = -1;
    public bool previousKnownIsImmortal;

    public Signal Changed { get; } = new();
    public Signal OnSkillsValueChange { get; } = new();

    public virtual bool IsOwned => false;

    public virtual void Serialize(IStreamSerializer s)
    {
        var wasKnown = id != 0;
        if (s.isLoading) (previousKnownLevel, previousXpForCurrentLevel, previousXpForNextLevel) = (level, xpForCurrentLevel, xpForNextLevel);

        s.Serialize("id", ref id);
        s.SerializeOrEmpty("symbol", ref symbol);
        s.SerializeOrEmpty("name", ref name);
        s.SerializeOrEmpty("short_name", ref shortName);
        s.SerializeOrEmpty("flavor", ref flavor);
        s.Serialize("archetype_id", ref archetypeId);
        s.Serialize("icon", ref icon);
        s.Serialize("portrait", ref portrait);
        s.Serialize("full_body", ref full_body);
        s.Serialize("rarity", ref rarity);
        s.Serialize("favorite", ref isFavorite);
        s.Serialize("antimatter_bonus", ref _antimatterBonus);
        if (s.Serialize("level", ref level) && s.isLoading) ReportLevel(wasKnown);
        s.Serialize("max_level", ref maxLevel);
        s.Serialize("max_rarity", ref maxRarity);
        s.Serialize("xp", ref xp);
        s.Serialize("in_buy_back_state", ref inBuyBackState);
        s.Serialize("xp_for_current_level", ref xpForCurrentLevel);
        s.Serialize("xp_for_next_level", ref xpForNextLevel);
        s.Serialize("max_xp", ref maxXp);
        s.SerializeOrEmpty("skills", ref _skills);
        if (s.SerializeOrEmpty("base_skills", ref _baseSkillValues) && s.isLoading) OnSkillsValueChange.Raise();
        s.SerializeList("traits", ref traits);
        s.SerializeList("traits_hidden", ref traits_hidden);
        s.SerializeTimestamp("expires_in", ref expiration);
        s.Serialize("ship_battle", ref shipBonus);
        s.Serialize("action", ref action);
        SerializeVoice(s);
        s.SerializeList("cross_fuse_targets", ref cross_fuse_targets);
        s.Serialize("cap_achiever", ref cap_achiever);
        s.Serialize("max_equipment_rank", ref maxEquipmentRank);
        s.Serialize("equipment_rank", ref equipmentRank);
        s.SerializeArray("equipment_slots", ref equipmentSlots);
        LoadEquipment(s);
        s.Serialize("zentrits", ref zentrits);
        SerializeLocations(s);

        if (!s.isLoading) return;
        if (wasKnown && IsImmortal && !previousKnownIsImmortal) AppsFlyerDelegate.TrackCrewImmortalized(symbol);
        previousKnownIsImmortal = IsImmortal;
        Changed.Raise();
    }

    public virtual void AfterDelete()
    {
        passiveLocation.RemoveCrew(this);
        activeLocation.RemoveCrew(this);
    }

    // The crew member leaves its old place before it takes the new one.
    private void SerializeLocations(IStreamSerializer s)
    {
        var (passive, active) = (passiveLocation, activeLocation);
        passiveLocation.Serialize(s);
        if (passiveLocation != passive)
        {
            passive.RemoveCrew(this);
            passiveLocation.AddCrew(this);
        }
        activeLocation.Serialize(s);
        if (activeLocation == active) return;
        active.RemoveCrew(this);
        activeLocation.AddCrew(this);
    }

    private void SerializeVoice(IStreamSerializer s)
    {
        if (s.SerializeOrEmpty("voice_over", ref voBundleName) && s.isLoading && !string.IsNullOrEmpty(voBundleName)) voBundleName += "_";
    }

    // Slots that the reply doesn't name keep their equipment, other than those of the continuum.
    private void LoadEquipment(IStreamSerializer s)
    {
        if (!s.isLoading) return;
        if (s.HasKey("equipment"))
        {
            var items = s.GetValue("equipment");
            if (items is not IList) Array.Clear(equipment);
            foreach (var (slot, item) in Pairs("equipment", items)) JsonValue.TryConvert("equipment", item, Convert.ToInt32, ref equipment[slot]);
        }
        if (s.HasKey("relikit"))
        {
            Array.Clear(relikit);
            foreach (var (slot, item) in Pairs("relikit", s.GetValue("relikit"))) JsonValue.TryConvert("relikit", item, Convert.ToInt32, ref relikit[slot]);
        }
        if (s.HasKey("relikit_expiration"))
        {
            Array.Clear(relikitExpiration);
            foreach (var (slot, seconds) in Pairs("relikit_expiration", s.GetValue("relikit_expiration")))
                JsonValue.TryConvert("relikit_expiration", seconds, Timestamp.ReadOffset, ref relikitExpiration[slot]);
        }
    }

    /// <summary>A list of pairs of a slot and its value; what is none of them is left out.</summary>
    private static IEnumerable<(int Slot, object? Value)> Pairs(string key, object? data)
    {
        foreach (var element in data as IList ?? Array.Empty<object>())
        {
            if (element is not IList { Count: >= 2 } pair) continue;
            var slot = -1;
            if (JsonValue.TryConvert(key, pair[0], Convert.ToInt32, ref slot) && slot is >= 0 and < SlotCount) yield return (slot, pair[1]);
        }
    }

    private void ReportLevel(bool wasKnown)
    {
        if (!wasKnown) previousKnownLevel = level;
        else if (level != previousKnownLevel)
        {
            FirebaseDelegate.TrackCrewLeveledUp(symbol, level);
            AppsFlyerDelegate.TrackCrewLeveledUp(symbol, level);
        }
    }
}
