/// <summary>Rewards for each mastery level.</summary>
public sealed class DifficultyRewards : ISerializable
{
    /// <summary>
    /// Can be null, as before loading. The properties turn that into an empty array, so callers can
    /// loop without a check.
    /// </summary>
    private Reward[]? standard;
    private Reward[]? elite;
    private Reward[]? epic;

    public Reward[] Standard => standard ?? [];
    public Reward[] Elite => elite ?? [];
    public Reward[] Epic => epic ?? [];

    public void Serialize(IStreamSerializer s)
    {
        s.SerializeArray("standard", ref standard);
        s.SerializeArray("elite", ref elite);
        s.SerializeArray("epic", ref epic);
    }

    /// <summary>
    /// A level without rewards gives an empty array, while a value outside the three levels throws.
    /// </summary>
    public Reward[] GetByMastery(Quest.MasteryLevel mastery) => mastery switch
    {
        Quest.MasteryLevel.Standard => Standard,
        Quest.MasteryLevel.Elite => Elite,
        Quest.MasteryLevel.Epic => Epic,
        _ => throw new ArgumentOutOfRangeException(nameof(mastery), "undefinded Mastery Level continuum reward"),
    };
}
