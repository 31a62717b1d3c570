using Core.Platform.SDK.Common;

namespace Core.Platform.SDK.Auth;

public sealed class ExternalAuthenticationRequest
{
    public string grant_type = "";
    public string provider_service = "";
    public string provider_namespace = "";
    public string external_token = "";
}

/// <summary>A question that the player must answer before the sign-in goes on.</summary>
public sealed class ExternalAuthenticationResponse
{
    public string user_id = "";
    public string challenge = "";
    public int challenge_ttl;
}

public sealed class OptionalExternalAuthenticationResponse : Optional<ExternalAuthenticationResponse>;

public sealed class ExternalLoginResponse
{
    public OptionalExternalAuthenticationResponse challenge = new();
    public OptionalTokenResponse tokenResponse = new();
}

public sealed class ExternalLoginAuthenticationResponse
{
    public int expires_in;
    public string token_type = "";
    public string challenge_token = "";
}

public sealed class AttachExternalIdentityRequest
{
    public string provider_service = "";
    public string provider_namespace = "";
    public string external_token = "";
}

public sealed class AttachExternalIdentityResponse
{
    public string result = "";
    public string challenge_token = "";
}

public sealed class DetachExternalIdentityRequest
{
    public string provider_service = "";
    public string provider_namespace = "";
    public string user_id = "";
}

public sealed class DetachExternalIdentityResponse
{
    public string result = "";
}
