/*
 * Holds plain data for availability checks and customer registration; AuthService posts the
 * registration request and receives both replies.
 */
namespace Core.Platform.SDK.Auth;

public sealed class AvailabilityRequest
{
    public string email = "";
}

public sealed class AvailabilityResponse
{
    /// <summary>
    /// Stays false, which reads as taken, unless the reply sets it.
    /// </summary>
    public bool available;
}

public sealed class CustomerRegistrationRequest
{
    public string email = "";
    public string password = "";
    public string projectName = "";
}

public sealed class CustomerRegistrationResponse
{
    public string cid = "";
    public string pid = "";
    public TokenResponse token = new();
}
