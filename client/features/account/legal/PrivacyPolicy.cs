/// <summary>
/// Opens the address that the config holds under privacy_policy_url.
/// </summary>
public static class PrivacyPolicy
{
    public static void GoTo() => Machine.OpenAddress(Config.GetString("privacy_policy_url"));
}
