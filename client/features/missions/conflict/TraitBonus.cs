namespace Conflict;

/// <summary>What a trait adds to the competency of those who have it.</summary>
public sealed class TraitBonus : ISerializable
{
    public string? trait;
    public int[]? bonuses;

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("trait", ref trait);
        s.SerializeArray("bonuses", ref bonuses);
    }

    public int GetTraitBonusForMastery(Quest.MasteryLevel masteryLevel) => bonuses?.ElementAtOrDefault((int)masteryLevel) ?? 0;
}
