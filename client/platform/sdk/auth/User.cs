namespace Core.Platform.SDK.Auth;

/// <summary>An account of the platform.</summary>
public sealed class User
{
    public long id;
    public string? email;
    public string? language;
    public List<string>? scopes;
    /// <summary>The outside identities that are linked to the account.</summary>
    public List<string>? thirdPartyAppAssociations;

    /// <summary>Whether the player can sign in with an address and a password.</summary>
    public bool HasKelmCredentials => !string.IsNullOrEmpty(email);

    /// <summary>Whether the player can sign in from another device. Guests cannot.</summary>
    public bool HasAnyCredentials => HasKelmCredentials || thirdPartyAppAssociations is { Count: > 0 };

    public bool HasThirdPartyAssociation(AuthThirdParty thirdParty) => thirdPartyAppAssociations?.Contains(thirdParty.GetString()) ?? false;

    public bool HasScope(string scope) => scopes is not null && (scopes.Contains(scope) || scopes.Contains("*"));
}
