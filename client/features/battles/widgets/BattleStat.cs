using ShipBattle;

/// <summary>A strength of a ship: its icon and its number.</summary>
public sealed class BattleStat : Component
{
    private const string BUNDLE_NAME = "atlas_qvm_icons_info";

    public static readonly ImageRef
        SHIELDS = new("sb_shields", BUNDLE_NAME), HULL = new("ship_icon", BUNDLE_NAME), ATTACK = new("sb_torpedo_attack", BUNDLE_NAME),
        EVASION = new("sb_evasion", BUNDLE_NAME), ACCURACY = new("sb_accuracy", BUNDLE_NAME),
        CRIT_CHANCE = new("sb_crit_chance_increase", BUNDLE_NAME), CRIT_BONUS = new("sb_crit_bonus", BUNDLE_NAME),
        ATTACKS_PER_SECOND = new("sb_blaster_torpedo_attack", BUNDLE_NAME), SHIELD_REGEN = new("sb_shield_regeneration", BUNDLE_NAME),
        UNKNOWN = new("question_icon", BUNDLE_NAME);

    private readonly WebSprite? icon;
    private readonly Text label = null!;
    private long _displayValue;

    public enum StatType { Shields = 1, Hull, Attack, Evasion, Accuracy, CritChance, CritBonus, AttacksPerSecond, ShieldRegen }

    /// <summary>The colour of the number, and a tint for the icon.</summary>
    public (Color Label, Color Icon) Colors
    {
        set
        {
            label.Color = value.Label;
            icon?.Color = value.Icon;
        }
    }

    public static ImageRef ImageRefForType(StatType type) => type switch
    {
        StatType.Shields => SHIELDS,
        StatType.Hull => HULL,
        StatType.Attack => ATTACK,
        StatType.Evasion => EVASION,
        StatType.Accuracy => ACCURACY,
        StatType.CritChance => CRIT_CHANCE,
        StatType.CritBonus => CRIT_BONUS,
        StatType.AttacksPerSecond => ATTACKS_PER_SECOND,
        StatType.ShieldRegen => SHIELD_REGEN,
        _ => UNKNOWN,
    };

    public static ImageRef ImageRefForType(CondensedStatType type) => type switch
    {
        CondensedStatType.Attack => ATTACK,
        CondensedStatType.Evasion => EVASION,
        CondensedStatType.Accuracy => ACCURACY,
        _ => UNKNOWN,
    };

    /// <param name="type">The stat.</param>
    /// <param name="value">Its raw value.</param>
    /// <param name="showCondensed">Whether to show the level that the value gives, with the icon.</param>
    /// <param name="showName">Whether a raw value has the name of the stat before it.</param>
    public void Set(StatType type, long value, bool showCondensed, bool showName)
    {
        _displayValue = showCondensed ? ConfigFromServer.Instance.ship.RawToCondensed(value) : value;
        icon?.ImageRef = ImageRefForType(type);
        icon?.Object.SetActive(showCondensed);
        label.Value = showName && !showCondensed ? $"{LanguageManager.Get("WithColon", LanguageManager.Get($"sb{type}"))} {FormatUtil.FormatAmount(_displayValue)}" : FormatUtil.FormatAmount(_displayValue);
    }

    /// <summary>One of the five strengths of a ship: shields and hull as they are, the others as the levels that they give.</summary>
    public void Set(StatType type, Game.IShipStatOwner ship) => Set(type, type switch
    {
        StatType.Shields => ship.Shields,
        StatType.Hull => ship.Hull,
        StatType.Attack => ship.Attack,
        StatType.Accuracy => ship.Accuracy,
        _ => ship.Evasion,
    }, showCondensed: type is not (StatType.Shields or StatType.Hull), showName: false);

    /// <param name="type">The stat.</param>
    /// <param name="value">A level, or the bonus to one.</param>
    /// <param name="showCombined">Whether to show the level; otherwise the bonus alone.</param>
    /// <param name="statBase">Who gets the bonus; without one the value is the level.</param>
    public void Set(CondensedStatType type, int value, bool showCombined, IStatBase? statBase)
    {
        _displayValue = showCombined && statBase is not null ? statBase.CondensedWithBonus(type, value) : value;
        icon?.ImageRef = ImageRefForType(type);
        icon?.Object.SetActive(true);
        label.Value = showCombined ? $"{_displayValue}" : $"+{_displayValue}";
    }

    /// <summary>Counts to another number while the label swells once; null when it is shown already.</summary>
    public Sequence? AnimateUpdate(long value, float duration, float scale)
    {
        if (value == _displayValue) return null;
        var count = Tween.To(this, static stat => (double)stat._displayValue, static (stat, number) => stat.Count((long)number), value, duration);
        return new Sequence().Insert(0, count.OnComplete(() => Count(value)))
            .Insert(0, label.Transform.TweenScale(scale, duration * 0.25).Loop(2, LoopType.ThereAndBack));
    }

    /// <inheritdoc cref="AnimateUpdate"/>
    public Sequence? AnimateCondensedUpdate(int value, float duration, float scale) =>
        AnimateUpdate(ConfigFromServer.Instance.ship.RawToCondensed(value), duration, scale);

    private void Count(long value)
    {
        if (value == _displayValue) return;
        _displayValue = value;
        label.Value = FormatUtil.FormatAmount(value);
    }
}
