/*
 * Turns a dispute, a mission, a quest or a shuttle adventure into one kind of marker with a type,
 * an id, a state and a position. The public constructors that take a source all pass through the
 * private one, which sets these four. Serialize instead exchanges the marker's identity and
 * whether it was visited, and Visit records a first look.
 */
using State = MapCallToActionPrefab.State;

/// <summary>Draws the player's eye to something on the star map.</summary>
public sealed class NavMapCallToAction : NetMsg.RootObject, ISerializable
{
    public enum ExternalType
    {
        dispute,
        mission,
        quest,
        shuttle,
    }

    public int id;
    /// <summary>The id of what is marked, of the kind that the type tells.</summary>
    public int externalId;
    public ExternalType externalType;
    public bool visited;
    public State state;
    public Vector2 position;

    /// <summary>It has been played to its end, and waits only for those who want to do better.</summary>
    public bool IsOver { get; }

    /// <summary>
    /// Leaves the fields to Serialize, which doesn't cover state, position or IsOver.
    /// </summary>
    public NavMapCallToAction() { }
    public NavMapCallToAction(Dispute dispute) : this(ExternalType.dispute, dispute.id, State.InProgress, dispute.marker) { }
    /// <summary>
    /// Shares the dispute type with a running dispute; only IsOver tells the two apart.
    /// </summary>
    public NavMapCallToAction(Dispute.History history) : this(ExternalType.dispute, history.id, State.InProgress, history.marker) => IsOver = true;
    /// <summary>
    /// A completed mission is InProgress as well, since only an unstarted one counts as new, so
    /// check IsOver too.
    /// </summary>
    public NavMapCallToAction(Mission mission)
        : this(ExternalType.mission, mission.id, StateOf(mission.state == Mission.State.Unstarted), mission.marker) => IsOver = mission.state == Mission.State.Completed;
    /// <summary>
    /// A quest has no marker of its own and stands at its system. If the place or the system isn't
    /// found, the position is (0, 0).
    /// </summary>
    public NavMapCallToAction(Quest quest)
        : this(ExternalType.quest, quest.id, StateOf(quest.status == Quest.Status.Unstarted), PositionOf(quest.FindPlace()?.FindSystem())) { }

    public NavMapCallToAction(ShuttleAdventure adventure) : this(ExternalType.shuttle, adventure.id, State.InProgress, new(adventure.x, adventure.y)) { }

    private NavMapCallToAction(ExternalType type, int id, State state, Vector2 position) =>
        (externalType, externalId, this.state, this.position) = (type, id, state, position);

    public override string GetObjectTypeName() => "navmap_pois";

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("id", ref id);
        s.SerializeEnum("external_type", ref externalType);
        s.Serialize("external_id", ref externalId);
        s.Serialize("visited", ref visited);
        if (s.isLoading) AfterLoad();
    }

    /// <summary>
    /// Only the first call has an effect, so repeated looks don't dispatch again. It changes local
    /// state and sends no request.
    /// </summary>
    public void Visit()
    {
        if (visited) return;
        visited = true;
        CallToActionManager.DispatchNotificationChange();
    }

    private static State StateOf(bool isNew) => isNew ? State.New : State.InProgress;
    private static Vector2 PositionOf(NavMap.System? system) => system is null ? default : new(system.x, system.y);
}
