namespace Game.Behold;

/// <summary>Rewards of which the player takes one, and how that is told to the server.</summary>
/// <param name="Ask">Sends the place of the option that was chosen, and gives the reply.</param>
public sealed record BeholdChoice(IReadOnlyList<Reward> Options, Func<int, Task<NetMsg.Response>> Ask)
{
    /// <summary>Whether there may be nothing to choose: a single option is then taken for the player.</summary>
    public bool TakesTheOnlyOne { get; init; }

    /// <summary>Whether the player's records say that it has yet to be made.</summary>
    public required Func<bool> IsOpen { get; init; }

    /// <summary>Finds in the reply what was granted.</summary>
    public Func<NetMsg.Response, Reward?> Read { get; init; } =
        static reply => Ephemeral.DeserializeResponse<Rewards>("rewards", reply).loot?.FirstOrDefault();

    public static BeholdChoice Of(BeholdRewardRoll roll)
    {
        Reward[] options = [.. roll.Options.Where(option => option.type is Reward.Type.crew or Reward.Type.currency or Reward.Type.schematic)];
        return new(options, index => BeholdRewardMessages.ChooseOptionAsync(roll.id, ((BeholdOption)options[index]).OptionId))
        {
            IsOpen = () => Character.Get.BeholdRewardRolls.Exists(left => left.id == roll.id),
        };
    }
}
