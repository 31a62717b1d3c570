using System.Collections;
using ServerState.Voyage;

namespace Voyages;

/// <summary>Shows what has just been found, one thing after the other.</summary>
public sealed class UpdateRewardsCommand(VoyageDetailsPanel panel, Voyage voyage, List<Reward> rewards) : UICommand
{
    private const int JackpotRarity = 3;

    /// <summary>Shows one thing that the voyage has brought.</summary>
    public static void Reveal(SpecialRewardPopup popup, Reward reward) =>
        popup.ShowReward(reward, displayTime: 1, smallTextKeyOverride: "VoyageFound", playJackpot: reward.rarity >= JackpotRarity);

    public IEnumerator Execute()
    {
        panel.Finds.Set(voyage.Rewards(), doAni: true, preview: false);
        foreach (var reward in rewards.Where(static reward => reward.quantity > 0))
            yield return SpecialRewardPopup.Await(popup => Reveal(popup, reward));
    }
}
