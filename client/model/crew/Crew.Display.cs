public partial class Crew
{
    private List<string>? _cachedSkills;
    private bool tired;

    /// <summary>The crew member was in a conflict and is not at its best. Only the client knows.</summary>
    public bool Tired
    {
        get => tired;
        set
        {
            if (value == tired) return;
            tired = value;
            Changed.Raise();
        }
    }

    public bool Available => !expiration.IsDefined;
    /// <summary>There is no room for the crew member, so it will leave.</summary>
    public bool InOverFlow => expiration.IsDefined && !inBuyBackState;

    public string Symbol => symbol;
    public int ArchetypeId => archetypeId;
    public string Name => name;
    public string ShortName => shortName;
    public string Flavor => flavor;
    public ImageRef? Icon => icon;
    public ImageRef? Portrait => portrait;
    public ImageRef? FullBody => full_body;
    public int MaxRarity => maxRarity;
    public IReadOnlyList<string> Skills => _cachedSkills ??= [.. _skills.Keys];

    public IReadOnlyList<string> Traits => traits;
    public IReadOnlyList<string> TraitsHidden => traits_hidden;

    public IReadOnlyDictionary<string, SkillValue> BaseSkillValues => _baseSkillValues;
    public IReadOnlyDictionary<string, SkillValue>? MaxSkillValues => null;
    public IReadOnlyDictionary<string, SkillValue>? MaxFullyFusedSkillValues => null;

    public int InstanceId => id;
    public int Rarity => rarity;
    public int Level => level;
    public int Exp => xp;
    public CrewPassiveStatus PassiveStatus => passiveLocation.status;
    public CrewActiveStatus ActiveStatus => activeLocation.status;
    public bool IsExpiring => expiration.IsDefined;
    public bool IsTired => tired;
    public bool InBuyBackState => inBuyBackState;
    public bool IsBorrow => this is not OwnedCrew;
    public bool IsFavorite => isFavorite;
    public IReadOnlyDictionary<string, SkillValue> BuffedSkillValues => _skills;

    public ShipBattle.UnitAction? ShipAction => action;

    /// <summary>What the crew member brings to a voyage, whatever it suits.</summary>
    public int AntimatterBonus => _antimatterBonus;

    public bool IsVoyageExclusive(out int antimatterBonus)
    {
        antimatterBonus = _antimatterBonus;
        return traits_hidden.Contains("exclusive_voyage") && _antimatterBonus > 0;
    }

    public void SetTiredQuiet(bool value) => tired = value;

    /// <summary>Plays a recording of the crew member's voice, if there is one of this name.</summary>
    public void PlayVOClip(string name)
    {
        if (!string.IsNullOrEmpty(voBundleName) && AssetBundleManager.CanLoad && AssetBundleManager.instance.AssetBundleExists(voBundleName + name))
            UISoundMgr.PlayExclusive(voBundleName + name, UISoundMgr.ExclusiveChannel.VoiceOver);
    }
}
