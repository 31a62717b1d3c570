using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>What the next scan costs, and how likely it finds a crate.</summary>
internal sealed class ScansRecord(JsonObject json, JsonObject config, Call call) : WireRecord(json, call)
{
    /// <summary>How many have been paid for since the price was low.</summary>
    public int Paid { get => Json.Int("cost_step"); set => Set("cost_step", value); }
    public int Price => config["ism_subcoin_cost"].Ints().Take(Paid + 1).Last();

    /// <summary>When it is low again, and after how long each time.</summary>
    public DateTimeOffset Reset { get => MomentOf("seconds_to_reset")!.Value; set => Set("seconds_to_reset", Moment.CountDown(value)); }
    public TimeSpan Period => TimeSpan.FromSeconds(Json.Int("seconds_in_reset_period"));

    /// <summary>That of a crate, from 0 to 1.</summary>
    public double Chance { get => Json.Number("critical_success_chance"); set => Set("critical_success_chance", value); }

    public static ScansRecord Of(Call call)
    {
        var root = call.Player["scanning_root"];
        return new(root["scanning_status"]!.AsObject(), root["config"]!.AsObject(), call);
    }
}
