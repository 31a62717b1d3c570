/// <summary>
/// Hands NavigationArea the name UpdateAccountPanel and the string account_registration, which
/// RegistrationPlace lists too.
/// </summary>
public sealed class RegistrationArea() : NavigationArea("UpdateAccountPanel", null, "account_registration");
