/*
 * Builds the requests that read and change pins, and leaves sending to the caller. Refresh is a
 * GET, and the others are POSTs. Feature pins carry the number of a Feature, with a crew id for
 * ordinary crew and an archetype id for frozen crew. Stasis pins name no feature, so an archetype
 * id is enough for them.
 */
namespace Game.PinnedCrew;

/// <summary>The replies carry the pins as they are then.</summary>
public static class PinnedCrewMessages
{
    public static NetMsg.Builder Refresh() => NetMsg.Get("pinned_crew/refresh");

    public static NetMsg.Builder Pin(int featureId, int crewId) => NetMsg.Post("pinned_crew/pin").Param("feature_id", featureId).Param("crew_id", crewId);

    public static NetMsg.Builder Unpin(int featureId, int crewId) => NetMsg.Post("pinned_crew/unpin").Param("feature_id", featureId).Param("crew_id", crewId);

    public static NetMsg.Builder PinFrozen(int featureId, int archetypeId) =>
        NetMsg.Post("pinned_crew/pin_frozen").Param("feature_id", featureId).Param("archetype_id", archetypeId);

    public static NetMsg.Builder UnpinFrozen(int featureId, int archetypeId) =>
        NetMsg.Post("pinned_crew/unpin_frozen").Param("feature_id", featureId).Param("archetype_id", archetypeId);

    public static NetMsg.Builder StasisPin(int archetypeId) => NetMsg.Post("pinned_crew/stasis_pin").Param("archetype_id", archetypeId);

    public static NetMsg.Builder StasisUnpin(int archetypeId) => NetMsg.Post("pinned_crew/stasis_unpin").Param("archetype_id", archetypeId);
}
