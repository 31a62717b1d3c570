using Game.Archetype;

namespace Game.FleetBossBattles;

public enum FleetBossBattleState
{
    Blocked,
    ReadyToStart,
    InProgress,
    WaitingForCompletion,
    PendingReward,
}

/// <summary>One boss. Every reply brings new objects, so screens keep the symbol and look it up again.</summary>
public sealed class FleetBossBattle : ISerializable
{
    private string? symbol;
    private int descriptionId;
    private string? groupSymbol;
    private int difficultyId;
    private string? blockerBoss;
    private bool blockedByAnotherBoss;
    private float duration;
    private string? place;
    private Cost? attackEnergyCost;
    private ShipInfo? bossShipInfo;
    private ImageRef? cardIcon;
    private DamageReward[]? damageRewards;
    private DestructionReward[]? destructionRewards;
    private RewardEntitlement? rewardEntitlement;
    private FleetBossBattlesCombo? combo;
    private CreatorCharacterInfo? creatorCharacter;
    private string? unlockItemSymbol;
    private bool unlocked;
    private Cost? unlockItemCost;

    public string? Symbol => symbol;
    public int DescriptionId => descriptionId;
    public string? GroupSymbol => groupSymbol;
    public int DifficultyId => difficultyId;
    /// <summary>The symbol of the one that has to be beaten first.</summary>
    public string? BlockerBoss => blockerBoss;
    public float Duration => duration;
    public string? PlaceSymbol => place;
    public Cost? AttackEnergyCost => attackEnergyCost;
    public ShipInfo? BossShipInfo => bossShipInfo;
    /// <summary>The picture of the boss, whose file name has a place for the tier of the difficulty.</summary>
    public ImageRef? CardIcon => cardIcon;
    /// <summary>For the damage that somebody has done, and for how much of the boss is destroyed, as the server lists them.</summary>
    public IReadOnlyList<DamageReward> DamageRewards => damageRewards ?? [];
    public IReadOnlyList<DestructionReward> DestructionRewards => destructionRewards ?? [];
    /// <summary>The player's part in the last battle.</summary>
    public RewardEntitlement? RewardEntitlement => rewardEntitlement;
    public FleetBossBattlesCombo? Combo => combo;
    /// <summary>Who started the battle.</summary>
    public CreatorCharacterInfo? CreatorCharacter => creatorCharacter;
    /// <summary>The item that opens the battle; empty when everybody may fight.</summary>
    public string? UnlockItemSymbol => unlockItemSymbol;
    public bool Unlocked => unlocked;
    public Cost? UnlockItemCost => unlockItemCost;
    public FleetBossBattleStatus Status { get; set; } = new(-1, default, 0);

    public FleetBossBattleState State =>
        blockedByAnotherBoss ? FleetBossBattleState.Blocked
        : rewardEntitlement is { Claimed: false } ? FleetBossBattleState.PendingReward
        : !Status.IsDefined ? FleetBossBattleState.ReadyToStart
        : Status.EndsIn.IsIncomplete ? FleetBossBattleState.InProgress
        : FleetBossBattleState.WaitingForCompletion;

    public bool CanStart => State == FleetBossBattleState.ReadyToStart;
    public bool CanAttack => State == FleetBossBattleState.InProgress;
    public bool IsActive => State is FleetBossBattleState.InProgress or FleetBossBattleState.WaitingForCompletion;
    public bool IsBlocked => State == FleetBossBattleState.Blocked;
    public long MaxHp => bossShipInfo?.hull ?? 0;
    public Difficulty? Difficulty => Character.Get.FindFbbDifficulty(difficultyId);

    /// <summary>Whether the player first needs something that opens the battle.</summary>
    public bool NeedsAccess => !unlocked && !string.IsNullOrEmpty(unlockItemSymbol);

    /// <summary>What the player's damage has earned, with what was found besides. Null when there is nothing to claim.</summary>
    public IReadOnlyList<Reward>? ClaimableDamageReward
    {
        get
        {
            if (rewardEntitlement is not { Claimed: false } part) return null;
            var reached = DamageRewards.LastOrDefault(tier => tier.MinDamage <= part.DamageDone)?.Rewards ?? [];
            return part.DroppedKeyReward is { } found ? [.. reached, found] : reached;
        }
    }

    /// <summary>What the destruction of the boss has earned. Null when that was too little.</summary>
    public IReadOnlyList<Reward>? ClaimableDestructionReward
    {
        get
        {
            var percent = rewardEntitlement is { Claimed: false } part ? part.DestructionPercent : -1;
            return DestructionRewards.LastOrDefault(tier => tier.MinDestructionPercent <= percent)?.Rewards;
        }
    }

    /// <summary>Waits until everybody in the chain is known.</summary>
    public static Task EnsureResourcesAsync() => ArchetypeCache.Get.WaitForCompleteAsync();

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("symbol", ref symbol);
        s.Serialize("desc_id", ref descriptionId);
        s.Serialize("group", ref groupSymbol);
        s.Serialize("difficulty_id", ref difficultyId);
        s.Serialize("blocker_boss", ref blockerBoss);
        s.SerializeWithFallback("blocked_by_another_boss", ref blockedByAnotherBoss, false);
        s.Serialize("duration", ref duration);
        s.Serialize("place", ref place);
        s.Serialize("attack_energy_cost", ref attackEnergyCost);
        s.Serialize("boss_ship", ref bossShipInfo);
        s.Serialize("card_icon", ref cardIcon);
        s.SerializeArray("damage_rewards", ref damageRewards);
        s.SerializeArray("destruction_rewards", ref destructionRewards);
        s.Serialize("fbb_reward_entitlement", ref rewardEntitlement);
        s.Serialize("combo", ref combo);
        s.Serialize("creator_character", ref creatorCharacter);
        s.Serialize("unlock_item_symbol", ref unlockItemSymbol);
        s.Serialize("unlocked", ref unlocked);
        s.Serialize("unlock_item_cost", ref unlockItemCost);
        if (s.isLoading) Status = new(s.SerializeAndReturnInt("id", -1), s.SerializeAndReturnTimestamp("ends_in", default), s.SerializeAndReturnLong("hp", 0));
    }

    public sealed class CreatorCharacterInfo : ISerializable
    {
        public string? name;
        public ImageRef? icon;

        public void Serialize(IStreamSerializer s)
        {
            s.Serialize("name", ref name);
            s.Serialize("crew_avatar_icon", ref icon);
        }
    }
}

/// <summary>Where a running battle stands. Its id is not that of the boss.</summary>
public sealed record FleetBossBattleStatus(int Id, Timestamp EndsIn, long Hp)
{
    public bool IsDefined => EndsIn.IsDefined;
}
