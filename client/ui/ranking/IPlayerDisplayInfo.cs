namespace Leaderboard;

/// <summary>A player as lists show one.</summary>
public interface IPlayerDisplayInfo
{
    string? DisplayName { get; }
    int PlayerId { get; }
    int Level { get; }
    ImageRef? Avatar { get; }
    ImageRef? Background { get; }
    AssetBundleReference? Material { get; }
}
