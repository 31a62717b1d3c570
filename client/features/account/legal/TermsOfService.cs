/// <summary>
/// Opens the address that the config holds under terms_of_service_url.
/// </summary>
public static class TermsOfService
{
    public static void GoTo() => Machine.OpenAddress(Config.GetString("terms_of_service_url"));
}
