/// <summary>What a screen can show of what the player owns.</summary>
[Flags]
public enum Balances
{
    None = 0,
    Credits = 1,
    Merits = 2,
    Prisms = 4,
    Honor = 8,
    Energy = 16,
    CadetTickets = 32,
    ArenaTickets = 64,
    Intel = 128,
    Quantum = 256,
    /// <summary>The containers of the continuum that are full.</summary>
    Containers = 512,
    RevivalTokens = 1024,
    /// <summary>Only while the stall that takes them is there.</summary>
    EventTokens = 2048,
    Charters = 4096,
    MarketCoins = 8192,

    /// <summary>Those of a screen that says nothing.</summary>
    Usual = Credits | Merits | Prisms,
}
