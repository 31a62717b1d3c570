/// <summary>
/// Ties UpdateAccountPanel to account_registration, the string that RegistrationArea passes on as
/// well.
/// </summary>
public sealed class RegistrationPlace() : GamePlace(typeof(UpdateAccountPanel))
{
    public override IReadOnlyList<string> Tasks => ["account_registration"];
}
