using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>A pack from which the player has yet to take one of those who are in it.</summary>
internal sealed class PackRecord(JsonObject json, Call? call = null) : WireRecord(json, call)
{
    private const string List = "open_packs";

    public PackRecord(int id, IEnumerable<JsonObject> choices) : this(new JsonObject { ["id"] = id, ["bundle"] = "", ["choices"] = new JsonArray([.. choices.Select(choice => choice.DeepClone())]) })
    {
    }

    public JsonArray Choices => Json["choices"]!.AsArray();

    public static void Add(Call call, PackRecord pack) => call.Add(call.Character[List]!.AsArray(), pack);

    public static PackRecord? Find(Call call, int id) => call.Character[List].WithId(id) is { } pack ? new(pack, call) : null;
}
