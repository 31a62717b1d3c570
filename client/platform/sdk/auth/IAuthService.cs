namespace Core.Platform.SDK.Auth;

/// <summary>Accounts and tokens of the platform. Whoever asks for a token keeps it.</summary>
public interface IAuthService
{
    Promise<User> GetUser();

    /// <summary>The account that a token belongs to, whoever is signed in.</summary>
    Promise<User> GetUser(TokenResponse tokenResponse);

    Promise<bool> IsEmailAvailable(string email);
    Promise<bool> IsThirdPartyAvailable(AuthThirdParty thirdParty, string token);

    /// <summary>Makes a guest account.</summary>
    Promise<TokenResponse> CreateUser();

    Promise<TokenResponse> LoginRefreshToken(string refreshToken);

    /// <param name="mergeGamerTagToAccount">Whether the player of the current token goes over to the account.</param>
    Promise<TokenResponse> Login(string username, string password, bool mergeGamerTagToAccount);

    Promise<TokenResponse> LoginThirdParty(AuthThirdParty thirdParty, string thirdPartyToken, bool includeAuthHeader);
    Promise<User> RegisterKelmCredentials(string email, string password);
    Promise<User> RegisterThirdPartyCredentials(AuthThirdParty thirdParty, string accessToken);
    Promise<EmptyResponse> IssueEmailUpdate(string newEmail);
    Promise<EmptyResponse> ConfirmEmailUpdate(string code, string password);
    Promise<EmptyResponse> IssuePasswordUpdate(string email);
    Promise<EmptyResponse> ConfirmPasswordUpdate(string code, string newPassword);
    Promise<CustomerRegistrationResponse> RegisterCorvaneEngineCustomer(string email, string password, string projectName);
}
