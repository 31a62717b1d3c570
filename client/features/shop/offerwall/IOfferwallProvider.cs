namespace Game.Offerwall;

/// <summary>Whoever has the offers.</summary>
public interface IOfferwallProvider
{
    /// <param name="usPrivacy">Four letters: the version, whether the player was told, has opted out, and whether a contract covers it.</param>
    void SetPrivacy(bool consent, bool belowConsentAge, string usPrivacy);

    Task<OfferwallConnection> ConnectAsync(string key, string userId);

    IOfferwallPlacement CreatePlacement(string name);
}

/// <summary>One place in the game where offers are shown.</summary>
public interface IOfferwallPlacement
{
    bool IsContentReady { get; }
    Signal ContentReady { get; }
    Signal ContentDismissed { get; }

    void RequestContent();
    void ShowContent();
}

public enum ConnectionState { Connected, Warning, Failed }

public sealed record OfferwallConnection(ConnectionState State, int Code = 0, string Message = "");
