using ServerState.Voyage;
using Voyages;

/// <summary>The log of a voyage of eight hours: coming back to it, and the time between two lines.</summary>
public static class VoyageReading
{
    private const int Frames = 300, Lines = 2000;

    /// <summary>Milliseconds from the reply to the story on the screen, and of a frame after that.</summary>
    public static (double Opening, double Frame) Measure() => Veteran.Measure(static () =>
    {
        Scenes.Add("VoyageDetailsPanel");
        Loop.Step(1 / 60.0);
        var panel = SceneTree.FindAll<VoyageDetailsPanel>().Single();
        panel.Entered = true;
        for (var i = 0; i < 60 || UIMgr.Instance.IsUILocked; i++) Loop.Step(1 / 60.0);

        var log = Enumerable.Range(1, Lines).Select(index => new NarrativeEvent { index = index, encounter_type = "flavor", text = $"Soup again, for the {index}th time. Somebody swears it is a different one." }).ToList();
        var opening = Timing.Milliseconds(() =>
        {
            panel.ShowLog(VoyageService.Instance.FindActiveCommon()!, log);
            Loop.Step(1 / 60.0);
        });
        if (SceneTree.FindAll<VoyageItem>().Count < 5) throw new InvalidOperationException("The log shows no lines");
        var frame = Timing.Frames(Frames).Milliseconds;
        panel.Entered = false;
        return (opening, frame);
    });
}
