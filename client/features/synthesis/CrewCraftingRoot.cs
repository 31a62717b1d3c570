using Core.GameServer.Net;

[assembly: NetMsg.ObjectType<Game.CrewCrafting.CrewCraftingRoot>]

namespace Game.CrewCrafting;

/// <summary>What it takes to make crew members of keystones.</summary>
public sealed class CrewCraftingRoot : NetMsg.RootObject, ISerializable
{
    public const string TypeSymbol = "crew_crafting_root";

    public int id;
    public Config config = new();
    public Env env = new();
    public Energy? energy;

    /// <summary>Empty until the server has sent it.</summary>
    public static CrewCraftingRoot Get() => NetMsg.GetFirstAvailableInstance<CrewCraftingRoot>(TypeSymbol);

    public override string GetObjectTypeName() => TypeSymbol;

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("id", ref id);
        s.SerializeOrEmpty("config", ref config);
        s.SerializeOrEmpty("env", ref env);
        s.Serialize("energy", ref energy);
        if (s.isLoading) AfterLoad();
    }
}

/// <summary>What else the feature has to know.</summary>
public sealed class Env : ISerializable
{
    private List<string>? crewSourceStores = [];

    /// <summary>The stores whose packs may hold crew members.</summary>
    public IReadOnlyList<string> CrewSourceStores => crewSourceStores ?? [];

    public void Serialize(IStreamSerializer s) => s.SerializeList("crew_source_stores", ref crewSourceStores);
}
