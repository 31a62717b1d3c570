/*
 * Applies the captain's buffs to a game value and writes buffs out as text. EvaluateBuff sums the
 * matching buffs by operator and combines the sums once at the end, so their order doesn't matter.
 */
namespace Kelm.Scripts.CaptainsBridge;

public static class BuffsExtensions
{
    /// <summary>A value of the game with all that the captain's buffs add to it.</summary>
    public static float EvaluateBuff(this Character character, string statKey, float statValue)
    {
        float increments = 0, percent = 0, decrease = 0, multiplier = 0;
        foreach (var buff in character.allBuffs)
        {
            if (buff.stat != statKey) continue;
            var value = buff.buffValue;
            switch (buff.buffOperator)
            {
                case "increment": increments += value; break;
                // The server writes the same raise as 1.5 or as 0.5.
                case "multiplier" when value < 2: percent += value > 1 ? value - 1 : value; break;
                case "multiplier": multiplier += value; break;
                case "percent_increase": percent += value; break;
                case "percent_decrease": decrease += value; break;
            }
        }
        // Increments are added last and are not scaled. For a value of 100 with increment 10,
        // multipliers 1.5 and 3, and a decrease of 0.2, this gives 10 + (0.5 - 0.2 + 1) * 300 =
        // 400. Large multipliers add up, so 2 and 3 make 5 times the value, not 6.
        return increments + (percent - decrease + 1) * (multiplier > 0 ? multiplier * statValue : statValue);
    }

    public static string FormattedValue(this Buff buff)
    {
        switch (buff.buffOperator)
        {
            case "increment":
                return $"+{buff.buffValue.ToString(Text.Language)}";
            case "percent_increase" or "percent_decrease":
                // The value is a fraction: 0.125 is written as +12.5 before Percent formats it.
                return FormatUtil.Percent(string.Create(Text.Language, $"+{Math.Round((double)(buff.buffValue * 100), 1)}"));
            default:
                Log.Error($"Unknown buff operator {buff.buffOperator}! Do you need to update this switch statement?");
                return "";
        }
    }

    public static string FormattedDescription(this Buff buff) => $"{buff.name} {buff.FormattedValue()}";
}
