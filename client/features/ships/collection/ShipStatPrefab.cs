/*
 * Lights one point for each unit of a ship's strength and picks the icon that fits its kind. Set
 * decides which points are on and which carry the bonus colour, while SetColor supplies the usual
 * colour that Set paints with. SetColor repaints the bonus points too, so it has to come before
 * Set.
 */
using KelmSpace;

/// <summary>A strength of a ship as a row of lights, with those that a bonus adds in another colour.</summary>
public sealed class ShipStatPrefab : Component
{
    private readonly Image statIcon = null!;
    private readonly List<Image> statPoints = [];
    private Color _usual;

    public enum BattleStatType { ATTACK, DEFENSE, MOVEMENT }

    public Sprite? AttackProjectile { get; set; }
    public Sprite? AttackEnergy { get; set; }
    public Sprite? AttackHybrid { get; set; }
    public Sprite? Defense { get; set; }
    public Sprite? Movement { get; set; }

    public int statValue { get; private set; }
    public int statBonus { get; private set; }

    public void Set(BattleStatType type, int value, int bonus, BattleWeaponType weapon)
    {
        (statValue, statBonus) = (value, bonus);
        for (var i = 0; i < statPoints.Count; i++)
        {
            // With value 3 and bonus 2, points 0 to 4 are on and 3 and 4 are highlighted. A
            // negative bonus takes no light away.
            statPoints[i].Object.SetActive(i < value + Math.Max(0, bonus));
            statPoints[i].Color = i < value ? _usual : UIConfig.UIColor.HighlightOrange;
        }
        // The weapon matters only for an attack; any but Torpedo and Blaster gets the hybrid icon.
        statIcon.Sprite = (type, weapon) switch
        {
            (BattleStatType.MOVEMENT, _) => Movement,
            (BattleStatType.DEFENSE, _) => Defense,
            (_, BattleWeaponType.Torpedo) => AttackProjectile,
            (_, BattleWeaponType.Blaster) => AttackEnergy,
            _ => AttackHybrid,
        };
    }

    public void SetColor(Color color)
    {
        _usual = statIcon.Color = color;
        foreach (var point in statPoints) point.Color = color;
    }

    /// <summary>
    /// Takes the first point's colour as the usual one until SetColor is called, so the list may
    /// not be empty.
    /// </summary>
    protected override void OnCreated() => _usual = statPoints[0].Color;
}
