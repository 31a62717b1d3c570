using Pvp;

/// <summary>The arena and the gauntlet, where the player meets others.</summary>
public sealed partial class Character
{
    public List<Gauntlet>? gauntlets;
    public List<Division>? pvpDivisions;
    public RewardTimer? pvpTimer;

    public Signal GauntletDataChanged { get; } = new();

    public Gauntlet? ActiveGauntlet => gauntlets?.FirstOrDefault();

    public Division? FindPvpDivision(int divisionId) => pvpDivisions?.Find(division => division.id == divisionId);

    /// <summary>Tells the player of a division in which the newest ship is the first that can fight.</summary>
    public void CheckForDivisionUnlock()
    {
        var newest = GetNewestShip();
        if (newest is null || pvpDivisions?.Find(d => d.CanUseShip(newest) && d.CountUsable(ships) == 1) is not { } division) return;
        division.recentlyUnlocked = true;
        NotificationPopupPanel.Build()
            .Title(LanguageManager.Get("PvpDivisionUnlocked", division.name))
            .Icon(new("sb_crit_bonus", "atlas_qvm_icons_info"))
            .Show();
    }
}
