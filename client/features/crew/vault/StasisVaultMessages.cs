/// <summary>Crew members in storage, by the symbol of their archetype.</summary>
public static class StasisVaultMessages
{
    /// <summary>Brings one back: answered by an <see cref="ImmortalRestoreResponse"/>.</summary>
    public static NetMsg.Builder Restore(string archetypeSymbol) => NetMsg.Post("stasis_vault/restore_immortal").Param("symbol", archetypeSymbol);

    /// <summary>What that would cost: answered by an <see cref="ImmortalInfoResponse"/>.</summary>
    public static NetMsg.Builder Info(string archetypeSymbol) => NetMsg.Post("stasis_vault/immortal_restore_info").Param("symbol", archetypeSymbol);
}
