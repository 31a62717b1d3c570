/*
 * Handles the last part of a challenge result: which reward gets the card, how the change in
 * difficulty is shown, and how both fly away. ShowModifier and ShowReward fill the card during the
 * verdict. FlyModifier and FlyReward run later from NextState, and EndModifier and EndReward call
 * NextState again to move the play on. With nothing to fly, the end method runs at once, so the
 * chain doesn't stall. ShowModifier has to run before EndModifier, because FlushModifiers empties
 * the queue it reads.
 */
namespace Conflict;

/// <remarks>What an outcome has changed and brought flies to where it belongs: onto the board, and to the sum of the rewards.</remarks>
public sealed partial class ConflictChallengeResult
{
    private const double FlightTime = 0.5;

    private readonly SceneObject effectObject = null!;
    private readonly SceneObject effectModifier = null!;
    private readonly Image effectIcon = null!;
    private readonly Text effectValue = null!;
    private readonly Text effectText = null!;
    private readonly SceneObject critRewardObject = null!;
    private readonly ItemDisplay critRewardItemDisplay = null!;
    private readonly CollectibleReward moneyReward = null!;
    private readonly Text moneyTxt = null!;
    private readonly CanvasGroup debuffGroup = null!;

    /// <summary>
    /// Board nodes of the changed challenges, refilled by ShowModifier and averaged by FlyModifier.
    /// </summary>
    private readonly List<ChallengeNode3d> _changed = [];
    /// <summary>
    /// The running flight, kept so that a tap can complete it; null while nothing flies.
    /// </summary>
    private Tween? _flight;

    /// <summary>What is worth a place of its own: a thing before money, and money only when there is more than the usual.</summary>
    public static Reward? ChooseReward(ChallengeResult result)
    {
        if (!result.success || result.rewards?.loot is not { } loot) return null;
        // Any loot that isn't currency wins over all money, and the first such entry is taken.
        if (loot.Find(reward => reward.type != Reward.Type.currency) is { } thing) return thing;
        Reward? chosen = null;
        foreach (var money in loot)
        {
            // Other money replaces whatever was chosen, while "nonpremium" only replaces a smaller
            // "nonpremium". With nonpremium 50, another currency 5 and nonpremium 80, the choice
            // goes to 50, then to the 5, and stays there.
            if (chosen is null || money.symbol != "nonpremium" || money.symbol == chosen.symbol && money.quantity > chosen.quantity) chosen = money;
        }
        // A lone currency entry gives null here, and ShowReward hands it to PopMoney instead.
        return loot.Count >= 2 ? chosen : null;
    }

    /// <summary>The mission without end says nothing of it here, only on the board.</summary>
    private void ShowModifier()
    {
        var changes = Panel.GetQueuedModifiers().Where(one => one.Value != 0).ToList();
        // After the end of a run nothing follows that could be harder.
        if (result.parent!.IsComplete) changes.Clear();
        // In Continuum style the card stays hidden while _changed is still filled. FlyModifier
        // then sees the inactive object and goes straight to EndModifier, which updates the board.
        effectObject.SetActive(changes.Count > 0 && Panel.GetPanelStyle() != UIPanelStyle.PanelStyle.Continuum);
        _changed.Clear();
        if (changes.Count == 0) return;
        // Ids without a node on the board drop out, so this list can be empty although there are
        // changes. FlyModifier checks for that before it divides by the count.
        _changed.AddRange(changes.Select(one => Panel.NodeField.FindNodeById(one.Key)).OfType<ChallengeNode3d>());
        var change = changes[0].Value;
        // The card has room for one number; the board shows each.
        if (changes.Find(other => other.Value != change) is { Value: not 0 and var other }) Log.Info($"Some challenges change by {other}, not by {change}");
        // A negative change makes a challenge easier, so it gets the good colour and the downward
        // triangle; the number itself is shown without its sign.
        var color = Theme.Color(change < 0 ? "good" : "bad");
        (effectIcon.Sprite, effectIcon.Color, effectValue.Color) = (Sprites.Find(change < 0 ? "triangle_down" : "triangle_up"), color, color);
        effectValue.Value = FormatUtil.FormatAmount(Math.Abs(change));
        effectText.Key = change < 0 ? "ConflictEasier" : "ConflictHarder";
        (effectModifier.Rect.AnchoredPosition, effectModifier.Rect.LocalScale) = (Vector2.Zero, Vector3.One);
    }

    private void ShowReward()
    {
        var reward = ChooseReward(result);
        critRewardObject.SetActive(reward is not null);
        (critRewardItemDisplay.Rect.AnchoredPosition, critRewardItemDisplay.Rect.LocalScale) = (Vector2.Zero, Vector3.One);
        if (reward is not null)
        {
            critRewardItemDisplay.Set(reward);
            if (result.jackpot_claimed)
                SpecialRewardPopup.RevealAsync(popup => popup.ShowReward(reward, displayTime: 1, smallTextKeyOverride: "JackpotReward", playJackpot: true)).Forget();
        }
        // A success without a chosen reward has no loot, empty loot or one currency entry, so the
        // first entry is that money or null.
        PopMoney(reward is null && result.success ? result.rewards?.loot?.FirstOrDefault() : null);
    }

    /// <summary>The usual pay has no place on the card. It pops out of the coin.</summary>
    private void PopMoney(Reward? money)
    {
        moneyReward.Object.SetActive(money is not null);
        if (money is null || Panel.NodeField.FindNodeById(challenge.id) is not { } node) return;
        moneyTxt.Value = $"+{FormatUtil.FormatAmount(money.quantity)}";
        moneyReward.Rect.Position = node.Rect.Position;
        moneyReward.Display(0, 84, Panel.Tally.CreditsPlace);
    }

    private void FlyModifier()
    {
        if (!effectObject.ActiveSelf || _changed.Count == 0)
        {
            EndModifier();
            return;
        }
        // Aims at the middle of the changed nodes: two of them at x 100 and 300 give 200.
        var target = _changed.Aggregate(Vector3.Zero, (sum, node) => sum + node.Rect.Position) / _changed.Count;
        // The steps are appended, so the effect first travels and then shrinks, one second in all.
        _flight = new Sequence().Append(effectModifier.Rect.TweenPosition(target, FlightTime)).Append(effectModifier.Rect.TweenScale(0, FlightTime)).OnComplete(EndModifier);
    }

    private void EndModifier()
    {
        _flight = null;
        effectObject.SetActive(false);
        // The board shows its changes only now, after the flight, and the queue is emptied for the
        // next challenge.
        Panel.FlushModifiers();
        NextState();
    }

    private void FlyReward()
    {
        if (!critRewardObject.ActiveSelf)
        {
            // Without a card nothing has to fly, so the popped money is collected and the step
            // ends in the same call.
            moneyReward.Collect();
            EndReward();
            return;
        }
        _flight = new Sequence().Append(critRewardItemDisplay.Rect.TweenPosition(Panel.Tally.ItemsPlace.Transform.Position, FlightTime))
            .Append(critRewardItemDisplay.Rect.TweenScale(0, FlightTime)).OnComplete(EndReward);
    }

    private void EndReward()
    {
        _flight = null;
        // The tally is updated once the reward has arrived, so the sum doesn't run ahead of the
        // flight.
        Panel.UpdateTally();
        if (result.jackpot_claimed) Panel.NodeField.FindNodeById(challenge.id)?.JackpotFX();
        NextState();
    }

    /// <summary>An expedition takes something out of whoever has tried.</summary>
    private void PlayDebuff()
    {
        (debuffGroup.Alpha, debuffGroup.Transform.LocalScale) = (1, Vector3.One);
        // Dips, swells to 1.5, settles and fades within 2.2 seconds. It isn't stored in _flight,
        // so taps don't hurry it and the next step doesn't wait for it.
        new Sequence()
            .Append(debuffGroup.TweenAlpha(0.2f, 0.2)).Join(debuffGroup.Transform.TweenScale(0.2f, 0.2))
            .Append(debuffGroup.TweenAlpha(1, 0.6)).Append(debuffGroup.Transform.TweenScale(1.5f, 0.6))
            .Append(debuffGroup.Transform.TweenScale(1, 0.3)).Append(debuffGroup.TweenAlpha(0, 0.5));
    }
}
