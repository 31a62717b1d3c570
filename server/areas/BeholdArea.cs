/*
 * Lets the player take one of several rewards: from a stored roll, from a pack, or from a few
 * legendary crew once enough has been spent. Each way finds the offer, checks the choice, grants
 * it and only then removes the offer, so that it can't be used twice. The legendary offer lies in
 * the player's hidden data between two calls: ClaimLegendary puts it there, and ChooseLegendary
 * takes it away and empties the bar.
 */
using System.Text.Json.Nodes;

namespace LocalServer.Areas;

/// <summary>Rewards of which the player takes one: rolls, packs, and the legendary one for a full bar of spendings.</summary>
internal static class BeholdArea
{
    private const int LegendaryRarity = 5;
    private const int LegendaryChoices = 3;
    private const string Claimed = "legendary_choices";

    public static void Map(Routes routes)
    {
        routes.Post("behold_reward/choose_option", Choose, "id", "option_id");
        routes.Post("packs/choose", ChooseFromPack, "id", "choice");
        routes.Get("commerce/claim_legendary_behold", ClaimLegendary);
        routes.Post("commerce/choose", ChooseLegendary, "choice");
    }

    private static void Choose(Call call)
    {
        var roll = RollRecord.Find(call, call.Text("id")) ?? throw new GameError(400, "There is nothing to choose from");
        var option = roll.Option(call.Text("option_id")) ?? throw new GameError(400, "This is none of the rewards");
        Grants.Answer(call, option);
        // Comes last, so that a wrong option, which throws above, leaves the roll to choose from.
        roll.Remove();
    }

    private static void ChooseFromPack(Call call)
    {
        var pack = PackRecord.Find(call, call.Int("id")) ?? throw new GameError(400, "You have chosen from this pack already");
        Grants.Answer(call, At(pack.Choices, call.Int("choice")));
        pack.Remove();
    }

    /// <summary>Who has claimed once may ask again until the choice is made.</summary>
    private static void ClaimLegendary(Call call)
    {
        // Just the first claim checks the bar and draws crew. Later ones find the stored choices
        // and show the same again, so asking repeatedly can't draw others.
        if (call.Player.Hidden[Claimed] is not JsonArray choices)
        {
            var spendings = SpendingsRecord.Of(call)!;
            if (spendings.Spent < spendings.Needed)
                throw new GameError(400, "You haven't spent enough yet");
            var legends = CrewRecord.All(call.World).Where(crew => crew.MaxRarity == LegendaryRarity).ToArray();
            // Shuffles the array in place, so taking the first few gives a random choice without
            // repeats. If there are fewer than three, all are offered.
            call.Random.Shuffle(legends);
            choices = RewardRecord.Numbered(legends.Take(LegendaryChoices).Select(crew => Offers.Crew(call.World, crew)));
            call.Player.Hidden[Claimed] = choices;
            call.HasChanges = true;
        }
        // A JSON node can have only one parent, and the stored array already belongs to the hidden
        // data, so the answer gets a copy.
        call.Ephemeral("choices", choices.DeepClone());
    }

    private static void ChooseLegendary(Call call)
    {
        var choices = call.Player.Hidden[Claimed]?.AsArray() ?? throw new GameError(400, "There is nothing to choose from");
        call.Ephemeral("reward", Grants.Give(call, At(choices, call.Int("choice"))));
        call.Player.Hidden.Remove(Claimed);
        // Until then the bar stays full, so that whoever has left the choice finds the way back.
        SpendingsRecord.Of(call)!.Spent = 0;
    }

    /// <summary>
    /// Choices are counted from 0. The range is checked here so that a wrong one becomes a
    /// GameError and not the exception of the array itself.
    /// </summary>
    private static JsonObject At(JsonArray choices, int index) =>
        index >= 0 && index < choices.Count ? choices[index]!.AsObject() : throw new GameError(400, "This is none of the rewards");
}
