namespace CorvaneEngine;

/// <summary>Tells listeners when the player gets an item, by its symbol.</summary>
public static class GameDataUpdates
{
    private static readonly Signal<string> _gameItemIssued = new();

    public static void AddGameItemIssuedListener(Action<string> listener) => _gameItemIssued.Add(listener);
    public static void RemoveGameItemIssuedListener(Action<string> listener) => _gameItemIssued.Remove(listener);
    public static void RemoveAllGameItemIssuedListeners() => _gameItemIssued.Clear();
    public static void GameItemIssued(string symbol) => _gameItemIssued.Raise(symbol);

    /// <summary>Removes all listeners, before a restart.</summary>
    [ForgetsPlayer]
    public static void Reset() => RemoveAllGameItemIssuedListeners();
}
