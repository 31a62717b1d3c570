/// <summary>The end of a gauntlet: the captain's rank, and one box after the other.</summary>
public sealed class GauntletRewardDisplay : Component
{
    private readonly SceneObject acknowledgeSubState = null!;
    private readonly SceneObject collectSubState = null!;
    private readonly Text endedTxt = null!;
    private readonly Text rankTxt = null!;
    private readonly Text scoreTxt = null!;
    private readonly Button claimRewardsBtn = null!;
    private readonly Button openLootBoxBtn = null!;
    private readonly Text leftToOpenTxt = null!;
    private readonly Text lootBoxNameTxt = null!;
    private readonly WebSprite rewardPreview = null!;
    private readonly GauntletLootBoxParticle lootBoxParticle = null!;

    /// <summary>
    /// Filled by a successful claim and emptied from the front, either box by box in OpenLoot or
    /// all at once in OpenRestAsync.
    /// </summary>
    private readonly Queue<Reward> _loot = [];
    private GauntletPanel? _parent;
    /// <summary>
    /// One rarity for all boxes of a claim; it picks their name, picture and particles.
    /// </summary>
    private int _rarity;

    /// <summary>
    /// Has to run before the buttons are used, as it sets the panel that is reset at the end. It
    /// also drops boxes left in the queue from an earlier gauntlet and goes back to the first of
    /// the two states.
    /// </summary>
    public void ReadyForClaim(GauntletPanel parent, int rank, int score, bool hasRewards)
    {
        _parent = parent;
        _loot.Clear();
        // A rank of 0 or less means no place, and shows a dash.
        rankTxt.Value = rank > 0 ? FormatUtil.FormatAmount(rank) : "–";
        scoreTxt.Value = FormatUtil.FormatAmount(score);
        endedTxt.Key = hasRewards ? "GauntletEnded" : "GauntletEndedEmpty";
        claimRewardsBtn.Key = hasRewards ? "ClaimReward" : "ContinueBtn";
        acknowledgeSubState.SetActive(true);
        collectSubState.SetActive(false);
    }

    /// <summary>Whoever leaves has won what is in the boxes that are left, and sees it before he goes.</summary>
    public async Task OpenRestAsync()
    {
        while (_loot.TryDequeue(out var reward)) await RevealAsync(reward);
    }

    private async void ClaimRankRewards()
    {
        var reply = await GauntletMessages.ClaimRankRewards().SendAsync(lockUI: true);
        // After an error the first state stays as it is, so the claim can be sent again.
        if (ErrorPanel.TryHandleError(reply)) return;
        OnClaimRankRewards(reply);
    }

    private void OnClaimRankRewards(NetMsg.Response reply)
    {
        var bracket = new Rewards.RankBracketDescription();
        reply.DeserializeInto("description", bracket);
        _rarity = bracket.rewardRarity;
        // Which one comes next is for the next status to say.
        Character.Get.gauntlets = null;
        // A reply without rewards or loot leaves the queue empty, and then the panel is reset
        // without showing a box.
        foreach (var reward in reply.ConvertTo<Rewards.EphemeralResponse>().rewards?.loot ?? []) _loot.Enqueue(reward);
        acknowledgeSubState.SetActive(false);
        if (_loot.Count == 0) _parent?.ResetPanel();
        else DisplayLootBox();
    }

    private void DisplayLootBox()
    {
        collectSubState.SetActive(true);
        openLootBoxBtn.Interactable = true;
        // The box on show is still in the queue, since only OpenLoot takes it out. With three won,
        // the text counts 3, then 2, and the last has a text of its own.
        leftToOpenTxt.SetTextLocalized(_loot.Count == 1 ? "GauntletLastBox" : "GauntletBoxesLeft", _loot.Count);
        lootBoxNameTxt.Value = Gauntlet.LootBoxName(_rarity);
        rewardPreview.ImageRef = GauntletLootBoxParticle.PictureOf(_rarity);
        // Set small first, so that each new box springs up to full size, a little beyond it and
        // back.
        rewardPreview.Transform.LocalScale = new(0.8f, 0.8f, 1);
        rewardPreview.Transform.TweenScale(1, 0.3).Ease(Ease.OutBack);
        lootBoxParticle.SetRarity(_rarity);
    }

    private async void OpenLoot()
    {
        // Taken out before the wait, so that OpenRestAsync cannot show the same reward again if
        // the player leaves meanwhile.
        if (!_loot.TryDequeue(out var reward)) return;
        // Stays off during the reveal; DisplayLootBox turns it on again for the next box.
        openLootBoxBtn.Interactable = false;
        UISoundMgr.PlayClip(Sounds.Get("box_opens"));
        await RevealAsync(reward);
        // During the wait the player may have left, or the panel may have gone back to the first
        // state. Then neither the next box nor a reset is wanted.
        if (_parent is not { isEntered: true } || !collectSubState.ActiveSelf) return;
        if (_loot.Count > 0)
        {
            DisplayLootBox();
            return;
        }
        collectSubState.SetActive(false);
        _parent.ResetPanel();
    }

    /// <summary>Shows what was in a box, and waits until the player has seen it.</summary>
    internal static Task RevealAsync(Reward reward) => reward.type == Reward.Type.behold
        ? Game.BeholdPanel.OpenAsync(reward)
        : SpecialRewardPopup.RevealAsync(popup => popup.ShowReward(reward, displayTime: SpecialRewardPopup.UntilPressed, playJackpot: reward.rarity > 2));
}
