public sealed class CadetPlace() : GamePlace(typeof(CadetChallengePanel), "graduate", "HomeCadets", "gf_cadet_challenge", "CadetChallengeOpenErrorText")
{
    public override (HomeArea Area, int Order)? Home => (HomeArea.Dailies, 10);
    public override IReadOnlyList<string> Tasks => ["cadet_challenge"];

    public override int Count => Character.Get.cadetTickets is { Balance: > 0 } ? 1 : 0;

    public override ISignal?[] Changes => [Seconds.Passed];
}
