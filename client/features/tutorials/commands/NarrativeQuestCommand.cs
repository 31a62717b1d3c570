using Core.Spew;

/// <summary>A dialogue of several screens. Where it goes from each, the screen says, or else the answer.</summary>
[TutorialCommandType("narrative")]
public sealed partial class NarrativeQuestCommand : TutorialCommand
{
    private const int EntryId = 1;
    private const int None = -1;

    private string? style;
    private List<NarrativeTutorialState> states = [];

    public override void Serialize(IStreamSerializer s)
    {
        s.Serialize("style", ref style);
        s.SerializeList("states", ref states);
    }

    public override void Execute(Action onComplete)
    {
        Show(Find(EntryId) ?? throw new InvalidOperationException("no entry point for narrative tutorial"));
        // Also for a player who leaves the dialogue early.
        UIMgr.Instance.EnsurePanel<MissionResponsePanel>(panel => panel.AddExitAction(onComplete));
    }

    private void Show(NarrativeTutorialState state) => MissionResponsePanel.ShowConfirm(new()
    {
        speakerImage = state.speaker_image,
        speakerName = state.speaker_name,
        text = state.message,
        responses = state.responses?.ConvertAll(response => response.message ?? ""),
        isContinuum = style == "continuum",
        doNotClose = true,
        onResponse = answer => Follow(state, answer),
    });

    private void Follow(NarrativeTutorialState state, int answer)
    {
        var id = state.next != None ? state.next : state.responses?.ElementAtOrDefault(answer)?.next ?? None;
        if (id != None && Find(id) is { } next && next != state)
        {
            TutorialLogger.Log("Narrative dialog - next started");
            Show(next);
            return;
        }
        // With a fault in it the dialogue ends as well, or the player would be stuck.
        if (id == None) TutorialLogger.Log("Narrative dialog - finished");
        else Log.Error(string.Format(null, Find(id) is null ? "undefined state id in narrative tutorial {0}" : "cant be the same state {0}", id));
        UIMgr.Instance.ClosePanel<MissionResponsePanel>();
    }

    private NarrativeTutorialState? Find(int id) => states.Find(state => state.id == id);
}
