namespace Conflict;

/// <summary>The coin above a node of the board: what the challenge asks for or how it went, and what is to be known about it.</summary>
public sealed class ChallengeNode3d : Component
{
    private readonly Image icon = null!;
    private readonly SceneObject waitsMark = null!;
    private readonly SceneObject rewardStar = null!;
    private readonly SceneObject labelGroup = null!;
    private readonly Text labelTxt = null!;
    private readonly SceneObject modifier = null!;
    private readonly Image modifierImg = null!;
    private readonly WebSprite crewPortrait = null!;
    private readonly AnimEventScript effects = null!;
    private readonly SceneObject successParticle = null!;
    private readonly SceneObject failureParticle = null!;
    private readonly SceneObject jackpotParticle = null!;

    public Challenge challenge { get; private set; } = null!;
    public ChallengeResult? result { get; private set; }
    public bool isSelected { get; set; }
    public bool isLocked { get; private set; }

    /// <summary>Whether only earlier challenges open it. What it asks for is no secret then, so that the team can be chosen for it.</summary>
    public bool waitsForOthers => isLocked && challenge.locks.TrueForAll(condition => condition is { requires_success_on_node: true, trait: null, Faction: null });

    /// <summary>Before a run, how likely somebody of the team does it, from 0 to 1.</summary>
    public float chance { get; set; }

    public bool completed => result is not null;
    public Signal<ChallengeNode3d> OnClick { get; } = new();

    public void Init(Challenge shown, IReadOnlyList<Crew?> crew)
    {
        (challenge, result, isSelected) = (shown, null, false);
        ShowLabel(null);
        ShowCrew(null);
        HideModifier();
        ShowHasReward(shown.critical is { CanClaim: true });
        UpdateIcon(crew);
    }

    /// <summary>A lock stays until somebody of the team can open it.</summary>
    public void UpdateIcon(IReadOnlyList<Crew?> crew)
    {
        isLocked = challenge.locks.Count > 0 && !crew.Any(member => member is not null && challenge.GetLockDescription(member) is null);
        ShowIcon();
    }

    public void Unlock()
    {
        isLocked = false;
        ShowIcon();
    }

    public void ShowResult(ChallengeResult outcome)
    {
        (result, isSelected) = (outcome, false);
        ShowHasReward(false);
        HideModifier();
        ShowLabel(null);
        ShowCrew(null);
        ShowIcon();
    }

    /// <summary>Sparks for an outcome that has just come.</summary>
    public void PlayResult() => effects.PlayParticles(result is { success: true } ? successParticle : failureParticle);

    public void JackpotFX() => effects.PlayParticles(jackpotParticle);

    /// <summary>Whoever is trying the challenge stands on the coin; null for nobody.</summary>
    public void ShowCrew(ImageRef? portrait)
    {
        crewPortrait.Object.SetActive(portrait is not null);
        crewPortrait.ImageRef = portrait;
    }

    public void ShowHasReward(bool hasReward) => rewardStar.SetActive(hasReward);

    /// <summary>A challenge that has become harder is bad news.</summary>
    public void ShowModifier(bool positive)
    {
        modifier.SetActive(true);
        (modifierImg.Sprite, modifierImg.Color) = (Sprites.Find(positive ? "triangle_up" : "triangle_down"), Theme.Color(positive ? "bad" : "good"));
        modifier.Rect.PunchScale(new(0.4f, 0.4f, 0), 0.4, 3);
    }

    public void HideModifier() => modifier.SetActive(false);

    /// <summary>The chance of the chosen crew member; null for none.</summary>
    public void ShowLabel(string? text, Color? color = null)
    {
        labelGroup.SetActive(text is not null);
        (labelTxt.Value, labelTxt.Color) = (text ?? "", color ?? Color.White);
    }

    /// <summary>The light of the board shines on the coin.</summary>
    public void ShowState(NodeState state, Color light)
    {
        Object.Get<Box>()!.EdgeColor = light;
        Object.GetOrAdd<CanvasGroup>().Alpha = state == NodeState.Closed ? 0.35f : 1;
    }

    private void ShowIcon()
    {
        (icon.Sprite, icon.Color) = this switch
        {
            { result.success: true } => (Sprites.Find("check"), Theme.Color(result.critical_success ? "rarity-5" : "good")),
            { result: not null } => (Sprites.Find("close"), Theme.Color("bad")),
            { isLocked: true, waitsForOthers: false } => (Sprites.Find("lock"), Theme.Color("muted")),
            _ => (SkillSpriteSet.FindSkillIcon(challenge.skill), SkillSpriteSet.FindSkillColor(challenge.skill)),
        };
        waitsMark.SetActive(result is null && waitsForOthers);
    }

    private void Click() => OnClick.Raise(this);
}
