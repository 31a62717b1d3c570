using Core.Serialization.SmallerJSON;

namespace Tests;

/// <summary>A test that runs commands as a tutorial does, from the server's words.</summary>
public abstract class TutorialCommandTest : GameTest
{
    protected static TutorialManager Manager => TutorialManager.instance;

    /// <summary>Makes a command of its JSON, in which texts stand in ' '.</summary>
    protected static TutorialCommand Make(string json)
    {
        var data = (IDictionary<string, object?>)Json.Deserialize($"{{{json}}}".Replace('\'', '"'))!;
        var command = TutorialCommands.Process(data)!;
        JsonSerializable.Deserialize(command, data, ListMode.kMerge);
        return command;
    }

    /// <summary>Queues commands and gives the last of them.</summary>
    protected static TutorialCommand Queue(params string[] commands)
    {
        var made = commands.Select(Make).ToList();
        Manager.StartProcessingCommands();
        Manager.QueueCommands(made, "first_steps", "begin");
        return made[^1];
    }

    protected static void RunToEnd(params string[] commands)
    {
        Queue(commands);
        RunUntil(() => !Manager.HasCommands);
    }
}
