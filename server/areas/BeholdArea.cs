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
        var roll = Find(call.Character["behold_reward_rolls"], "id", call.Text("id")) ?? throw new GameError(400, "There is nothing to choose from");
        var option = Find(roll["options"], "option_id", call.Text("option_id")) ?? throw new GameError(400, "This is none of the rewards");
        Grants.Answer(call, option);
        call.Remove(roll);
    }

    private static void ChooseFromPack(Call call)
    {
        var pack = call.Character["open_packs"].WithId(call.Int("id")) ?? throw new GameError(400, "You have chosen from this pack already");
        Grants.Answer(call, At(pack["choices"]!.AsArray(), call.Int("choice")));
        call.Remove(pack);
    }

    /// <summary>Who has claimed once may ask again until the choice is made.</summary>
    private static void ClaimLegendary(Call call)
    {
        if (call.Player.Hidden[Claimed] is not JsonArray choices)
        {
            var tracker = call.Character["spendings_tracker"]!.AsObject();
            if (tracker.Int("current_progress") < tracker.Int("total_progress"))
                throw new GameError(400, "You haven't spent enough yet");
            var legends = call.World["crew"].Objects().Where(crew => crew.Int("max_rarity") == LegendaryRarity).ToArray();
            call.Random.Shuffle(legends);
            choices = new([.. legends.Take(LegendaryChoices).Select((crew, number) => Offer(call.World, crew, number + 1))]);
            call.Player.Hidden[Claimed] = choices;
            call.HasChanges = true;
        }
        call.Ephemeral("choices", choices.DeepClone());
    }

    private static void ChooseLegendary(Call call)
    {
        var choices = call.Player.Hidden[Claimed]?.AsArray() ?? throw new GameError(400, "There is nothing to choose from");
        call.Ephemeral("reward", Grants.Give(call, At(choices, call.Int("choice"))));
        call.Player.Hidden.Remove(Claimed);
        // Until then the bar stays full, so that whoever has left the choice finds the way back.
        call.Set(call.Character["spendings_tracker"]!.AsObject(), "current_progress", 0);
    }

    private static JsonObject Offer(World world, JsonObject crew, int number)
    {
        var offer = Offers.Crew(world, crew);
        offer["option_id"] = number;
        return offer;
    }

    private static JsonObject At(JsonArray choices, int index) =>
        index >= 0 && index < choices.Count ? choices[index]!.AsObject() : throw new GameError(400, "This is none of the rewards");

    // These ids can be longer than those of other records.
    private static JsonObject? Find(JsonNode? list, string key, string id) =>
        list?.AsArray().FirstOrDefault(record => record![key]!.ToString() == id)?.AsObject();
}
