/// <summary>
/// Offers the cadet challenges as a place to open and works out whether one can be played. Wait
/// looks at the schedule before the tickets, and Count builds on its result.
/// </summary>
public sealed class CadetPlace() : GamePlace(typeof(CadetChallengePanel), "graduate", "HomeCadets", "gf_cadet_challenge", "CadetChallengeOpenErrorText")
{
    public override (HomeArea Area, int Order)? Home => (HomeArea.Dailies, 10);
    public override IReadOnlyList<string> Tasks => ["cadet_challenge"];

    /// <summary>Whether a challenge can be played now.</summary>
    public override int Count => Wait is null && Character.Get.cadetTickets is { Balance: > 0 } ? 1 : 0;
    public override bool CanWait => true;

    /// <summary>Until when no challenge can be played; none while one can.</summary>
    public static Timestamp? Wait => (Character.Get.cadetSchedule, Character.Get.cadetTickets) switch
    {
        ({ IsCurrentActive: false, HasNext: true } schedule, _) => schedule.nextStartsAt,
        (_, { spendIn.IsIncomplete: true } tickets) => tickets.spendIn,
        (_, { Balance: 0 } tickets) => tickets.resetIn,
        _ => null,
    };

    /// <summary>
    /// Wait and Count can change by the clock alone, as when spendIn runs out, so they need a look
    /// each second.
    /// </summary>
    public override ISignal?[] Changes => [Seconds.Passed];
}
