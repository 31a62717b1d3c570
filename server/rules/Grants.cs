using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>Gives the player rewards.</summary>
internal static class Grants
{
    /// <summary>Gives a reward, and answers with it as the client shows it: with the id of the record that it became, if it did.</summary>
    public static JsonObject Give(Call call, JsonObject reward)
    {
        var granted = reward.DeepClone().AsObject();
        var quantity = reward.Int("quantity");
        switch (reward.Text("type"))
        {
            case "currency":
                var currency = reward.Text("symbol") == "nonpremium" ? "money" : reward.Text("symbol");
                call.Set(call.Account, currency, call.Account.Int(currency) + quantity);
                break;
            case "crew":
                var member = Records.Crew(call.World, call.World["crew"].WithId(reward.Int("id"))!, call.Player.NextId(), rarity: 1, level: 1);
                call.Add(call.Character["crew"]!.AsArray(), member);
                granted["instance"] = new JsonObject { ["id"] = member.Int("id") };
                break;
            case "item" or "schematic":
                GiveItem(call, call.World.Find("items", reward.Text("symbol"))!, quantity);
                break;
            default:
                throw new InvalidOperationException($"Nobody has said how to give a {reward.Text("type")}");
        }
        return granted;
    }

    /// <summary>Takes the price of something, or refuses when the player has less.</summary>
    public static void Pay(Call call, JsonObject cost)
    {
        var currency = cost.Text("currency") switch
        {
            "NonPremium" => "money",
            "PremiumPurchasable" => "premium_purchasable",
            "PremiumEarnable" => "premium_earnable",
            "Honor" => "honor",
            var other => throw new InvalidOperationException($"Nobody has said how to pay in {other}"),
        };
        if (call.Account.Int(currency) < cost.Int("amount"))
            throw new GameError(400, "You don't have enough");
        call.Set(call.Account, currency, call.Account.Int(currency) - cost.Int("amount"));
    }

    private static void GiveItem(Call call, JsonObject archetype, int quantity)
    {
        var items = call.Character["items"]!.AsArray();
        if (items.Select(item => item!.AsObject()).FirstOrDefault(item => item.Int("archetype_id") == archetype.Int("id")) is { } stack)
            call.Set(stack, "quantity", stack.Int("quantity") + quantity);
        else
            call.Add(items, Records.Item(archetype, call.Player.NextId(), quantity));
    }
}
