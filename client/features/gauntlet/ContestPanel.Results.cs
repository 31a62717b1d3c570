/*
 * Takes a contest from its decided outcome to the rest that follows. EngageResults starts from the
 * stored _result: a win shows the gains and waits for ClaimReward to open the box, a loss goes
 * straight on to ShowDebuff, where both ways end. From there, or from the choosing table, a member
 * can be brought back for a price: Revive, ReviveAfterLoss and Heal go through Rest, which asks,
 * and RestAsync, which sends. ClaimReward and RestAsync compare _visit after waiting, so that they
 * don't touch the table of a later visit.
 */
using Game.SeasonalEventShop;
using Leaderboard;

/// <remarks>What the contest has brought, and who has to rest after it.</remarks>
public sealed partial class ContestPanel
{
    private readonly SceneObject outcome = null!;
    private readonly Text outcomeTxt = null!;
    private readonly ContestResultsDisplay resultsDisplay = null!;
    private readonly SceneObject prize = null!;
    private readonly WebSprite prizeBox = null!;
    private readonly GauntletLootBoxParticle lootBoxParticle = null!;
    private readonly Text prizeTxt = null!;
    private readonly Text winStreakTxt = null!;
    private readonly Text nextBoxTxt = null!;
    private readonly Button btnReward = null!;
    private readonly SceneObject afterGroup = null!;
    private readonly Text debuffTxt = null!;
    private readonly BuyButton btnRevive = null!;

    private void EngageResults()
    {
        if (_result is not { } result || Own is not { } gauntlet) return;
        ShowStep(Step.Prize);
        outcomeTxt.Key = result.PlayerWon ? "GauntletWon" : "GauntletLost";
        outcomeTxt.Color = result.PlayerWon ? Color.Parse("#FFE2A0") : Theme.Color("bad");
        resultsDisplay.Object.SetActive(result.PlayerWon);
        prize.SetActive(result.PlayerWon);
        btnReward.Object.SetActive(result.PlayerWon);
        // The outcome group is shown for both Prize and After, so what belongs to the second has
        // to be hidden here until ShowDebuff.
        afterGroup.SetActive(false);
        UISoundMgr.PlayClip(Sounds.Get(result.PlayerWon ? "contest_won" : "contest_lost"));
        if (result.PlayerWon) ShowGains(result, gauntlet);
        else ShowDebuff();
    }

    private void ShowGains(CrewContestResults result, Gauntlet gauntlet)
    {
        GauntletMusic.Play("winners", this);
        var captain = Character.Get;
        resultsDisplay.PlayerAvatar.SetFromPlayerDisplayInfo(new LeaderboardEntry { playerId = Account.Instance.id, displayName = captain.display_name, level = captain.level, avatar = captain.crewAvatar?.icon });
        resultsDisplay.SetPlayer($"+{FormatUtil.FormatAmount(result.value)}", FormatUtil.FormatAmount(gauntlet.score));
        if (gauntlet.GetChosenOpponent() is { } opponent) resultsDisplay.OpponentAvatar.SetFromPlayerDisplayInfo(opponent);
        // An opponent who has gained nothing gets null instead of "+0"; the score is shown either
        // way.
        resultsDisplay.SetOpponent(result.opponentValue > 0 ? $"+{FormatUtil.FormatAmount(result.opponentValue)}" : null, FormatUtil.FormatAmount(result.opponentScore));
        prizeBox.ImageRef = GauntletLootBoxParticle.PictureOf(result.lootBoxRarity);
        prizeBox.Transform.LocalScale = new(0.6f, 0.6f, 1);
        prizeBox.Transform.TweenScale(1, 0.4).Ease(Ease.OutBack);
        lootBoxParticle.SetRarity(result.lootBoxRarity);
        prizeTxt.Value = Gauntlet.LootBoxName(result.lootBoxRarity);
        winStreakTxt.Value = $"{FormatUtil.FormatAmount(gauntlet.consecutiveWins)} {LanguageManager.Get(gauntlet.consecutiveWins == 1 ? "GauntletOneWin" : "GauntletWinsInARow")}";
        // With 12 wins and a repeating prize that starts at 10 and has an interval of 5, this says
        // 5 - (12 - 10) % 5 = 3 more wins.
        nextBoxTxt.SetTextLocalized("GauntletNextBox", gauntlet.contestData!.NextStreakReward(gauntlet.consecutiveWins).More);
    }

    /// <summary>Opens the box, and tells of the tokens that came with it.</summary>
    private async void ClaimReward()
    {
        if (_result is not { } result) return;
        var visit = _visit;
        // Hidden before the first await, so that the box can't be claimed twice.
        btnReward.Object.SetActive(false);
        UISoundMgr.PlayClip(Sounds.Get("box_opens"));
        await GauntletRewardDisplay.RevealAsync(result.lootRewards?.FirstOrDefault() ?? MissingReward());
        // The panel may have been left, or entered anew, while the box was being opened; the prize
        // group then no longer belongs to this result.
        if (visit != _visit) return;
        prize.SetActive(false);
        await TryClaimSeasonEventReward(_tokens);
        if (visit == _visit) ShowDebuff();
    }

    private async Task TryClaimSeasonEventReward(SeasonalEventClaimedTokens tokens)
    {
        // The limit is the one noted before the contest was sent, so the contest that reaches it
        // still shows its tokens.
        if (!_isSeDailyLimitReached && tokens.ConquestTokensAdded > 0 && SeasonalEventShopRoot.IsAvailableToPlayer)
            await SpecialRewardPopup.RevealAsync(popup => popup.ShowSeasonalEventTokenReward(tokens, displayTime: SpecialRewardPopup.UntilPressed));
    }

    /// <summary>
    /// Stands in when the result has no loot, so that the reveal has something to show.
    /// </summary>
    private static Reward MissingReward() =>
        new() { type = Reward.Type.item, rarity = 3, quantity = 1, name = LanguageManager.Get("GauntletThing"), icon = new("items/components/vessium_compon.png") };

    /// <summary>Says who has to rest now. A lost streak can be saved for a moment.</summary>
    private void ShowDebuff()
    {
        if (Own is not { } gauntlet || _result is not { } result) return;
        ShowStep(Step.After);
        afterGroup.SetActive(true);
        btnRevive.Object.SetActive(!result.PlayerWon);
        var lines = new List<string> { LanguageManager.Get(result.PlayerWon ? "GauntletTiredText" : "GauntletLostText", playerDisplay.CrewName) };
        // Fatigue is debuff / 4, so a debuff of 8 reads as 2.
        if (result.PlayerWon) lines.Add(LanguageManager.Get("GauntletTiredness", Chosen?.Fatigue ?? 0));
        else if (gauntlet.CanPreserveStreak)
        {
            // The streak as EngageContest noted it before the contest, so the lines tell what the
            // player had and how far the next box was.
            var streak = Gauntlet.preloss_consecutiveWins;
            var (more, rarity) = gauntlet.contestData!.NextStreakReward(streak);
            lines.Add(LanguageManager.Get(streak == 1 ? "GauntletOneWinLost" : "GauntletStreakLost", streak));
            lines.Add(LanguageManager.Get("GauntletSavedBox", more, Gauntlet.LootBoxName(rarity)));
        }
        debuffTxt.Value = string.Join("\n", lines);
        btnRevive.SetKey(gauntlet.CanPreserveStreak ? "GauntletEnhancedRevive" : "GauntletReviveNow", gauntlet.GetPostLossReviveCost());
    }

    /// <summary>Brings one of those back who have lost before.</summary>
    private void Revive(ContestCrew? member) => Rest("GauntletPurchaseRevive", member, Own?.reviveCost, savesStreak: false);

    /// <summary>
    /// The question and savesStreak both follow CanPreserveStreak, so that what the player agrees
    /// to is what RestAsync asks of the server.
    /// </summary>
    private void ReviveAfterLoss() =>
        Rest(Own!.CanPreserveStreak ? "GauntletPurchaseEnhancedRevive" : "GauntletPurchaseRevive", Chosen, Own.GetPostLossReviveCost(), Own.CanPreserveStreak);

    private void Heal() => Rest("GauntletPurchaseHeal", Chosen, Own?.reviveCost, savesStreak: false);

    /// <summary>Has this one rest at once, for a price.</summary>
    private void Rest(string question, ContestCrew? member, Cost? cost, bool savesStreak)
    {
        if (member is null || Own is not { secondsToCrewRefresh: var rested }) return;
        // The condition holds only while the rest timer runs; once that is complete, there is no
        // rest left to buy.
        PurchasePopupPanel.Build().TMessage(question, member.GetCachedArchetype()?.Name).Cost(cost).While(() => !rested.IsComplete).OnCompletion(() => RestAsync(member.crewId, savesStreak).Forget()).Show();
    }

    private async Task RestAsync(int crewId, bool savesStreak)
    {
        if (Own is not { } gauntlet) return;
        var visit = _visit;
        var reply = await GauntletMessages.ReviveAfterCrewContestLoss(gauntlet.gauntletId, crewId, savesStreak).SendWithCrewAsync(lockUI: true);
        // The error check comes first, so that a failed purchase is told of even after the player
        // has left; only then is a late reply dropped.
        if (ErrorPanel.TryHandleError(reply) || visit != _visit) return;
        // Whoever has been called takes the chair.
        gauntlet.contestData!.ChooseCrew(Array.FindIndex(gauntlet.contestData.selectedCrew!, member => member.crewId == crewId));
        UISoundMgr.PlayClip(Sounds.Get("thaw"));
        // At the choosing table the cards and the chair are filled again; after a contest only the
        // beaten display has to be put right.
        if (_step == Step.Choosing)
        {
            PopulateCrewList();
            PopulatePlayerDisplay();
            return;
        }
        ShowBack();
    }

    private void ShowBack()
    {
        playerDisplay.SetBeaten(false);
        btnRevive.Object.SetActive(false);
        debuffTxt.SetTextLocalized("GauntletBack", playerDisplay.CrewName);
    }
}
