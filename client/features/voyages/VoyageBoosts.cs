using Game.Archetype;

namespace ServerState.Voyage;

/// <summary>For a while, a voyage meets no enemies.</summary>
public sealed class EncounterSkipBoost : ISerializable
{
    /// <summary>The boost lasts until the voyage has gone on for this many seconds.</summary>
    public int boost_duration;
    /// <summary>The item that gave the boost.</summary>
    public VoyageConsumableArchetype? boost_archetype;

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("boost_duration", ref boost_duration);
        s.Serialize("boost_archetype", ref boost_archetype);
    }
}

public sealed class FastForwardBoost : ISerializable
{
    /// <summary>The antimatter that the voyage is expected to have left afterwards.</summary>
    public int estimated_hp;

    public void Serialize(IStreamSerializer s) => s.Serialize("estimated_hp", ref estimated_hp);
}
