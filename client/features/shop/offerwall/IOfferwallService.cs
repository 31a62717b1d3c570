namespace Game.Offerwall;

/// <summary>An outside service's page of offers, shown over the game. Where there is none, nothing happens.</summary>
public interface IOfferwallService
{
    /// <summary>Whether the page can be shown now.</summary>
    bool Available => false;

    void Initialize() { }

    /// <summary>Tells when there are offers, and when the player has closed them, until the subscription is disposed of.</summary>
    IDisposable? Subscribe(Action onAvailable, Action onClosed) => null;

    void TryShow() { }

    /// <summary>Asks for offers, so that they are there when the player wants them.</summary>
    void Preload() { }
}

/// <summary>For builds that have no such service.</summary>
public sealed class NullOfferwallService : IOfferwallService;
