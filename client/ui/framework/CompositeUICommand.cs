using System.Collections;

/// <summary>Runs several commands side by side and ends with the last of them.</summary>
public sealed class CompositeUICommand(Component host, params UICommand[] commands) : UICommand
{
    public IEnumerator Execute()
    {
        var running = Array.ConvertAll(commands, command => host.StartRoutine(command.Execute()));
        while (!Array.TrueForAll(running, part => part.IsDone)) yield return null;
    }
}
