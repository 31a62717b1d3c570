using Core.Serialization;
using Game.Archetype;

/// <summary>Something that the player gets, or could get. Its type tells what the id and the symbol name.</summary>
public partial class Reward : ISerializable, IArchetypeCallback
{
    /// <summary>The names are those of the server.</summary>
    public enum Type
    {
        /// <summary>A box: its potential rewards are shown in its place.</summary>
        loot,
        crew,
        item,
        currency,
        faction,
        dispute,
        pack,
        ship,
        schematic,
        conflict_energy,
        bundle,
        Event,
        StimpackGrant,
        useful_loot,
        pvp_reward,
        entitlement,
        managed_currency,
        behold,
        behold_roll,
        /// <summary>Loaded as <see cref="Event"/>.</summary>
        dummy_event,
    }

    public Type type;
    public int id;
    public string? name;
    public string? _fullName;
    public string? symbol;
    public string? flavor;
    public ImageRef? icon;
    public ImageRef? background;
    /// <summary>What the reward's picture is drawn with.</summary>
    public AssetBundleReference? material;
    public int rarity = -1;
    public int quantity;
    public int faction_id;
    /// <summary>By how many percent more a dispute's points grow.</summary>
    public int quantityAsPercentageIncrease;
    /// <summary>The object that was granted, such as one very crew member.</summary>
    public Instance? instance = new();
    /// <summary>Names the reward among the offers of a faction's store.</summary>
    public string? hashKey;
    public List<Reward>? potentialRewards;
    public ImageRef? portrait;
    public ImageRef? fullBody;
    /// <summary>Skill values by the names of the skills.</summary>
    public Dictionary<string, SkillValue>? skills;
    /// <summary>The skills of a crew member, the best first.</summary>
    public SkillEntry[]? skillEntries;
    public List<string>? traits;
    /// <summary>What a crew member does aboard a ship.</summary>
    public ShipBattle.UnitAction? action;
    public ItemType itemType;
    public Dictionary<Skill, SkillValue>? bonuses;
    public int shields;
    public int hull;
    public int attack;
    public int evasion;
    public int accuracy;
    public Instance? transmuter = new();
    public Reward? ship;
    public KeystoneArchetype.PoolFilter? _keystoneFilter;

    /// <summary>A reward that comes once for a quest's mastery, and whether it was taken.</summary>
    public bool jackpot;
    public bool claimed;

    public string? fullName => _fullName ?? name;

    /// <summary>Puts before a name of it how many there are, if more than one.</summary>
    public string Count(string name) => quantity > 1 ? $"{FormatUtil.FormatAmount(quantity)} × {name}" : name;

    /// <summary>The crew member, once <see cref="FetchCrewArchetype"/> has brought it.</summary>
    public CrewArchetype? CrewArchetype { get; set; }

    /// <summary>The crew members for whom a keystone stands.</summary>
    public KeystoneArchetype.PoolFilter? KeystoneFilter => _keystoneFilter;

    public virtual void Serialize(IStreamSerializer s)
    {
        s.SerializeEnum("type", ref type);
        s.Serialize("id", ref id);
        s.Serialize("name", ref name);
        s.Serialize("full_name", ref _fullName);
        s.Serialize("symbol", ref symbol);
        s.Serialize("flavor", ref flavor);
        s.Serialize("icon", ref icon);
        s.Serialize("background", ref background);
        s.Serialize("material", ref material);
        s.Serialize("portrait", ref portrait);
        s.Serialize("rarity", ref rarity);
        s.Serialize("quantity", ref quantity);
        s.Serialize("quantity_as_percentage_increase", ref quantityAsPercentageIncrease);
        s.Serialize("instance", ref instance);
        s.Serialize("hash_key", ref hashKey);
        s.Serialize("faction_id", ref faction_id);
        s.SerializeList("potential_rewards", ref potentialRewards);
        s.Serialize("full_body", ref fullBody);
        if (s.SerializeDictionary("skills", ref skills) && s.isLoading)
        {
            skillEntries = [.. JsonValue.ConvertKeys("skills", skills!, SkillUtil.Read).Select(skill => new SkillEntry(skill.Key, skill.Value.core))];
            Array.Sort(skillEntries);
        }
        s.SerializeList("traits", ref traits);
        s.Serialize("action", ref action);
        s.SerializeEnum("item_type", ref itemType);
        s.SerializeSkillBonuses(ref bonuses);
        s.Serialize("shields", ref shields);
        s.Serialize("hull", ref hull);
        s.Serialize("evasion", ref evasion);
        s.Serialize("attack", ref attack);
        s.Serialize("accuracy", ref accuracy);
        s.Serialize("transmuter", ref transmuter);
        s.Serialize("ship", ref ship);
        KeystoneArchetype.SerializePoolFilter(s, ref _keystoneFilter, "keystone_filter");

        if (type == Type.dummy_event) type = Type.Event;
    }

    public void FetchCrewArchetype()
    {
        if (type == Type.crew) ArchetypeCache.Get.FetchById(id, this);
    }

    public void OnArchetypeFetched(Archetype? archetype) => CrewArchetype = archetype as CrewArchetype;

    /// <summary>A copy that shares the nested records and lists.</summary>
    public Reward ShallowCopy() => (Reward)MemberwiseClone();

    /// <summary>How much of a currency the reward holds.</summary>
    public int GetCurrencyValue(Currency currency) => CurrencyInfo.Of(currency) is { } info && info.Symbol == symbol ? quantity : 0;

    public override string ToString() => $"name: {name} quantity: {quantity}";
}
