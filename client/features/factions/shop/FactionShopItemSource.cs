/// <summary>A faction that sells something.</summary>
/// <param name="Locked">Whether it doesn't sell it to this player yet.</param>
public sealed record FactionShopItemSource(Faction Faction, bool Locked, Cost Cost);
