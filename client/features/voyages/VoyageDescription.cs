/*
 * Holds the record of a voyage on offer: its seats, skills, ship trait and possible rewards.
 * Serialize moves the fields between the record and the stream; VoyageService finds a description
 * by symbol, and VoyageMessages.Start checks IsVoyageEvent to decide whether to add the event's
 * instance and phase.
 */
[assembly: NetMsg.ObjectType<ServerState.Voyage.VoyageDescription>]

namespace ServerState.Voyage;

/// <summary>A voyage that the player can start.</summary>
public sealed class VoyageDescription : NetMsg.RootObject, ISerializable
{
    public int id;
    public string? symbol;
    public string? name;
    public string? description;
    public string? shipTrait;
    public VoyageOrdersSkills? orderSkills;
    public List<VoyageCrewSlot> crewSlots = [];
    public List<Reward> potentialRewards = [];
    /// <summary>The chance of a lucky roll in an encounter, by the number of traits that fit.</summary>
    public Dictionary<string, int> critCalcTable = [];
    public Voyage.VoyageType voyageType;

    public bool IsVoyageEvent => voyageType == Voyage.VoyageType.VoyageEvent;
    public bool IsVoyageCommon => voyageType == Voyage.VoyageType.Common;

    public override string GetObjectTypeName() => "voyage_description";

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("id", ref id);
        s.Serialize("symbol", ref symbol);
        s.Serialize("name", ref name);
        s.Serialize("description", ref description);
        s.Serialize("ship_trait", ref shipTrait);
        s.Serialize("skills", ref orderSkills);
        s.SerializeList("crew_slots", ref crewSlots);
        s.SerializeList("potential_rewards", ref potentialRewards);
        s.SerializeOrEmpty("crit_chances", ref critCalcTable);
        // Shares the voyage's own conversion, because the server's names differ from the enum's:
        // "encounter" is second in its list and so becomes VoyageEvent.
        Voyage.SerializeType(s, ref voyageType);
        // Comes last, so that all fields are read before it runs.
        if (s.isLoading) AfterLoad();
    }
}
