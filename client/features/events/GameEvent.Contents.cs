/// <summary>The content of the opened phase, by kind.</summary>
public sealed partial class GameEvent
{
    public const string BUNDLE_NAME = "atlas_qvm_icons_info";
    public const string SECONDARY_BUNDLE_NAME = "atlas_qvm_icons2_info";
    public const string ADDITIONAL_BUNDLES = "items_consumables";

    /// <summary>
    /// The kinds' own icons. A content hands its icon to IconUnlessHybrid, which returns it unless
    /// the parent event is a hybrid.
    /// </summary>
    public static readonly ImageRef SHUTTLE_CONTENT_ICON = new("event_faction_missions_icon", BUNDLE_NAME);
    public static readonly ImageRef GATHER_CONTENT_ICON = new("gather_header_icon", BUNDLE_NAME);
    public static readonly ImageRef EXPEDITION_CONTENT_ICON = new("event_expedition_icon", BUNDLE_NAME);
    public static readonly ImageRef SKIRMISH_CONTENT_ICON = new("event_skirmish_icon", SECONDARY_BUNDLE_NAME);
    /// <summary>
    /// Here the prefix is joined into the name itself, giving items_consumables/voyage_event_icon,
    /// and no bundle is passed as a second argument.
    /// </summary>
    public static readonly ImageRef VOYAGE_EVENT_CONTENT_ICON = new(ADDITIONAL_BUNDLES + "/voyage_event_icon");
    public static readonly ImageRef GALAXY_CONTENT_ICON = new(ADDITIONAL_BUNDLES + "/galaxy_event_icon");
    public static readonly ImageRef HYBRID_CONTENT_ICON = new("event_hybrid_icon", SECONDARY_BUNDLE_NAME);

    /// <summary>
    /// Gives none (-1) while there is no content. Otherwise it reads the field that Serialize
    /// fills, not the class of the object: a GalaxyEventContent whose record has not been read yet
    /// still holds 0, which is shuttles.
    /// </summary>
    public EventContentType ContentType => content?.content_type ?? EventContentType.none;

    /// <summary>
    /// These flags all compare the one ContentType value, so at most one is true, and without
    /// content none is.
    /// </summary>
    public bool IsShuttlePhase => ContentType == EventContentType.shuttles;
    public bool IsGatherPhase => ContentType == EventContentType.gather;
    public bool IsExpeditionPhase => ContentType == EventContentType.expedition;
    public bool IsSkirmishPhase => ContentType == EventContentType.skirmish;
    public bool IsVoyagePhase => ContentType == EventContentType.voyage;
    public bool IsGalaxyPhase => ContentType == EventContentType.galaxy;

    /// <summary>
    /// Unlike the flags above, these go by the class that Factory chose. Another kind, or no
    /// content, gives null, so a caller can test and use the result in one step.
    /// </summary>
    public ShuttleEventContent? ShuttleContent => content as ShuttleEventContent;
    public GatherEventContent? GatherContent => content as GatherEventContent;
    public ExpeditionContent? ExpeditionEventContent => content as ExpeditionContent;
    public SkirmishEventContent? SkirmishContent => content as SkirmishEventContent;
    public VoyageEventContent? VoyageContent => content as VoyageEventContent;
    public GalaxyEventContent? GalaxyContent => content as GalaxyEventContent;

    /// <summary>The content, while the phase it belongs to is both opened and running, and among those named.</summary>
    public EventContent? GetPhaseContentStrict(int startPhase, int endPhase) =>
        opened_phase >= startPhase && opened_phase <= endPhase && CurrentPhase?.index == opened_phase ? content : null;

    /// <inheritdoc cref="GetPhaseContentStrict(int, int)"/>
    public T? GetPhaseContentStrict<T>(int startPhase, int endPhase) where T : EventContent => GetPhaseContentStrict(startPhase, endPhase) as T;

    /// <inheritdoc cref="GetPhaseContentStrict(int, int)"/>
    public T? GetPhaseContentStrict<T>(int phase) where T : EventContent => GetPhaseContentStrict<T>(phase, phase);

    /// <summary>Leads to what there is to do, as long as it counts.</summary>
    public void OpenContentUI()
    {
        // Which panel opens is up to the override in the content's class; the base version does
        // nothing, and neither does a missing content.
        if (IsPhaseOpen) content?.OpenUI();
        else ShowPhaseComplete(this);
    }
}
