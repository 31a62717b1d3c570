/*
 * Reveals one page of results, one at a time, as coroutines nested in DisplayResults.
 * DisplayPageOfRewards empties the cells and runs AnimateResults for each result on the page,
 * which adds a popup, a choice or a schematic animation by type and lets ShowResult fill the cell.
 * Two indices run side by side: k counts the cells of the page, index the places in
 * _purchaseResults, and they differ by _currIndex.
 */
using System.Collections;
using Game.Behold;

/// <remarks>One thing after the other.</remarks>
public sealed partial class PurchaseResultsPanel
{
    private const double FlightTime = 0.2;
    private const double Pause = 0.3;

    private readonly List<ItemDisplay> _rewardDisplayList = [];
    private readonly List<SceneObject> places = [];
    private ItemDisplay bigRewardItem = null!;
    private CanvasGroup bigRewardGroup = null!;
    private ShipSchematicRewardAnimator _schematicAnimation = null!;
    private Vector2 _restingPlace;

    /// <summary>Heard with each thing.</summary>
    public Sound? ItemSound { get; set; }

    /// <summary>
    /// The end is exclusive. With 23 results and _currIndex at 20 it is 23, so the last page holds
    /// three.
    /// </summary>
    private int PageEnd => Math.Min(_currIndex + RewardsPerPage, _purchaseResults.Count);

    private IEnumerator DisplayPageOfRewards()
    {
        var count = PageEnd - _currIndex;
        // Rounds up: 23 results make (23 + 9) / 10 = 3 pages, and _currIndex 10 reads "2 / 3". A
        // single page gets no label.
        var pages = (_purchaseResults.Count + RewardsPerPage - 1) / RewardsPerPage;
        pageTxt.Value = pages > 1 ? $"{_currIndex / RewardsPerPage + 1} / {pages}" : "";
        // Places beyond the count disappear, while the displays all stay hidden until their turn.
        // One k serves both lists, so there must be a display for every place.
        for (var k = 0; k < places.Count; k++)
        {
            places[k].SetActive(k < count);
            _rewardDisplayList[k].Object.SetActive(false);
        }
        bigRewardGroup.Alpha = 0;
        fastForward.Object.SetActive(true);
        SyncWithFastForwardPreference();
        yield return Wait.Seconds(_initialWait);

        for (var k = 0; k < count; k++)
        {
            yield return AnimateResults(k, _currIndex + k);
            yield return Wait.Seconds(Pause);
        }
        // DisplayResults has set _waitingNext before this page and waits until it is false. While
        // more results follow, that is left to Next; on the last page it is cleared here, or the
        // loop would not end.
        if (_currIndex + count < _purchaseResults.Count) OfferNext();
        else _waitingNext = false;
    }

    private void OfferNext()
    {
        nextGrp.SetVisible(true);
        nextGrp.Alpha = 0;
        nextGrp.TweenAlpha(1, FadeTime).Ease(Ease.Linear);
        fastForward.Object.SetActive(false);
        RecalculateBtnDismissCrewActive();
    }

    private IEnumerator AnimateResults(int k, int index)
    {
        var (cell, reward) = (_rewardDisplayList[k], _purchaseResults[index]);
        // A schematic does not fly in: its case below fills the cell first and then lets
        // _schematicAnimation bring it on.
        if (reward.type != Reward.Type.schematic) yield return FlyIn(cell, reward);
        UISoundMgr.PlayClip(ItemSound);
        switch (reward.type)
        {
            case Reward.Type.crew:
                var member = reward.instance?.GetCrew();
                yield return SpecialRewardPopup.Await(popup =>
                {
                    if (member is not null) popup.ShowCrew(member, displayTime: 1, enableSurpriseRarity: true);
                    else popup.ShowReward(reward, displayTime: 1);
                });
                break;
            case Reward.Type.ship:
                yield return SpecialRewardPopup.Await(popup => popup.ShowReward(reward, displayTime: 1));
                break;
            // The condition covers both types. When FindChoice returns null no case matches, and
            // the reward goes straight to ShowResult as it is.
            case Reward.Type.pack or Reward.Type.behold when FindChoice(reward) is { } choice:
                yield return Choose(index, choice);
                // What is left for later has nothing to show yet.
                if (_purchaseResults[index] == reward) yield break;
                break;
            case Reward.Type.schematic:
                cell.Set(reward);
                cell.SetSchematicsUIOnly(reward);
                cell.Object.SetActive(true);
                stage.Show(Find.Of(reward));
                yield return _schematicAnimation.YieldAnimation(k);
                break;
        }
        // A choice has put another one in its place.
        ShowResult(index);
    }

    /// <summary>The tile comes from the sun to its place.</summary>
    private IEnumerator FlyIn(ItemDisplay cell, Reward reward)
    {
        // One big tile serves all flights, so its place, size and alpha are reset each time. The
        // three tweens run together for FlightTime; then the tile is hidden and ShowResult puts
        // the cell in its stead.
        bigRewardItem.Set(reward);
        var tile = bigRewardItem.Rect;
        (tile.AnchoredPosition, tile.LocalScale, bigRewardGroup.Alpha) = (_restingPlace, new(0.1f, 0.1f, 1), 0);
        yield return new Sequence()
            .Append(tile.TweenPosition(cell.Rect.Position, FlightTime).Ease(Ease.OutSine))
            .Join(tile.TweenScale(Vector3.One, FlightTime).Ease(Ease.OutSine))
            .Join(bigRewardGroup.TweenAlpha(1, FlightTime).Ease(Ease.OutSine));
        bigRewardGroup.Alpha = 0;
    }

    /// <summary>Null for one that the player does not have, or has chosen from already: then it is shown as it is.</summary>
    private BeholdChoice? FindChoice(Reward reward)
    {
        // Pending legendary options come before whatever the reward itself holds, for packs and
        // rolls alike.
        if (_legendaryBeholdOptions is { } options) return ChooseLegendary(options);
        if (reward.type == Reward.Type.behold) return reward.instance?.GetBeholdRewardRoll() is { } roll ? BeholdChoice.Of(roll) : null;
        return reward.instance?.GetOpenPack() is { choices.Length: > 0 } pack ? ChooseFrom(pack) : null;
    }

    private void ShowResult(int index)
    {
        // Only results of the current page have a cell. With _currIndex at 10, index 13 goes to
        // cell 3, while index 9 or 20 is ignored.
        if (index < _currIndex || index >= PageEnd) return;
        // The reward is read from the list anew, so that a replacement made by a choice is the one
        // shown and the one explained on a click.
        var (cell, reward) = (_rewardDisplayList[index - _currIndex], _purchaseResults[index]);
        cell.Set(reward, onClick: () => Explain(index, reward).Forget());
        cell.Object.SetActive(true);
    }
}
