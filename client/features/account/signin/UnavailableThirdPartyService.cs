using Core.Platform.SDK;
using Core.Platform.SDK.Auth;

namespace Game.Auth;

/// <summary>No company offers its sign-in to this program: each attempt fails at once, and the next one may follow.</summary>
public sealed class UnavailableThirdPartyService(AuthThirdParty thirdParty) : IThirdPartyService
{
    public bool IsLoginAvailable => false;

    public bool IsLoggedIn => false;

    public Task<string> Login() => Task.FromException<string>(
        new ErrorCode(-1, GameSystem.GAME_CLIENT, "ThirdPartyError", $"Failed to login to Third Party Service {thirdParty}"));

    public void Logout() { }

    public Task<string?> GetFullName() => Task.FromResult<string?>(null);
}
