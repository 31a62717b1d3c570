/*
 * Lets developers see rewards in two ways. Show makes up earnings and only answers with them,
 * while GiveRoll stores a roll among the player's own, from which BeholdArea.Choose later grants
 * one option. Both turn symbols into rewards through Offers.Of.
 */
using System.Text.Json.Nodes;

namespace LocalServer.Areas;

/// <summary>Rewards for developers who want to see how they are revealed.</summary>
internal static class AdminRewardArea
{
    private const int CrewWithExperience = 3;

    public static void Map(Routes routes)
    {
        routes.Get("admin/get_rewards", Show, "symbol", "character_xp", "crew_xp");
        routes.Get("admin/give_behold_reward", GiveRoll, "symbol", "quantity");
    }

    /// <summary>Answers with rewards that nobody gets.</summary>
    private static void Show(Call call)
    {
        var rewards = new EarningsRecord { CaptainXp = call.Int("character_xp"), Loot = [Offers.Of(call.World, call.Text("symbol"), 1)] };
        // For zero or less CrewXp is left unset. A player with fewer crew than the constant just
        // gets a shorter list.
        if (call.Int("crew_xp") is > 0 and var xp)
            rewards.CrewXp = new JsonArray([.. call.Crew.Take(CrewWithExperience).Select(member => EarningsRecord.Learnt(member, xp))]);
        rewards.Tell(call);
    }

    /// <summary>The symbol of one reward, or several with their quantities: "copper_coil,3;ilka_voss,1".</summary>
    private static void GiveRoll(Call call)
    {
        // A part without its own number takes the quantity of the request:
        // "copper_coil,3;ilka_voss" with quantity 2 gives three of the first and two of the
        // second. Empty parts are dropped. ToList works through all parts at once, so a wrong one
        // throws before a roll is stored.
        var options = call.Text("symbol").Split(';', StringSplitOptions.RemoveEmptyEntries).Select(part =>
        {
            var words = part.Split(',');
            if (words.Length > 2 || words.Length == 2 && !int.TryParse(words[1], out _)) throw new DeveloperError(400, $"'{part}' is no symbol with a quantity");
            return Offers.Of(call.World, words[0], words.Length == 2 ? int.Parse(words[1]) : call.Int("quantity"));
        }).ToList();
        if (options.Count == 0) throw new GameError(400, "There is nothing to choose from");
        RollRecord.Add(call, new(call.Player.NextId(), "console", "None", RewardRecord.Numbered(options).Objects()));
    }
}
