using Core.Platform.SDK.Common;

namespace Core.Platform.SDK.Auth;

/// <summary>Tokens that the platform issued.</summary>
public sealed class TokenResponse
{
    public string access_token = "";
    public string token_type = "";
    /// <summary>In milliseconds.</summary>
    public long expires_in;
    public string refresh_token = "";
}

public sealed class OptionalTokenResponse : Optional<TokenResponse>;
