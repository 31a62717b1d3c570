using Game.Archetype;

/// <summary>A portrait that the player may choose, and what for.</summary>
public sealed class CrewAvatarSpec : ISerializable, IArchetypeCallback
{
    private int _archetypeId;
    private bool _defaultAvatar;
    private int _unlockAfterAccountDaysOld;
    private string? _requireEntitlement;
    private string? _overrideEntitlement;
    private ImageRef? _background;
    private AssetBundleReference? _material;

    public int ArchetypeId => _archetypeId;

    /// <summary>Everybody may choose the portrait, not only those who have the crew member.</summary>
    public bool DefaultAvatar => _defaultAvatar;

    public int UnlockAfterAccountDaysOld => _unlockAfterAccountDaysOld;
    public string? RequireEntitlement => _requireEntitlement;
    /// <summary>The right that opens the portrait to accounts that are too young for it.</summary>
    public string? OverrideEntitlement => _overrideEntitlement;
    public ImageRef? Background => _background;
    public AssetBundleReference? Material => _material;
    public CrewArchetype? Archetype { get; set; }

    public bool HasRequiredEntitlement => !string.IsNullOrEmpty(_requireEntitlement);
    public bool HasOverrideEntitlement => !string.IsNullOrEmpty(_overrideEntitlement);

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("archetype_id", ref _archetypeId);
        s.Serialize("default_avatar", ref _defaultAvatar);
        s.Serialize("require_entitlement", ref _requireEntitlement);
        s.Serialize("unlock_after_account_days_old", ref _unlockAfterAccountDaysOld);
        s.Serialize("override_entitlement", ref _overrideEntitlement);
        s.Serialize("background", ref _background);
        s.Serialize("material", ref _material);
        if (s.isLoading) EnsureResource();
    }

    public void EnsureResource()
    {
        if (Archetype is null) ArchetypeCache.Get.FetchById(_archetypeId, this);
    }

    public void OnArchetypeFetched(Archetype? archetype) => Archetype ??= archetype as CrewArchetype;
}
