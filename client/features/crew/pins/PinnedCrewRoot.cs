using Core.GameServer.Net;

[assembly: NetMsg.ObjectType<Game.PinnedCrew.PinnedCrewRoot>]

namespace Game.PinnedCrew;

/// <summary>The crew members that the player has pinned, for each feature in the order in which pickers show them.</summary>
public sealed partial class PinnedCrewRoot : NetMsg.RootObject, ISerializable
{
    public const string TypeSymbol = "pinned_crew_root";

    /// <summary>The place of those that are not pinned: behind all others.</summary>
    public const int NotPinned = int.MaxValue;

    private List<FeaturePinnedCrewList>? featureList;

    /// <summary>Empty until the server has sent it.</summary>
    public static PinnedCrewRoot Get => NetMsg.GetFirstAvailableInstance<PinnedCrewRoot>(TypeSymbol);

    public override string GetObjectTypeName() => TypeSymbol;

    public IReadOnlyList<int> GetPinnedCrewIds(Feature feature) => Find((int)feature)?.crewIdList ?? [];
    public IReadOnlyList<int> GetPinnedFrozenArchetypeIds(Feature feature) => Find((int)feature)?.frozenArchetypeIdList ?? [];

    public bool IsPinnedToFeature(int crewId, Feature feature) => GetPinOrder(crewId, feature) != NotPinned;
    public bool IsFrozenPinnedToFeature(int archetypeId, Feature feature) => GetFrozenPinOrder(archetypeId, feature) != NotPinned;

    public int GetPinOrder(int crewId, Feature feature) => PlaceIn(Find((int)feature)?.crewIdList, crewId);
    public int GetFrozenPinOrder(int archetypeId, Feature feature) => PlaceIn(Find((int)feature)?.frozenArchetypeIdList, archetypeId);

    public void Serialize(IStreamSerializer s)
    {
        var isPartial = false;
        if (s.isLoading) s.Serialize("partial_update", ref isPartial);
        if (isPartial)
        {
            List<FeaturePinnedCrewList>? changed = [];
            s.SerializeList("features", ref changed);
            ApplyPartialUpdate(changed);
        }
        else s.SerializeList("features", ref featureList);
        if (s.isLoading) Notify();
    }

    public static void Notify() => EventBuffer.TryNotify(typeof(PinnedCrewRoot));

    internal static int PlaceIn(List<int>? pins, int id) => pins?.IndexOf(id) is { } place and >= 0 ? place : NotPinned;

    /// <summary>Each feature that it names has the pins of the update, and no others.</summary>
    private void ApplyPartialUpdate(List<FeaturePinnedCrewList>? update)
    {
        featureList ??= [];
        foreach (var changed in update ?? [])
        {
            if (changed is null) continue;
            if (Find(changed.featureId) is { } known) (known.crewIdList, known.frozenArchetypeIdList) = (changed.crewIdList, changed.frozenArchetypeIdList);
            else featureList.Add(changed);
        }
    }

    // Cards ask for it while lists scroll.
    private FeaturePinnedCrewList? Find(int featureId)
    {
        if (featureList is null) return null;
        foreach (var pins in featureList)
            if (pins?.featureId == featureId) return pins;
        return null;
    }
}
