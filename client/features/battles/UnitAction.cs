namespace ShipBattle;

/// <summary>Something that a ship can do in battle, as a rule through a member of its crew.</summary>
public sealed class UnitAction : ISerializable
{
    public string name = "";
    public string symbol = "";

    // The times of the action, in seconds.
    public float cooldown;
    public float initialCooldown;
    public float duration;

    /// <summary>How often the action can be used in a battle; 0 for any number of times.</summary>
    public int limit;
    public CondensedStatType bonusType;
    public int bonusAmount;
    public ImageRef? icon;
    public ImageRef? fullBody;
    public int crewId;
    public int crewArchetypeId;
    /// <summary>The status that the ship has while the action is active.</summary>
    public UnitStatus status;
    public Ability? ability;
    public Penalty? penalty;
    public List<ChargePhase> chargePhases = [];
    public bool special;

    public bool HasLimit => limit > 0;
    public bool isCrew => crewId > 0;
    public int PhaseCount => chargePhases.Count;

    public void Serialize(IStreamSerializer s)
    {
        s.SerializeOrEmpty("name", ref name);
        s.SerializeOrEmpty("symbol", ref symbol);
        s.Serialize("cooldown", ref cooldown);
        s.Serialize("initial_cooldown", ref initialCooldown);
        s.Serialize("duration", ref duration);
        s.Serialize("limit", ref limit);
        s.SerializeEnum("bonus_type", ref bonusType);
        s.Serialize("bonus_amount", ref bonusAmount);
        s.Serialize("icon", ref icon);
        s.Serialize("full_body", ref fullBody);
        s.Serialize("crew", ref crewId);
        s.Serialize("crew_archetype_id", ref crewArchetypeId);
        s.SerializeEnum("status", ref status);
        s.Serialize("ability", ref ability);
        s.Serialize("penalty", ref penalty);
        s.SerializeList("charge_phases", ref chargePhases);
        s.Serialize("special", ref special);

        // The action goes without what this client does not know yet.
        if (UnitStatusUtil.IsUnknown(status)) status = UnitStatus.None;
        if (ability is { Invalid: true }) ability = null;
        if (penalty is { Invalid: true }) penalty = null;
    }

    /// <summary>The phase of this number, counted from 1. Below 1, the action stays as it is.</summary>
    public ChargePhase GetPhase(int phase) => phase < 1 ? ChargePhase.EMPTY : chargePhases[phase - 1];
}
