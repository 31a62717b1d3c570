using KelmSpace;
using ShipBattle;

/// <summary>Shows what each shot has done, over the ship that it hit.</summary>
public sealed class ShipBattleAttackTextManager : Component
{
    private const float DamageTime = 0.5f;
    private const float EvadeTime = 0.75f;
    private const int Rows = 3;

    private List<ShipBattleAttackText>? attackList = [];
    private int attackListIndex;
    private Func<Vector3?>? _overPlayer, _overEnemy;

    /// <summary>Where the player's ship or the other one is seen, on the canvas; null when it isn't.</summary>
    internal Func<bool, Vector3?> PlaceOf { get; set; } = static _ => null;

    /// <summary>How many texts there are at a time. Another one takes the place of the oldest.</summary>
    public int DamageTextPoolSize { get; set; } = 16;

    /// <summary>The template of a text.</summary>
    public string textPrefab { get; set; } = "AttackText";

    public Color hullStart { get; set; } = Color.White;
    public Color hullEnd { get; set; } = Color.White;
    public Color shieldStart { get; set; } = Color.White;
    public Color shieldEnd { get; set; } = Color.White;
    public Color evadeStart { get; set; } = Color.White;
    public Color evadeEnd { get; set; } = Color.White;

    /// <summary>Makes the texts, in a place that covers the battle.</summary>
    public void SetupDamageText(SceneObject parent)
    {
        if (attackList is not null) RemoveDamageText();
        (attackList, attackListIndex) = ([], 0);
        for (var i = 0; i < DamageTextPoolSize; i++)
        {
            var text = Templates.Create<ShipBattleAttackText>(textPrefab, parent);
            text.Object.Name = $"damage{i}";
            attackList.Add(text);
        }
    }

    public void RemoveDamageText()
    {
        foreach (var text in attackList ?? [])
            if (!text.IsDestroyed) text.Object.Destroy();
        attackList = null;
    }

    /// <summary>Over the ship that was hit, and over the one that fired if something has come back to it.</summary>
    public void Show((bool OnPlayer, WeaponHit Hit) shot)
    {
        var (over, overShooter) = (Over(shot.OnPlayer), Over(!shot.OnPlayer));
        if (over() is { } place) GenerateTextFromHit(shot.Hit, place, over);
        if (overShooter() is { } origin) GenerateTextFromReflection(shot.Hit, origin, overShooter);
    }

    /// <param name="hit">What the shot has done.</param>
    /// <param name="pos">Where the ship is seen, on the canvas.</param>
    /// <param name="follow">Says so again in each frame, since ships move and the camera jumps.</param>
    public void GenerateTextFromHit(WeaponHit? hit, Vector3 pos, Func<Vector3?>? follow = null)
    {
        if (hit is null) return;
        var critical = UIConfig.UIColor.HighlightOrange;
        if (hit.shieldDamage > 0)
            ActivateText()?.StartText(hit.shieldDamage, FormatUtil.FormatAmount(hit.shieldDamage), pos, hit.critical ? critical : shieldStart, hit.critical ? critical : shieldEnd, DamageTime, 0, follow, FreeRow(follow));
        if (hit.hullDamage > 0)
            ActivateText()?.StartText(hit.hullDamage, FormatUtil.FormatAmount(hit.hullDamage), pos, hit.critical ? critical : hullStart, hit.critical ? critical : hullEnd, DamageTime, 0, follow, FreeRow(follow));
        else if (hit is { hullDamage: 0, shieldDamage: 0 })
            ActivateText()?.StartText(0, LanguageManager.Get("AttackTextEvade"), pos, evadeStart, evadeEnd, EvadeTime, 0, follow, FreeRow(follow));
    }

    /// <summary>Shows over the ship that fired what has come back to it.</summary>
    private void GenerateTextFromReflection(WeaponHit hit, Vector3 pos, Func<Vector3?> follow)
    {
        if (hit.reflectedDamage <= 0) return;
        var color = CondensedStatType.Evasion.ToStatColor();
        ActivateText()?.StartText(hit.reflectedDamage, LanguageManager.Get("AttackTextReflected", FormatUtil.FormatAmount(hit.reflectedDamage)), pos, color, color, EvadeTime, 0, follow, FreeRow(follow));
    }

    protected override void OnDestroyed() => RemoveDamageText();

    // Always the same two, by which the rows are told apart.
    private Func<Vector3?> Over(bool player) => player ? _overPlayer ??= () => PlaceOf(true) : _overEnemy ??= () => PlaceOf(false);

    /// <summary>Numbers that come together stand above each other.</summary>
    private int FreeRow(Func<Vector3?>? follow)
    {
        if (follow is null || attackList is null) return 0;
        for (var row = 0; row < Rows; row++)
        {
            var isFree = true;
            foreach (var text in attackList) isFree &= !text.Fills(row, follow);
            if (isFree) return row;
        }
        return 0;
    }

    private ShipBattleAttackText? ActivateText()
    {
        if (attackList is null)
        {
            Log.Error("ShipBattleAttackText:ActivateText: null attackList");
            return null;
        }
        if (attackList.Count == 0) return null;
        if (attackListIndex >= attackList.Count) attackListIndex = 0;
        return attackList[attackListIndex++];
    }
}
