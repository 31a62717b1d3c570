/*
 * Loads the login scene while the launch message downloads, but lets it activate only once the
 * message's panel calls back or there is no message.
 */
using System.Collections;
using CorvaneEngine;

/// <summary>Loads the scene in which the player signs in, after the operators' message.</summary>
public sealed class LoadLoginScene : Component
{
    private SceneLoading _loginSceneLoadOperation = null!;

    protected override void OnStarted() => StartRoutine(Load());

    private IEnumerator Load()
    {
        _loginSceneLoadOperation = Scenes.LoadLater("Login");
        _loginSceneLoadOperation.AllowActivation = false;
        var status = new ServerLaunchMessageStatus();
        yield return status.Download();
        if (status.GetMessage() is { } message) ErrorPanel.DoStandardError(message.title, message.text, GoOn);
        else GoOn();
        // With a message, activation is still off here and stays so until the panel calls GoOn.
        yield return _loginSceneLoadOperation;
        Object.Destroy();
    }

    private void GoOn() => _loginSceneLoadOperation.AllowActivation = true;
}
