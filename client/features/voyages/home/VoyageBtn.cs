/*
 * Shows a voyage on the home screen as a ring, an icon and a line of text. Show and SetState run
 * again when one of Changes is raised; SetState reads Voyage, has StateOf reduce it to one state
 * and derives every visible part from that. Subclasses swap the voyage by overriding the property
 * and keep the drawing.
 */
using ServerState.Voyage;
using Voyages;

/// <summary>How a voyage stands: its ring is the antimatter that is left.</summary>
[HomePart(HomeArea.Rows, 10)]
public class VoyageBtn : Component, IHomePart
{
    private readonly Box ring = null!;
    private readonly Image icon = null!;
    private readonly Text value = null!;
    private readonly NotificationIcon notificationIcon = null!;

    /// <summary>
    /// The seconds are needed because the countdown, and the end of a recall, come from time
    /// passing.
    /// </summary>
    public virtual ISignal?[] Changes => [VoyageService.Instance.Changed, Character.Get.LevelChanged, Seconds.Passed];

    public VoyageHUDBtnState State { get; private set; }

    /// <summary>Of the ring while all is well.</summary>
    public Color CalmColor { get; set; } = Theme.Color("accent");

    /// <summary>The voyage, until what it has brought is unloaded.</summary>
    protected virtual Voyage? Voyage => VoyageService.Instance.FindActiveCommon() ?? VoyageService.Instance.FindCompletedCommon();

    public virtual bool Show()
    {
        // State is brought up to date even if the part then stays hidden.
        SetState();
        return Account.Instance.npe_complete && !GamePlaces.Get<VoyagesPlace>().IsLocked;
    }

    public void SetState()
    {
        var voyage = Voyage;
        State = StateOf(voyage);
        // A null voyage always gives Ready, so the other branches may rely on it being there. A
        // null key means that a time is shown instead of a fixed text.
        var (key, color, sprite) = State switch
        {
            VoyageHUDBtnState.Ready => ("VoyageStart", Theme.Color("main"), "plus"),
            VoyageHUDBtnState.Dilemma => (voyage!.IsVoyageEvent() ? "VoyageEncounterAvailable" : "VoyageDilemmaAvailable", Theme.Color("main"), "dilemma"),
            VoyageHUDBtnState.Death or VoyageHUDBtnState.Dying => ("VoyageSystemFailure", Theme.Color("bad"), "voyage"),
            VoyageHUDBtnState.Completed => ("VoyageCollect", Theme.Color("main"), "chest_open"),
            VoyageHUDBtnState.Recalling => (null, Theme.Color("science"), "voyage"),
            _ => (null, CalmColor, "voyage"),
        };
        if (key is not null) value.Key = key;
        else value.Value = Timestamp.FormatSecondsFromNow((int)(State == VoyageHUDBtnState.Recalling ? voyage!.recallTimeLeft : voyage!.duration));
        value.Color = State is VoyageHUDBtnState.Death or VoyageHUDBtnState.Dying ? color : Theme.Color("text");
        (icon.Sprite, icon.Color, ring.Color) = (Sprites.Get(sprite), color, color);
        // The check of maxHp applies to all three states and prevents a division by zero. With 150
        // of 600 left the ring is a quarter full; in the remaining states it is full.
        ring.Amount = State is VoyageHUDBtnState.InProgress or VoyageHUDBtnState.Dying or VoyageHUDBtnState.Death && voyage!.maxHp > 0 ? (float)voyage!.hp / voyage.maxHp : 1;
        notificationIcon.Calls = State is not VoyageHUDBtnState.Ready;
        // A voyage that merely runs or returns counts 0. Ready counts 1, though Calls is off for
        // it.
        notificationIcon.SetCount(State is VoyageHUDBtnState.InProgress or VoyageHUDBtnState.Recalling ? 0 : 1);
    }

    protected virtual void Open() => GamePlaces.Get<VoyagesPlace>().Open();

    /// <summary>
    /// The order matters: a voyage that waits for a decision is a Dilemma even when its antimatter
    /// is nearly gone. With an indicator of 20, 21 is still InProgress and 20 is Dying. A recall
    /// counts as Completed once its time is up, and no voyage or any other state is Ready.
    /// </summary>
    private static VoyageHUDBtnState StateOf(Voyage? voyage) => voyage?.state switch
    {
        Voyage.State.started when voyage.WaitsForDecision => VoyageHUDBtnState.Dilemma,
        Voyage.State.started => voyage.hp > VoyageService.Instance.VoyagesDyingIndicator ? VoyageHUDBtnState.InProgress : VoyageHUDBtnState.Dying,
        Voyage.State.failed => VoyageHUDBtnState.Death,
        Voyage.State.recalled => voyage.recallTimeLeft > 0 ? VoyageHUDBtnState.Recalling : VoyageHUDBtnState.Completed,
        Voyage.State.completed => VoyageHUDBtnState.Completed,
        _ => VoyageHUDBtnState.Ready,
    };
}
