namespace Game.Archetype;

/// <summary>Waits for a definition.</summary>
public interface IArchetypeCallback
{
    /// <summary>Called once for each request, with null when there is no such definition or it could not be had.</summary>
    void OnArchetypeFetched(Archetype? archetype);
}
