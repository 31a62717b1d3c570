/*
 * Signs players in and manages their accounts through the platform's token and account endpoints.
 * Each sign-in sends a grant_type that names its kind, and its reply passes through WithToken,
 * which turns one without an access token into a failure. Changes to an account carry the auth
 * header, either through Send, for forms, or by a direct request. The service keeps no tokens
 * itself: it returns them, and storing them is up to the caller.
 */
namespace Core.Platform.SDK.Auth;

/// <inheritdoc cref="IAuthService"/>
public sealed class AuthService : IAuthService
{
    private const string TOKEN_URL = "/basic/auth/token";
    private const string ACCOUNT_URL = "/basic/accounts";

    private readonly IPlatformRequester _requester;

    public AuthService(IPlatformRequester requester)
    {
        _requester = requester;
        // The two are tied both ways: the requester gets this service back, and a second service
        // built on the same requester takes its place there.
        _requester.AuthService = this;
    }

    public Promise<User> GetUser() => GetUser(_requester);
    /// <summary>
    /// Asks with the given tokens, through the requester that WithAccessToken returns, so the
    /// answer is the owner of those tokens.
    /// </summary>
    public Promise<User> GetUser(TokenResponse tokenResponse) => GetUser(_requester.WithAccessToken(tokenResponse));

    public Promise<bool> IsEmailAvailable(string email) => IsAvailable($"?email={Escape(email)}");

    public Promise<bool> IsThirdPartyAvailable(AuthThirdParty thirdParty, string token) =>
        IsAvailable($"/third-party?thirdParty={thirdParty.GetString()}&token={Escape(token)}");

    public Promise<bool> IsExternalIdentityAvailable(string providerService, string userId, string providerNamespace) =>
        IsAvailable($"/external_identity?provider_service={Escape(providerService)}&user_id={Escape(userId)}&provider_namespace={Escape(providerNamespace)}");

    /// <summary>
    /// Sends nothing but the grant type, and no auth header, so the returned tokens are the guest's
    /// only tie to the new account.
    /// </summary>
    public Promise<TokenResponse> CreateUser() => RequestToken(false, ("grant_type", "guest"));

    /// <summary>
    /// The check for an access token has run before this Map, so the old refresh token is only put
    /// into a reply that is usable.
    /// </summary>
    public Promise<TokenResponse> LoginRefreshToken(string refreshToken) =>
        RequestToken(false, ("grant_type", "refresh_token"), ("refresh_token", refreshToken)).Map(reply =>
        {
            // A reply may leave out the refresh token when it stays the same. Without it a guest would lose the account.
            if (string.IsNullOrEmpty(reply.refresh_token)) reply.refresh_token = refreshToken;
            return reply;
        });

    /// <summary>
    /// The merge flag has no field in the form: it only decides whether the current player's auth
    /// header goes along.
    /// </summary>
    public Promise<TokenResponse> Login(string username, string password, bool mergeGamerTagToAccount) =>
        RequestToken(mergeGamerTagToAccount, ("grant_type", "password"), ("username", username), ("password", password));

    /// <summary>
    /// Here the caller sets the header directly; it has the same effect on the request as the merge
    /// flag of Login.
    /// </summary>
    public Promise<TokenResponse> LoginThirdParty(AuthThirdParty thirdParty, string thirdPartyToken, bool includeAuthHeader) =>
        RequestToken(includeAuthHeader, ("grant_type", "third_party"), ("third_party", thirdParty.GetString()), ("token", thirdPartyToken));

    /// <summary>
    /// Unlike the other sign-ins this one sends an object as its body and not a form. The
    /// sub-namespace is put before the token with a dot: "eu" and "abc" give "eu.abc".
    /// AttachExternalIdentity builds the same text, so change both together.
    /// </summary>
    public Promise<ExternalLoginResponse> LoginExternalIdentity(string externalToken, string providerService, string providerNamespace,
        string providerSubNamespace, bool mergeGamerTagToAccount)
    {
        var body = new ExternalAuthenticationRequest
        {
            grant_type = "external",
            provider_service = providerService,
            provider_namespace = providerNamespace,
            external_token = $"{providerSubNamespace}.{externalToken}",
        };
        // The reply is an ordinary token reply and is checked as one before it is wrapped, so a
        // successful login has an access token.
        return WithToken(_requester.Request<TokenResponse>(Method.POST, TOKEN_URL, body, mergeGamerTagToAccount)).Map(reply =>
        {
            var login = new ExternalLoginResponse();
            login.tokenResponse.Set(reply);
            return login;
        });
    }

    /// <summary>
    /// Goes out with the auth header, so the credentials are meant for the account that is signed
    /// in, not for a new one.
    /// </summary>
    public Promise<User> RegisterKelmCredentials(string email, string password) =>
        Send<User>("/register", ("email", email), ("password", password));

    /// <summary>
    /// Calls RequestForm itself because Send offers no way to choose PUT.
    /// </summary>
    public Promise<User> RegisterThirdPartyCredentials(AuthThirdParty thirdParty, string accessToken) =>
        _requester.RequestForm<User>($"{ACCOUNT_URL}/me", new() { ["thirdParty"] = thirdParty.GetString(), ["token"] = accessToken }, Method.PUT, true);

    public Promise<AttachExternalIdentityResponse> AttachExternalIdentity(string externalToken, string providerService,
        string providerNamespace, string providerSubNamespace) =>
        _requester.Request<AttachExternalIdentityResponse>(Method.POST, $"{ACCOUNT_URL}/external_identity", new AttachExternalIdentityRequest
        {
            provider_service = providerService,
            provider_namespace = providerNamespace,
            external_token = $"{providerSubNamespace}.{externalToken}",
        }, true);

    /// <summary>
    /// Names the identity by its user id, where attaching needs a token of the provider.
    /// </summary>
    public Promise<DetachExternalIdentityResponse> DetachExternalIdentity(string providerService, string userId, string providerNamespace) =>
        _requester.Request<DetachExternalIdentityResponse>(Method.DELETE, $"{ACCOUNT_URL}/external_identity", new DetachExternalIdentityRequest
        {
            provider_service = providerService,
            provider_namespace = providerNamespace,
            user_id = userId,
        }, true);

    /// <summary>
    /// First of two steps: ConfirmEmailUpdate completes the change with a code and the password.
    /// </summary>
    public Promise<EmptyResponse> IssueEmailUpdate(string newEmail) => Send<EmptyResponse>("/email-update/init", ("newEmail", newEmail));

    public Promise<EmptyResponse> ConfirmEmailUpdate(string code, string password) =>
        Send<EmptyResponse>("/email-update/confirm", ("code", code), ("password", password));

    /// <summary>
    /// First of two steps, too: ConfirmPasswordUpdate takes the code and the new password, but not
    /// the email again.
    /// </summary>
    public Promise<EmptyResponse> IssuePasswordUpdate(string email) => Send<EmptyResponse>("/password-update/init", ("email", email));

    public Promise<EmptyResponse> ConfirmPasswordUpdate(string code, string newPassword) =>
        Send<EmptyResponse>("/password-update/confirm", ("code", code), ("newPassword", newPassword));

    /// <summary>
    /// Sent without the auth header, as no account is needed beforehand; the reply brings the
    /// tokens along with the ids.
    /// </summary>
    public Promise<CustomerRegistrationResponse> RegisterCorvaneEngineCustomer(string email, string password, string projectName) =>
        _requester.Request<CustomerRegistrationResponse>(Method.POST, "/basic/realms/customer",
            new CustomerRegistrationRequest { email = email, password = password, projectName = projectName }, false);

    private static Promise<User> GetUser(IPlatformRequester requester) => requester.Request<User>(Method.GET, $"{ACCOUNT_URL}/me", null, true);

    /// <summary>
    /// The argument follows "/available" directly, so it has to begin with "?" or with "/" for a
    /// further path segment, and its values must be escaped already.
    /// </summary>
    private Promise<bool> IsAvailable(string what) =>
        _requester.Request<AvailabilityResponse>(Method.GET, $"{ACCOUNT_URL}/available{what}", null, false).Map(reply => reply.available);

    /// <summary>
    /// Every form-based sign-in comes through here and so gets the token check; a new one should do
    /// the same.
    /// </summary>
    private Promise<TokenResponse> RequestToken(bool includeAuthHeader, params (string Key, string Value)[] form) =>
        WithToken(_requester.RequestForm<TokenResponse>(TOKEN_URL, ToForm(form), includeAuthHeader));

    // Without this check an empty reply would take the place of a guest's only token.
    private static Promise<TokenResponse> WithToken(Promise<TokenResponse> reply) => reply.FlatMap(tokens => string.IsNullOrEmpty(tokens.access_token)
        ? Promise<TokenResponse>.Failed(new(500, GameSystem.PLATFORM, "", "The reply holds no token"))
        : Promise<TokenResponse>.Successful(tokens));

    private Promise<T> Send<T>(string path, params (string Key, string Value)[] form) =>
        _requester.RequestForm<T>(ACCOUNT_URL + path, ToForm(form), true);

    /// <summary>
    /// Keys must be unique: ToDictionary throws on a repeated one.
    /// </summary>
    private static Dictionary<string, string> ToForm((string Key, string Value)[] form) => form.ToDictionary(field => field.Key, field => field.Value);

    /// <summary>
    /// Needed for values in a query: "a&amp;b" becomes "a%26b", where a bare &amp; would begin a
    /// new parameter. Form fields are passed on unescaped.
    /// </summary>
    private static string Escape(string text) => Uri.EscapeDataString(text);
}
