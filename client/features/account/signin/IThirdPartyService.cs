namespace Game.Auth;

/// <summary>Signs the player in with an account of another company.</summary>
public interface IThirdPartyService
{
    /// <summary>Whether players can be offered it. Buttons for it stay away otherwise.</summary>
    bool IsLoginAvailable { get; }

    bool IsLoggedIn { get; }

    /// <summary>Gives the company's token for the backend platform, or throws an <see cref="Core.Platform.SDK.ErrorCode"/>.</summary>
    Task<string> Login();

    void Logout();

    /// <summary>The name to show; null when nobody is signed in.</summary>
    Task<string?> GetFullName();
}
