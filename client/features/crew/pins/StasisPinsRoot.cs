/*
 * Keeps the archetype ids that are pinned in the stasis vault, and finds an archetype's order by
 * its place in that list. Loading replaces the list and then notifies whoever follows this type,
 * so that they read it again.
 */
using Core.GameServer.Net;

[assembly: NetMsg.ObjectType<Game.PinnedCrew.StasisPinsRoot>]

namespace Game.PinnedCrew;

/// <summary>The crew members that come first in the stasis vault, by archetype.</summary>
public sealed class StasisPinsRoot : NetMsg.RootObject, ISerializable
{
    public const string TypeSymbol = "pinned_stasis_vault_root";

    private List<int>? archetypeList;

    /// <summary>Empty until the server has sent it.</summary>
    public static StasisPinsRoot Get => NetMsg.GetFirstAvailableInstance<StasisPinsRoot>(TypeSymbol);

    public override string GetObjectTypeName() => TypeSymbol;

    /// <summary>
    /// A list that hasn't been loaded reads as empty, so callers needn't check for null.
    /// </summary>
    public IReadOnlyList<int> GetArchetypeList() => archetypeList ?? [];

    public bool isPinned(int archetypeId) => GetPinOrder(archetypeId) != PinnedCrewRoot.NotPinned;

    public int GetPinOrder(int archetypeId) => PinnedCrewRoot.PlaceIn(archetypeList, archetypeId);

    public void Serialize(IStreamSerializer s)
    {
        s.SerializeList("archetype_ids", ref archetypeList);
        // Writing the list out changes nothing, so it notifies nobody.
        if (s.isLoading) Notify();
    }

    public static void Notify() => EventBuffer.TryNotify(typeof(StasisPinsRoot));
}
