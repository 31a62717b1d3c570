using CorvaneEngine;

/// <summary>Brings the player back into the game after the server has begun it anew, by the same road as every start.</summary>
public sealed class ContinueFromReset : Component
{
    protected override void OnStarted() => GameInit.ForceRestart(ignoreLoadingState: true);
}
