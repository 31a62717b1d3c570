using CorvaneEngine;
using Game.Archetype;
using ShipBattle;

namespace Core.Extensions;

public static partial class UIExtensions
{
    public static readonly Color TRAIT_COLOR = Color.Parse("#9F00D9");
    public static readonly Color SKILL_COLOR = Color.Parse("#2DCDFF");
    public static readonly Color RARITY_COLOR = Color.Parse("#FF001B");

    /// <summary>The colour that a stat has wherever ships and their battles are shown.</summary>
    public static Color ToStatColor(this CondensedStatType stat) => Theme.Color(stat switch
    {
        CondensedStatType.Attack => "security",
        CondensedStatType.Evasion => "diplomacy",
        CondensedStatType.Accuracy => "science",
        _ => "muted",
    });

    public static Color ToKeystoneColor(this KeystoneArchetype keystone) => keystone.Filter.ToKeystoneColor();

    /// <summary>The colour for the kind of a keystone's filter.</summary>
    public static Color ToKeystoneColor(this KeystoneArchetype.PoolFilter? filter) => filter switch
    {
        KeystoneArchetype.SkillFilter => SKILL_COLOR,
        KeystoneArchetype.RarityFilter => RARITY_COLOR,
        KeystoneArchetype.TraitFilter => TRAIT_COLOR,
        _ => Color.White,
    };

    /// <summary>Whether so much of a precious currency goes at once that the player is asked again.</summary>
    public static bool QualifiesForPremiumPurchaseConfirm(this Cost cost)
    {
        var environment = PlayerEnvironment.Get();
        return cost.currency switch
        {
            Currency.PremiumPurchasable => environment.glimmeritePurchasePopupEnabled && cost.amount > environment.glimmeritePurchasePopupThreshold,
            Currency.Honor => environment.honorPurchasePopupEnabled && cost.amount > environment.honorPurchasePopupThreshold,
            _ => false,
        };
    }
}
