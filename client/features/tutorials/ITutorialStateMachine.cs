/// <summary>One tutorial. Its states follow one after the other, as the player does what they wait for.</summary>
public interface ITutorialStateMachine
{
    string Symbol { get; }

    /// <summary>Whether it teaches new players the game.</summary>
    bool IsNPE { get; }

    bool IsCompleted { get; }

    /// <summary>While it runs, a start of the game leads to the home screen without news and offers.</summary>
    bool ShouldPreventNoncompulsoryStartupActions { get; }

    /// <summary>Null before the first.</summary>
    ITutorialState? CurrentState { get; }

    /// <summary>Takes an event that it has waited for, and says whether it has.</summary>
    bool FireEvent(Dictionary<string, string> what);
}
