/// <summary>One of the five, in whatever form the screens show them: a place on the slate, somebody who could take it, or a card on the table.</summary>
public sealed partial class GauntletCrewPrefab : Component
{
    private const double SelectionTime = 0.25;

    private readonly List<SceneObject> featuredSkillImg = [];
    private CrewCard? crewCard;
    private Text? critChance;
    private Text? traits;
    private SceneObject? selected;
    private SceneObject? unselected;
    private SceneObject? filling;
    private SceneObject? photo;
    private WebSprite? figure;

    public Crew? Crew { get; private set; }

    public Signal OnClick { get; } = new();

    /// <summary>Whether the player is choosing somebody for this place.</summary>
    public bool IsBeingFilled { set => filling?.SetActive(value); }

    /// <summary>Gives the place to somebody, or to nobody.</summary>
    public void SetCrew(Crew? crew, ContestData? contest)
    {
        Crew = crew;
        selected?.SetActive(crew is not null);
        unselected?.SetActive(crew is null);
        crewCard?.crew = crew;
        crewCard?.detailsButton?.Setup(typeof(GauntletPanel), crew);
        if (crew is null || contest is null) return;
        ShowChances(crew, contest);
        var skills = crew.GetSkillEntries(includeTiredModifier: true);
        for (var i = 0; i < featuredSkillImg.Count; i++) featuredSkillImg[i].SetActive(i < skills.Length && skills[i].skill == contest.featuredSkill);
    }

    /// <summary>Says how often somebody's rolls will be critical, and why.</summary>
    public void ShowChances(Crew crew, ContestData contest)
    {
        critChance?.Value = FormatUtil.Percent(contest.GetCritChance(crew));
        traits?.Value = string.Join(", ", contest.GetTraitsOnCrew(crew));
        figure?.ImageRef = crew.full_body;
    }

    /// <summary>The photo comes flying and gets its magnet.</summary>
    public void PlaySelection()
    {
        if (photo is null) return;
        photo.Transform.LocalScale = new(1.25f, 1.25f, 1);
        photo.Transform.TweenScale(1, SelectionTime).Ease(Ease.OutBack);
    }

    private void Press() => OnClick.Raise();
}
