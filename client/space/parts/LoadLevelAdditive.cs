using System.Collections;
using Utility;

/// <summary>Brings another scene beside its own.</summary>
public sealed class LoadLevelAdditive : Component
{
    public string LevelName { get; set; } = "";

    /// <summary>Whether it is read beside the game and comes a little later.</summary>
    public bool Async { get; set; } = true;

    protected override void OnStarted()
    {
        if (Async) StartRoutine(StartLoadAsync());
        else Scenes.Add(LevelName);
    }

    private IEnumerator StartLoadAsync()
    {
        var name = "LEVEL " + LevelName;
        Log.Info("Loading async level");
        if (LoadProfile.isOn) LoadProfile.instance.RecordStart(name);
        yield return Scenes.LoadLater(LevelName);
        Log.Info("Loading complete");
        if (LoadProfile.isOn) LoadProfile.instance.RecordEnd(name);
    }
}
