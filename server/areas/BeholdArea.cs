using System.Text.Json.Nodes;

namespace LocalServer.Areas;

/// <summary>Rewards of which the player takes one.</summary>
internal static class BeholdArea
{
    public static void Map(Routes routes) => routes.Post("behold_reward/choose_option", Choose, "id", "option_id");

    private static void Choose(Call call)
    {
        var roll = Find(call.Character["behold_reward_rolls"], "id", call.Text("id")) ?? throw new GameError(400, "There is nothing to choose from");
        var option = Find(roll["options"], "option_id", call.Text("option_id")) ?? throw new GameError(400, "This is none of the rewards");
        Grants.Answer(call, option);
        call.Remove(roll);
    }

    // These ids can be longer than those of other records.
    private static JsonObject? Find(JsonNode? list, string key, string id) =>
        list?.AsArray().FirstOrDefault(record => record![key]!.ToString() == id)?.AsObject();
}
