using Game;

/// <summary>One side of a fusion: somebody, and arrows that lead to the next.</summary>
public sealed class FusionCrew : Component
{
    private CrewCard card = null!;
    private WebSprite figure = null!;
    private SceneObject crewGroup = null!;
    private Text statusText = null!;
    private Button shuttleBtn = null!;
    private Button leftBtn = null!;
    private Button rightBtn = null!;

    /// <summary>Whether the figure looks to the other side.</summary>
    public bool isMirrored { get; set; }

    /// <summary>The place in the list of those who can be fused.</summary>
    public int listIndex { get; set; }

    /// <summary>-1 for the one before, 1 for the next.</summary>
    public Signal<int> OnStep { get; } = new();

    public Crew? Crew => card.crew;

    public bool HasArrows
    {
        set
        {
            leftBtn.Object.SetActive(value);
            rightBtn.Object.SetActive(value);
        }
    }

    /// <summary>Nobody leaves the place to something else.</summary>
    public void Show(Crew? crew)
    {
        crewGroup.SetActive(crew is not null);
        card.crew = crew;
        figure.ImageRef = crew?.full_body;
        if (crew is null) return;
        statusText.Key = crew switch
        {
            { ActiveStatus: CrewActiveStatus.OnVoyage } => "FusionPanel_StatusVoyage",
            { ActiveStatus: CrewActiveStatus.OnShuttle } => "FusionPanel_StatusShuttle",
            { PassiveStatus: CrewPassiveStatus.InBattleStation } => "FusionPanel_StatusBattleStation",
            _ => "FusionPanel_StatusAvailable",
        };
        shuttleBtn.Object.SetActive(crew.ActiveStatus == CrewActiveStatus.OnShuttle);
        statusText.Color = crew.IsActiveIdle() ? Theme.Color("good") : Theme.Color("bad");
    }

    protected override void OnCreated() => figure.Transform.LocalScale = new(isMirrored ? -1 : 1, 1, 1);

    private void Previous() => OnStep.Raise(-1);

    private void Next() => OnStep.Raise(1);

    private void GoToShuttle()
    {
        if (Crew is null || Character.Get.FindShuttleAdventureOccupyingCrew(Crew) is not { } shuttle) return;
        // A shuttle that is back is unloaded in the bay.
        if (shuttle.state == Shuttle.State.Completed) UIMgr.Instance.GotoPanel<ShuttleBayPanel>();
        else ShuttlePanel.Show(shuttle);
    }
}
