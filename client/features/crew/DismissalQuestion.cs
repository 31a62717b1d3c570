/*
 * Builds a confirmation popup and returns the task of its answer; dismissing is left to the
 * caller. A single immortal crew member is asked about freezing, with no reward shown. For others
 * TotalOf adds up the honor first, as it appears both in the message and among the rewards.
 */
using Game;

/// <summary>Asks before somebody leaves the ship for honor, or goes to sleep.</summary>
public static class DismissalQuestion
{
    /// <summary>Ends with whether the player wants it.</summary>
    public static Task<bool> AskAsync(params IReadOnlyList<Crew> crew)
    {
        var question = ConfirmationPopupPanel.Build();
        if (crew is [{ IsImmortal: true } immortal])
            return question.TTitle("SellImmortalizedCrewTitle", immortal.name).TMessage("SellImmortalizedCrewMessage", immortal.name).ConfirmText(LanguageManager.Get("Freeze")).ShowAsync();

        var honor = TotalOf(crew);
        if (crew is [var member]) question.TTitle("SellCrewTitle", member.name).TMessage("SellCrewMessage2", member.name, honor.quantity);
        else question.TTitle("DismissSeveralTitle", crew.Count).TMessage("DismissSeveralMessage", string.Join(", ", crew.Select(each => each.name)), honor.quantity);
        return question.ConfirmText(LanguageManager.Get("Dismiss")).Warn().Rewards([honor]).ShowAsync();
    }

    /// <summary>What all of them together bring.</summary>
    public static Reward TotalOf(IReadOnlyList<Crew> crew)
    {
        var rewards = crew.SelectMany(member => Character.Get.CreateRewardsForSellingCrew(member, member)).ToList();
        // The sum goes into a copy, so that the first reward keeps its own quantity: 100 and 250
        // give a new reward of 350. There must be at least one reward, so the list can't be empty.
        var total = rewards[0].ShallowCopy();
        total.quantity = rewards.Sum(reward => reward.quantity);
        return total;
    }
}
