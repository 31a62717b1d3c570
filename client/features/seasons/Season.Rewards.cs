using Core.GameServer.Net;

namespace Game.Season;

/// <remarks>The tiers that the points have reached, and what they bring.</remarks>
public sealed partial class Season
{
    public bool HasTierRewards => tiers is { Length: > 0 };

    /// <summary>From the first tier up to the first that isn't reached.</summary>
    public IEnumerable<Tier> ReachedTiers => (tiers ?? []).TakeWhile(static tier => tier.thresholdMet);

    public int NumTierThresholdsMet => ReachedTiers.Count();

    /// <summary>How many rewards can be claimed. A tier has one for each track that the player owns.</summary>
    public int NumUnclaimedTierRewards
    {
        get
        {
            var (hasPremium, hasSupremium) = (HasPremiumEntitlement, HasSupremiumEntitlement);
            return ReachedTiers.Sum(tier => tier.CountClaimable(hasPremium, hasSupremium));
        }
    }

    public bool HasUnclaimedRewards => NumUnclaimedTierRewards > 0;
    public bool HasUnclaimedThresholdRewards => HasUnclaimedRewards;

    public bool HasPremiumEntitlement => Owns(premiumTierEntitlementSpecialization);
    public bool HasSupremiumEntitlement => Owns(supremiumTierEntitlementSpecialization);

    /// <summary>The first tier that is not reached, or the last one; null when there are none.</summary>
    public Tier? ActiveThreshold => tiers?.FirstOrDefault(static tier => !tier.thresholdMet) ?? tiers?.LastOrDefault();

    /// <summary>The first tier that needs something: points, or to be claimed. Else the last one.</summary>
    public Tier? ActionableThreshold => tiers?.FirstOrDefault(static tier => !tier.thresholdMet || tier.HasClaimableStandardRewards) ?? tiers?.LastOrDefault();

    /// <summary>Who comes aboard next of those whom this season alone brings, on the player's tracks; null once all have.</summary>
    public (Tier Tier, string Name)? NextGuest
    {
        get
        {
            foreach (var tier in (tiers ?? []).Where(static tier => !tier.thresholdMet))
                if ((FindGuest(tier.rewards) ?? (HasPremiumEntitlement ? FindGuest(tier.premiumRewards) : null) ?? (HasSupremiumEntitlement ? FindGuest(tier.supremiumRewards) : null)) is { } name)
                    return (tier, name);
            return null;
        }
    }

    public float GetThresholdProgress() => HasTierRewards ? (float)points / tiers![^1].points : 1;

    /// <summary>Claims all that is there to be claimed, and shows it.</summary>
    /// <param name="callback">Runs when the player has seen it.</param>
    public async void Claim(Action? callback)
    {
        var reply = await SeasonMessages.ClaimTierRewards(id).SendAsync(lockUI: true);
        if (!ErrorPanel.TryHandleError(reply)) GetOnClaimAction(callback)(reply);
    }

    /// <summary>What shows the rewards of a reply, and then goes on.</summary>
    public static Action<NetMsg.Response> GetOnClaimAction(Action? callback) => reply =>
    {
        var loot = Ephemeral.DeserializeResponse<Rewards.EphemeralResponse>(reply) is { HasRewards: true } rewards ? rewards.rewards!.loot ?? [] : null;
        if (loot is { Count: not 1 })
        {
            EventRewardsPanel.Open([.. loot], callback, isFromSeason: true, gameEvent: null);
            return;
        }
        if (loot is not null) UIMgr.Instance.EnsurePanel<SpecialRewardPopup>(popup => popup.ShowReward(loot[0], displayTime: 1));
        callback?.Invoke();
    };

    private bool Owns(string? specialization) =>
        premiumTierEntitlementSymbol is { } symbol && specialization is not null && Account.Instance.entitlements.HasClaimed(symbol, specialization);

    private void PrepareTiers()
    {
        Tier? preceding = null;
        foreach (var (index, tier) in (tiers ?? []).Index())
        {
            tier.Index = index;
            tier.SetClaimState(points, redeemedPoints, redeemedPremium, redeemedSupremium);
            tier.SetPrecedingPoints(preceding);
            (tier.isStandardExclusive, tier.isPremiumExclusive, tier.isSupremiumExclusive) = (HasExclusive(tier.rewards), HasExclusive(tier.premiumRewards), HasExclusive(tier.supremiumRewards));
            preceding = tier;
        }
    }

    private bool HasExclusive(Reward[]? rewards) => FindGuest(rewards) is not null;

    /// <summary>Somebody who comes in this season alone.</summary>
    private string? FindGuest(Reward[]? rewards) => rewards?.Select(static reward => reward._fullName ?? reward.name).FirstOrDefault(name => exclusiveCrew.Exists(crew => crew.name == name));
}
