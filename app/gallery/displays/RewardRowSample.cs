using Engine;

namespace App;

/// <summary>What is on offer for the captain, as if he had just won it.</summary>
internal sealed class RewardRowSample : Sample
{
    public override bool Happens => true;

    protected override void Show()
    {
        var row = Add<RewardScrollView>("RewardRow");
        row.Object.GetOrAdd<LayoutElement>().Grow = 1;
        row.Set([.. Account.Instance.adaptiveOffer.items, .. Character.Get.BeholdRewardRolls.SelectMany(roll => roll.Options)], doAni: true, preview: false);
    }
}
