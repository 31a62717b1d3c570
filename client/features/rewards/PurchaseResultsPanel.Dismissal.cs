using Game;
using Game.Archetype;

/// <remarks>Dismissing the crew that has just come, for honor.</remarks>
public sealed partial class PurchaseResultsPanel
{
    private CanvasGroup dismissBtnGrp = null!;
    private Button btnDismissAllCrew = null!;
    private Button btnDismissFullyFusedCrew = null!;
    private ItemDisplay dismissAllBtnItemDisplay = null!;
    private ItemDisplay dismissFullyFusedBtnItemDisplay = null!;

    private HashSet<string> _frozenCrewSymbols = [];
    private HashSet<string>? _cachedFullyFusedSymbols;

    /// <summary>The crew members on the page, with their places among the results.</summary>
    private IEnumerable<(int Index, OwnedCrew Crew)> CrewOfPage => Enumerable.Range(_currIndex, PageEnd - _currIndex)
        .Select(index => (Index: index, Crew: _purchaseResults[index] is { type: Reward.Type.crew } reward ? reward.instance?.GetCrew() : null))
        .Where(result => result.Crew is { inBuyBackState: false })
        .Select(result => (result.Index, result.Crew!));

    private static async Task<HashSet<string>> GetFrozenCrewSymbolsAsync()
    {
        var frozen = Character.Get.storedImmortals;
        foreach (var copy in frozen) copy.FetchArchetype();
        await ArchetypeCache.Get.WaitForCompleteAsync();
        return [.. frozen.Select(copy => copy.Archetype?.Symbol).OfType<string>()];
    }

    /// <summary>
    /// Everybody whom the player has raised as far as possible already, or keeps frozen: further copies are of no use. Of those
    /// with a single star a second copy is.
    /// </summary>
    private HashSet<string> GetFullyFusedCrewsSymbols()
    {
        if (!Account.Instance.environment.dismissFullyFusedCrewEnabled) return [];
        if (_cachedFullyFusedSymbols is { } known) return known;
        var seen = new HashSet<string>();
        HashSet<string> fused = [.. _frozenCrewSymbols];
        foreach (var member in Character.Get.crew.Where(member => !member.inBuyBackState))
        {
            var isFirst = seen.Add(member.symbol);
            if (member.maxRarity == 1 ? !isFirst : member.rarity >= member.maxRarity) fused.Add(member.symbol);
        }
        return _cachedFullyFusedSymbols = fused;
    }

    /// <summary>Those of the page who are of no use. The best copy of each stays, unless there is a frozen one.</summary>
    private List<(int Index, OwnedCrew Crew)> FindFullyFused()
    {
        var fused = GetFullyFusedCrewsSymbols();
        return [.. CrewOfPage.Where(result => fused.Contains(result.Crew.symbol) && (_frozenCrewSymbols.Contains(result.Crew.symbol) || result.Crew != FindBest(result.Crew.symbol)))];
    }

    private static OwnedCrew? FindBest(string symbol) =>
        Character.Get.crew.Where(member => member.symbol == symbol && !member.inBuyBackState).MaxBy(member => (member.rarity, member.level, member.xp, member.id));

    private void HideDismissal() => dismissBtnGrp.SetVisible(false);

    private void RecalculateBtnDismissCrewActive()
    {
        var all = CrewOfPage.ToList();
        if (!Account.Instance.npe_complete || all.Count == 0)
        {
            HideDismissal();
            return;
        }
        var spare = FindFullyFused();
        // Somebody who has come alone, and is of use, is hardly sent away at the door. The card still offers it. And one button is enough for the same crew.
        if (all.Count == 1 || spare.Count == all.Count) all.Clear();
        ShowTotal(btnDismissAllCrew, dismissAllBtnItemDisplay, all);
        ShowTotal(btnDismissFullyFusedCrew, dismissFullyFusedBtnItemDisplay, spare);
        if (dismissBtnGrp.Alpha > 0) return;
        dismissBtnGrp.SetVisible(true);
        dismissBtnGrp.Alpha = 0;
        dismissBtnGrp.TweenAlpha(1, FadeTime).Ease(Ease.Linear);
    }

    private static void ShowTotal(Button button, ItemDisplay display, List<(int Index, OwnedCrew Crew)> crew)
    {
        button.Object.SetActive(crew.Count > 0);
        if (crew.Count == 0) return;
        display.Set(DismissalQuestion.TotalOf([.. crew.Select(result => result.Crew)]));
    }

    private void SellAllCrewRewards() => DismissCrew([.. CrewOfPage]).Forget();

    private void DismissFullyFusedCrew() => DismissCrew(FindFullyFused()).Forget();

    private async Task DismissCrew(List<(int Index, OwnedCrew Crew)> crew)
    {
        if (crew.Count == 0 || !await DismissalQuestion.AskAsync([.. crew.Select(result => result.Crew)]) || !isEntered) return;
        var reply = await CrewMessages.SellMany(crew.Select(result => result.Crew.id)).SendAsync(lockUI: true);
        if (ErrorPanel.TryHandleError(reply)) return;
        var loot = Ephemeral.DeserializeResponse<Rewards>("rewards", reply).loot ?? [];
        for (var i = 0; i < crew.Count; i++)
        {
            var (index, member) = crew[i];
            // The player may have left meanwhile.
            if (index >= _purchaseResults.Count) return;
            _purchaseResults[index] = loot.Count == crew.Count ? loot[i] : MakeHonor(member, isPaid: loot.Count > 0);
            ShowResult(index);
        }
        RecalculateBtnDismissCrewActive();
        if (loot.Count == 0) return;
        var total = loot[0].ShallowCopy();
        total.quantity = loot.Sum(reward => reward.quantity);
        SpecialRewardPopup.Get()?.ShowReward(total, displayTime: 1);
    }

    /// <summary>For a reply that doesn't say what each has brought.</summary>
    private static Reward MakeHonor(OwnedCrew member, bool isPaid)
    {
        var honor = Character.Get.CreateRewardsForSellingCrew(member, member)[0];
        if (!isPaid) honor.quantity = 0;
        return honor;
    }

    private async Task Explain(int index, Reward reward)
    {
        if (!Account.Instance.npe_complete || reward.type != Reward.Type.crew || reward.instance?.GetCrew() is not { inBuyBackState: false } member)
        {
            ItemInfoPopup.ShowReward(reward);
            return;
        }
        if (await ItemInfoPopup.ShowCrew(member.symbol, enableRoutes: true) is not { } popup) return;
        popup.EnableCrewDismiss(member, granted =>
        {
            if (granted is null || index >= _purchaseResults.Count) return;
            _purchaseResults[index] = granted;
            ShowResult(index);
            RecalculateBtnDismissCrewActive();
        });
    }
}
