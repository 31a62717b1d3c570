namespace Conflict;

public sealed partial class Challenge
{
    /// <summary>The traits that help, each with what it adds at a level.</summary>
    public string DescribeTraits(Quest.MasteryLevel level) =>
        string.Join(", ", trait_bonuses.Select(bonus => $"{ConfigFromServer.Instance.NameForTrait(bonus.trait!)}: {bonus.GetTraitBonusForMastery(level)}"));
}
