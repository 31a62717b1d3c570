/*
 * Answers the client's requests for settings out of the world's data. The full configuration is a
 * copy, to which the recipe tree, the training items, the citations and the announcements of
 * Openings are added before it is sent. Both routes wrap their result through Answer as an
 * "update" of "config", but the first alone is open without a token.
 */
using System.Text.Json.Nodes;

namespace LocalServer.Areas;

/// <summary>The settings that are the same for every player. Nobody has signed in when the client first asks.</summary>
internal static class ConfigArea
{
    public static void Map(Routes routes)
    {
        routes.Get("config", Config,
            "platform", "device_type", "device_model", "device_mem_onboard",
            "gfx_device_id", "gfx_device_name", "gfx_vendor", "gfx_version", "gfx_memory", "gfx_shader_level",
            "cpu_processor_count", "cpu_processor_type", "screen_size_inches", "client_version", "platform_folder").WithoutToken();
        routes.Get("config/platform", call => Answer(call, new JsonObject
        {
            ["id"] = call.World["config"]["id"]!.DeepClone(),
            ["platform"] = call.World["platform"].DeepClone(),
        }));
    }

    private static void Config(Call call)
    {
        // The copy keeps the additions below out of the world's data, which later requests read
        // too.
        var config = call.World["config"].DeepClone();
        config["craft_config"]!["recipe_tree"] = Recipes.Tree(call.World);
        config["crew_exp_trainings"] = Archetypes.Items(call.World, ItemType.Training);
        config["honorable_citations"] = Archetypes.Items(call.World, ItemType.Citation);
        Openings.Announce(call, config);
        Answer(call, config);
    }

    private static void Answer(Call call, JsonNode config) => call.Answer = new JsonArray(new JsonObject { ["action"] = "update", ["config"] = config });
}
