using Game;
using Game.Shop;

/// <summary>
/// Makes one crew member of two, or adds a star for citations. On the left stands the one whom the player came for, and on the
/// right go by those who can be fused with it, and at last the citations.
/// </summary>
public sealed partial class FusionPanel : UIPanel
{
    private const int HighRarity = 3;

    private FusionCrew first = null!;
    private FusionCrew second = null!;
    private ItemDisplay itemDisplay = null!;
    private SceneObject itemGroup = null!;
    private Text itemTxt = null!;
    private SceneObject honorBtn = null!;
    private BuyButton fusionBtn = null!;
    private Text resultName = null!;
    private Text resultLevel = null!;
    private RarityDisplay resultRarity = null!;
    private WebSprite resultPortrait = null!;
    private SceneObject resultSecret = null!;
    private Crew? _contextCrew;

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Fullscreen;

    /// <summary>The one whom the player came for, and those who can be fused with it.</summary>
    public List<Crew> ElligibleCrew { get; private set; } = [];

    /// <summary>On the right there are citations in place of a crew member.</summary>
    public bool ShowingFuseItem => second.Crew is null;

    public int ExpectedLevel => ShowingFuseItem ? First.level : Math.Max(First.level, second.Crew!.level);
    public int ExpectedRarity => Math.Min(First.rarity + (second.Crew?.rarity ?? 1), First.maxRarity);

    private Crew First => first.Crew!;
    private bool IsCrossFusion => second.Crew is { } other && other.archetypeId != First.archetypeId;

    /// <param name="target">Whom the player wants to make better.</param>
    /// <param name="partners">Those with whom that is possible, as <see cref="Crew.FindCrewToFuse"/> gives them.</param>
    /// <param name="onClosed">Gets whoever is there afterwards.</param>
    public static void Show(Crew target, List<Crew>? partners, Action<Crew?>? onClosed) => UIMgr.Instance.EnsurePanel<FusionPanel>(panel =>
    {
        panel.Open(target, partners);
        if (onClosed is not null) panel.LeadBack(() => onClosed(panel._contextCrew));
    });

    public static bool IsCrewFusable(Crew crew) => crew.IsActiveIdle();

    public void Open(Crew target, List<Crew>? partners)
    {
        _contextCrew = target;
        ElligibleCrew = [target, .. partners ?? []];
        (first.listIndex, second.listIndex) = (0, 1);
        ResetStage();
        Open();
    }

    public override void OpenSample()
    {
        var target = Character.Get.crew.MaxBy(crew => IsCrewFusable(crew) ? crew.FindCrewToFuse(includeCrossFuse: true).Count(IsCrewFusable) * 100 + crew.rarity : -1)!;
        Open(target, target.FindCrewToFuse(includeCrossFuse: true));
    }

    public override Action Resumer()
    {
        var (target, partners) = (First, ElligibleCrew[1..]);
        return () => Open(target, partners);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        resultsBoxStartPos = resultsBox.AnchoredPosition;
        first.OnStep.Add(step => Change(first, second, step));
        second.OnStep.Add(step => Change(second, first, step));
    }

    protected override void OnEnter()
    {
        first.HasArrows = ElligibleCrew.Count > 2;
        second.HasArrows = ElligibleCrew.Count > 1;
        sparkles.Play();
        Follow(ShowCards);
    }

    protected override void OnExit()
    {
        _animation?.Kill();
        sparkles.Stop();
        burst.Stop();
        first.Show(null);
        second.Show(null);
        ElligibleCrew = [];
    }

    /// <summary>Citations are given for honour.</summary>
    private void GoToHonorShop() =>
        ShopPanel.OpenAsync(store: ShopPanel.HonorStore, listing: ConfigFromServer.Instance.honorableCitations.Find(citation => citation.rarity == First.maxRarity)?.symbol).Forget();

    // Those on the right have the citations among them.
    private void Change(FusionCrew card, FusionCrew other, int step)
    {
        var count = card == second ? ElligibleCrew.Count + 1 : ElligibleCrew.Count;
        do card.listIndex = (card.listIndex + step + count) % count;
        while (card.listIndex == other.listIndex);
        ShowCards();
        SlideIn(card, step);
    }

    private void ShowCards()
    {
        first.Show(ElligibleCrew[first.listIndex]);
        second.Show(ElligibleCrew.ElementAtOrDefault(second.listIndex));
        itemGroup.SetActive(ShowingFuseItem);
        if (ShowingFuseItem) ShowCitations();
        ShowResult();
    }

    private void ShowCitations()
    {
        var (item, cost, most) = (First.FindCompatibleFuseItem(), First.FuseItemCost, First.maxRarity);
        var owned = item?.Quantity ?? 0;
        // Nobody can collect what there isn't.
        var count = First.HasFuseItems ? $"{FormatUtil.FormatAmount(owned)}/{FormatUtil.FormatAmount(cost)}" : "";
        var color = owned < cost ? Theme.Color("bad") : UIConfig.UIColor.White;
        // The player may have none yet.
        var shown = item ?? new Item { name = LanguageManager.Get("HonorableCitation"), icon = new($"items/consumables/honorable_citation_item_{most - 2}"), rarity = most };
        itemDisplay.Set(shown, owned, color, count, useDefaultClickHandler: item is not null);
        itemTxt.Key = First.HasFuseItems ? "FusionPanel_CitationText" : "FusionPanel_NoCitations";
        honorBtn.SetActive(First.HasFuseItems);
    }

    private void ShowResult()
    {
        resultLevel.SetTextLocalized("FusionPanel_ResultLevel", ExpectedLevel);
        if (IsCrossFusion) resultRarity.SetRarity(1, Math.Min(First.maxRarity + 1, UIConfig.UIColor.RarityColors.Length));
        else resultRarity.SetRarity(ExpectedRarity, First.maxRarity);
        ShowResult(IsCrossFusion ? null : First);
        fusionBtn.SetKey("FuseAction", null);
        fusionBtn.Interactable = IsCrewFusable(First) && (second.Crew is { } other ? IsCrewFusable(other) : HasCitations());
    }

    /// <summary>Null for somebody whom nobody knows yet.</summary>
    private void ShowResult(Crew? result)
    {
        resultName.Value = result?.name ?? LanguageManager.Get("QuestionMark");
        resultPortrait.ImageRef = result?.portrait;
        resultPortrait.Object.SetActive(result is not null);
        resultSecret.SetActive(result is null);
    }

    private bool HasCitations() => First.rarity < First.maxRarity && First.FindCompatibleFuseItem() is { } item && item.Quantity >= First.FuseItemCost;
}
