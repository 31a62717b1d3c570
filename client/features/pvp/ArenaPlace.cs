/// <summary>Leads to the leagues. It counts down while nobody can fight, and tells of tickets that are left.</summary>
public sealed class ArenaPlace() : GamePlace(typeof(PvpDivisionsPanel), "arena", "HomeArena", "gf_pvp_ship_battle", "PVPShipBattleOpenError")
{
    public override (HomeArea Area, int Order)? Home => (HomeArea.Doors, 40);
    public override IReadOnlyList<string> Tasks => ["pvp", "pvp_battle"];

    public override string Text => Wait is { IsIncomplete: true } wait && !IsLocked ? wait.FormatSecondsFromNowShort() : base.Text;

    public override int Count => Wait.IsIncomplete || Character.Get.pvpTickets is not { Balance: > 0 } ? 0 : 1;
    public override bool CanWait => true;

    public override ISignal?[] Changes => [Seconds.Passed];

    /// <summary>Until the arena opens, or the next attempt is allowed.</summary>
    private static Timestamp Wait
    {
        get
        {
            var captain = Character.Get;
            captain.pvpTimer?.CheckForRefresh();
            return captain.pvpTimer is { pvpAllowed: false } closed ? closed.changesAt : captain.pvpTickets?.spendIn ?? default;
        }
    }
}
