using Core.GameServer.Net;
using Core.Serialization;
using Game.Archetype;

/// <summary>A stack of equal things that the player owns.</summary>
public sealed partial class Item : ISerializable, JsonSerializable.IDeletable, IArchetypeCallback
{
    public long id;
    public string symbol = "";
    public int level;
    public int rarity = -1;
    public string name = "";
    public string flavor = "";
    public ImageRef? icon;
    public int _quantity = 1;
    public ItemType _type;
    public int _archetypeId;
    /// <summary>Set while there is no room for the item.</summary>
    public Timestamp expires_in;

    // What it adds to the skills of crew on a shuttle, on a voyage, and when they craft.
    public Dictionary<Skill, SkillValue>? bonuses;
    public Dictionary<Skill, SkillValue>? voyageBonuses;
    public Dictionary<Skill, float>? crafting_bonuses;

    /// <summary>For shuttles: the time they take, the difficulty and the rewards.</summary>
    public float time_modifier;
    public int cr_modifier;
    public int reward_modifier;

    public bool _canBeUsedForFastForward;
    public int _skipEncounterCharges;
    public int _critBonus;

    public long Id => id;
    public string Name => name;
    public ItemType Type => _type;
    public int ArchetypeId => _archetypeId;
    public int Quantity => _quantity;
    public int CritBonus => _critBonus;

    /// <summary>The item's definition, once <see cref="EnsureResource"/> has brought it.</summary>
    public Archetype? CachedArchetype { get; set; }

    public int CoolFactor => Coolness.CalculateCoolFactor(symbol, Reward.Type.item, _type, rarity);

    public bool Available => true;
    /// <summary>There is no room for the item, so it will be gone.</summary>
    public bool InOverflow => expires_in.IsDefined;
    public bool IsContinuum => _type is ItemType.Relikit or ItemType.Gizmo;
    /// <summary>Recipes can ask for the item.</summary>
    public bool CraftInputType => _type is ItemType.Equipment or ItemType.Component or ItemType.Gizmo;
    public bool CanBeUsedForFastForward => _canBeUsedForFastForward;
    public bool CanBeUsedToSkipEncounters => _skipEncounterCharges > 0;
    public bool HasCritBonus => _critBonus > 0;

    /// <summary>The quantity of the first stack.</summary>
    public static int InventoryCount(int archetypeId) => Character.Get.FindItemByArchetypeId(archetypeId)?.Quantity ?? 0;

    public void Serialize(IStreamSerializer s)
    {
        var wasKnown = id != 0;
        s.Serialize("id", ref id);
        s.SerializeOrEmpty("symbol", ref symbol);
        s.Serialize("level", ref level);
        s.Serialize("rarity", ref rarity);
        s.SerializeOrEmpty("name", ref name);
        s.SerializeOrEmpty("flavor", ref flavor);
        s.Serialize("icon", ref icon);
        var hasQuantity = s.Serialize("quantity", ref _quantity);
        s.SerializeEnum("type", ref _type);
        s.Serialize("archetype_id", ref _archetypeId);
        s.SerializeTimestamp("expires_in", ref expires_in);
        s.SerializeSkillBonuses(ref bonuses);
        SerializeVoyageBonuses(s);
        SerializeCraftingBonuses(s);
        s.Serialize("time_modifier", ref time_modifier);
        s.Serialize("cr_modifier", ref cr_modifier);
        s.Serialize("reward_modifier", ref reward_modifier);
        s.Serialize("can_be_used_for_fast_forward", ref _canBeUsedForFastForward);
        s.Serialize("skip_encounter_charges", ref _skipEncounterCharges);
        s.Serialize("crit", ref _critBonus);

        if (!s.isLoading) return;
        if (hasQuantity || !wasKnown) ReportQuantity();
        if (!wasKnown && _archetypeId != 0 && _type == ItemType.Relikit) EnsureResource();
        EventBuffer.TryNotify(typeof(Item));
    }

    /// <summary>Whoever still holds the item sees that nothing is left of it.</summary>
    public void AfterDelete()
    {
        _quantity = 0;
        ReportQuantity();
    }

    public void EnsureResource()
    {
        if (CachedArchetype is null) ArchetypeCache.Get.FetchById(_archetypeId, this);
    }

    public void OnArchetypeFetched(Archetype? archetype)
    {
        CachedArchetype = archetype;
        EventBuffer.TryNotify(typeof(Item));
    }

    public bool HasSkillBonus() => bonuses is { Count: > 0 } || crafting_bonuses is { Count: > 0 };
    public bool HasSkillBonus(Skill skill) => bonuses?.ContainsKey(skill) == true || crafting_bonuses?.ContainsKey(skill) == true;

    /// <summary>What a crew member with one of the skills gets out of the item when it crafts.</summary>
    public float GetCraftingBonus(Crew? crew, ICollection<Skill> skills) =>
        crew is null ? 0 : crafting_bonuses?.FirstOrDefault(bonus => skills.Contains(bonus.Key) && crew.HasSkill(bonus.Key)).Value ?? 0;

    private void ReportQuantity()
    {
        Character.Get.QueueInventoryCountChanged();
        CrewNotificationManager.RegisterInventory(this);
    }

    private void SerializeVoyageBonuses(IStreamSerializer s)
    {
        var bonuses = s.isSaving ? voyageBonuses?.ToDictionary(bonus => SkillUtil.ToString(bonus.Key), bonus => bonus.Value) : null;
        if (s.SerializeDictionary("voyage_bonuses", ref bonuses) && s.isLoading)
            voyageBonuses = JsonValue.ConvertKeys("voyage_bonuses", bonuses!, SkillUtil.Read);
    }

    // The keys are the numbers of skill values, as SkillValue.FromIds reads them.
    private void SerializeCraftingBonuses(IStreamSerializer s)
    {
        Dictionary<string, float>? amounts = null;
        if (!s.isLoading || !s.SerializeDictionary("crafting_bonuses", ref amounts)) return;
        crafting_bonuses = [];
        foreach (var (id, amount) in amounts!)
        {
            if (ConfigFromServer.Instance.statsConfig.statDescriptions.TryGetValue(id.ToInt(-1), out var stat)) crafting_bonuses[stat.skill] = amount;
        }
    }
}
