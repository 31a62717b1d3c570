using Core.Platform.SDK.Common;

namespace Core.Platform.SDK.Auth;

/// <summary>Tokens that the platform issued.</summary>
public sealed class TokenResponse
{
    public string access_token = "";
    public string token_type = "";
    /// <summary>The time until the token expires, in milliseconds.</summary>
    public long expires_in;
    public string refresh_token = "";
}

public sealed class OptionalTokenResponse : Optional<TokenResponse>;
