namespace Game.Behold;

/// <summary>A reward that has been rolled but not granted: the player takes one of its options.</summary>
public sealed class BeholdRewardRoll : ISerializable
{
    public long id;
    private string? _originListing;
    private List<BeholdOption> _options = [];
    private EscrowSystem _escrowSystem;

    /// <summary>The store listing that it comes from.</summary>
    public string? OriginListing => _originListing;
    public IReadOnlyList<BeholdOption> Options => _options;
    public EscrowSystem EscrowSystem => _escrowSystem;

    /// <summary>No feature holds the roll, so it is offered when the game starts.</summary>
    public bool NonEscrow => _escrowSystem == EscrowSystem.None;

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("id", ref id);
        s.Serialize("origin_listing", ref _originListing);
        s.SerializeList("options", ref _options);
        if (s.isLoading) _escrowSystem = EscrowSystem.None;
        s.TrySerializeEnum("escrow_system", ref _escrowSystem, ignoreCase: true);
    }

    /// <summary>The roll as a reward, so that it can stand among others.</summary>
    public Reward MakeRewardProxy() => new() { type = Reward.Type.behold, quantity = 1, instance = new() { id = id } };
}

/// <summary>The feature that holds a roll until the player gets to it.</summary>
public enum EscrowSystem
{
    None,
    Conflict,
    Scanning,
    Narrative,
    Voyage,
    Behold,
}

public sealed class BeholdOption : Reward
{
    private long _optionId;

    public long OptionId => _optionId;

    public override void Serialize(IStreamSerializer s)
    {
        base.Serialize(s);
        s.Serialize("option_id", ref _optionId);
    }
}
