using System.Collections;
using Game.Behold;

/// <remarks>Packs, rolls and the legendary reward, of which the player takes one.</remarks>
public sealed partial class PurchaseResultsPanel
{
    private BeholdOption[]? _legendaryBeholdOptions;

    /// <summary>Lets the player choose what a full bar of spendings gives. Ends when the panel has opened.</summary>
    public static async Task OpenLegendaryBehold(BeholdOption[] options, Action? continuation)
    {
        var panel = await EnsureClosedAsync();
        (panel._legendaryBeholdOptions, panel._continuation) = (options, continuation);
        panel._purchaseResults = [new() { type = Reward.Type.pack }];
        panel.Open();
    }

    /// <summary>Puts what was chosen in the place of what it was chosen from.</summary>
    public void ReplaceReward(Reward target, Reward replacement)
    {
        var index = _purchaseResults.FindIndex(reward => ReferenceEquals(reward, target));
        if (index >= 0) _purchaseResults[index] = replacement;
    }

    private static BeholdChoice ChooseFrom(OpenPack pack) =>
        new(pack.choices!, index => PackMessages.ChooseAsync(pack.id, index)) { TakesTheOnlyOne = true, IsOpen = () => Character.Get.FindOpenPack(pack.id) is not null };

    private static BeholdChoice ChooseLegendary(BeholdOption[] options) =>
        new(options, static index => CommerceMessages.ChooseLegendaryBeholdReward(index).SendAsync(lockUI: false))
        {
            IsOpen = static () => Character.Get.LegendaryBeholdProgress.IsFull,
            Read = static reply => Ephemeral.DeserializeResponse<Reward>("reward", reply),
        };

    private IEnumerator Choose(int index, BeholdChoice choice)
    {
        // Nobody should have to choose in a hurry.
        fastForward.StopPulse();
        fastForward.Object.SetActive(false);
        stage.Clear();
        stage.Jackpot();
        var from = _purchaseResults[index];
        yield return _beholdDisplay.Display(choice, chosen => ReplaceReward(from, chosen));
        _legendaryBeholdOptions = null;
        fastForward.Object.SetActive(true);
        SyncWithFastForwardPreference();
        if (_purchaseResults[index] is var chosen && chosen != from) yield return SpecialRewardPopup.Await(popup => popup.ShowReward(chosen, displayTime: 1));
    }
}
