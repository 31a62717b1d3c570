/*
 * Carries a craft from the press of the button to the next step of the path. CraftItemWithBuff
 * checks the target and asks for payment, ExecuteCraft sends the request, PlayMaking shows the
 * parts going in, and FinishMaking reveals the result and leads one level up. _isMaking spans all
 * of this from the request on and is read by the rest of the panel, which leaves the bench alone
 * meanwhile. CleanupResultsSequence ends that state, and has to run before anything is populated
 * again.
 */
using Game;
using Game.Archetype;

/// <remarks>What "Craft" does.</remarks>
public sealed partial class CraftingPanel
{
    private const double TimeForPart = 0.5;
    private const double TimeForFlash = 0.3;

    private Sequence? _resultsSequence;
    /// <summary>
    /// While this is set, DisplayRecipe does not replace the parts, which the animation still
    /// moves, and GoBackRecipeTree completes the sequence instead of going up.
    /// </summary>
    private bool _isMaking;

    /// <summary>What "Craft" does on a screen where somebody helps.</summary>
    public Action? OwnCraft { get; set; }

    /// <inheritdoc cref="CraftItemWithBuff"/>
    public void CraftItem()
    {
        if (OwnCraft is { } own) own();
        else CraftItemWithBuff(null, 0);
    }

    /// <summary>Makes the target, with its missing parts if they can be made too, or says what is lacking.</summary>
    /// <param name="crewBuff">Who helps.</param>
    /// <param name="consumableId">The item that is used up to help; 0 for none.</param>
    public void CraftItemWithBuff(Crew? crewBuff, long consumableId)
    {
        if (_isMaking || TargetArchetype is not { } target || !HasRecipe(target)) return;
        var craftable = (ICraftableItemArchetype)target;
        Dictionary<int, int> builds = [];
        var isReady = craftable.CanCraft(directly: true);
        // The call also fills builds with the parts to be made and their counts, which only the
        // last branch uses. An item that lacks one part which can be made is not ready but passes
        // here, and so ends in BuildAll.
        if (!ConfigFromServer.RecipeTree.CanCraftIndirectly(target.id, builds: builds) && !isReady) ConfirmationPopupPanel.Tell("MissingComponents", "MissingComponentsMessage");
        else if (craftable.Recipe is { RequiresCrew: true } && crewBuff is null) ConfirmationPopupPanel.Tell("RequiredCrewMissing", "RequiredCrewCrafting");
        else if (isReady) PurchaseCraft(craftable.CraftCost(), oneTap: false);
        else BuildAll(builds, cost => PurchaseCraft(cost, oneTap: true));

        // Nothing is sent until the popup reports completion. A crew id of -1 stands for no
        // helper.
        void PurchaseCraft(Cost? cost, bool oneTap) => PurchasePopupPanel.Build().Cost(cost)
            .OnCompletion(() => ExecuteCraft(target, crewBuff?.id ?? -1, consumableId, oneTap)).Show();
    }

    /// <summary>What an item costs together with the missing parts that have to be made for it.</summary>
    internal static async Task<Cost> CostWithParts(int archetypeId)
    {
        Dictionary<int, int> builds = [];
        // Only builds matters here, so the answer itself is dropped.
        ConfigFromServer.RecipeTree.CanCraftIndirectly(archetypeId, builds: builds);
        return Price(builds, await Task.WhenAll(builds.Keys.Select(id => ArchetypeCache.Get.FetchByIdAsync<ItemArchetype>(id))));
    }

    /// <summary>Asks whether the missing parts are to be made as well.</summary>
    internal static void BuildAll(Dictionary<int, int> builds, Action<Cost> pay) => ItemArchetypeCache.WithArchetypes(builds.Keys, archetypes =>
    {
        var cost = Price(builds, archetypes);
        ConfirmationPopupPanel.Build().TTitle("BuildAllTitle")
            .TMessage("BuildAllConfirm", cost.amount, cost.CurrencyLocalizedName)
            .ConfirmText(LanguageManager.Get("BuildAll")).OnConfirm(() => pay(cost)).Show();
    });

    /// <summary>
    /// Adds up count times craft cost: two parts at 100 and one at 50 make 250. Archetypes that are
    /// null or have no recipe type drop out, and a part without a cost counts as 0. Each remaining
    /// id has to be a key of builds, or the lookup throws.
    /// </summary>
    private static Cost Price(Dictionary<int, int> builds, IEnumerable<Archetype?> archetypes) =>
        new(archetypes.OfType<ICraftableItemArchetype>().Sum(part => builds[part.Id] * (part.CraftCost()?.amount ?? 0)), Currency.Nonpremium);

    private async void ExecuteCraft(ItemArchetype target, int crewBuffId, long consumableId, bool oneTap)
    {
        // Set before the wait, so that a second press is turned away and a change of the inventory
        // does not rebuild the parts.
        _isMaking = true;
        var hash = ((ICraftableItemArchetype)target).Recipe?.validityHash ?? "";
        var reply = await ItemMessages.Craft(target.id, crewBuffId, consumableId, oneTap, hash).SendAsync(lockUI: true);
        // Comes before the check of the target, so that an error is handled even when the player
        // has left during the wait.
        var hasFailed = ErrorPanel.TryHandleError(reply);
        if (!isEntered || target != TargetArchetype) return;
        if (hasFailed)
        {
            // Has to be cleared before Populate, since DisplayRecipe would otherwise keep the old
            // parts.
            _isMaking = false;
            Populate(emphasizeLeaf: false);
            return;
        }
        Rewards.EphemeralResponse result = new();
        reply.DeserializeInto(result);
        PlayMaking(target, result);
    }

    /// <summary>The parts fly into the item, which becomes solid with each.</summary>
    private void PlayMaking(ItemArchetype target, Rewards.EphemeralResponse result)
    {
        Active = false;
        selectedItem.Grow(0);
        _resultsSequence = new Sequence();
        foreach (var (i, part) in _parts.Index())
        {
            // With four parts the item grows to 0.25, 0.5, 0.75 and 1.
            var done = (i + 1f) / _parts.Count;
            // The parts fly one after another, each starting as the one before arrives. Three
            // parts take 1.5, and the flash brings the whole to 1.8.
            _resultsSequence
                .Insert(i * TimeForPart, part.Transform.TweenPosition(selectedItem.Place, TimeForPart).Ease(Ease.InCubic))
                .Insert(i * TimeForPart, part.Transform.TweenScale(0, TimeForPart).Ease(Ease.InCubic))
                .InsertCallback((i + 1) * TimeForPart, () =>
                {
                    selectedItem.Grow(done);
                    selectedItem.Strike();
                });
        }
        _resultsSequence.AppendCallback(selectedItem.Flash).AppendInterval(TimeForFlash).OnComplete(() => FinishMaking(target, result));
    }

    private async void FinishMaking(ItemArchetype target, Rewards.EphemeralResponse result)
    {
        if (useSpecialCookies)
        {
            await SpecialRewardPopup.RevealAsync(popup => popup.ShowItem(target, displayTime: 1));
            if (result.rewards?.loot is [var jackpot, ..])
                await SpecialRewardPopup.RevealAsync(popup => popup.ShowReward(jackpot, displayTime: 1, smallTextKeyOverride: "JackpotReward", playJackpot: true));
            // The player may have left, and come back for something else.
            if (!_isMaking || target != TargetArchetype) return;
        }
        // Has to come first: while _isMaking is set, GoBackRecipeTree would only complete the
        // sequence and return.
        CleanupResultsSequence();
        // With a single step left, GoBackRecipeTree raises OnCraftRoot without populating, so the
        // bench is refreshed here.
        if (_breadcrumbs.Count == 1) Populate(emphasizeLeaf: true);
        GoBackRecipeTree(1, fromCraft: true);
    }

    /// <summary>
    /// Also called by OnExit, when there may be no sequence. Active is restored before _isMaking is
    /// cleared, because the condition reads it.
    /// </summary>
    private void CleanupResultsSequence()
    {
        _resultsSequence?.Kill();
        _resultsSequence = null;
        if (_isMaking && isEntered) Active = true;
        _isMaking = false;
    }
}
