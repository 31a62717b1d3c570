/*
 * Implements the CONFLICT console command, which lists the conflicts or opens one by its symbol.
 * Either way the command sends a request and returns a status line at once. The list or the
 * quest's panel follows only when the reply reaches the callback.
 */
using System.Text;
using Conflict;

/// <remarks>Conflicts, opened without the way there.</remarks>
public sealed partial class KelmCommands
{
    [HostCommand("CONFLICT", "Starts specified conflict quest, or lists the available conflicts.", "CONFLICT <conflict_symbol>")]
    public string StartConflict(IReadOnlyList<string> arguments)
    {
        // Without a symbol the command lists the conflicts; with one, arguments after the first
        // are ignored.
        if (arguments.Count == 0)
        {
            Ask(AdminMessages.Conflicts(), ListConflicts);
            return "Retrieving conflict list...";
        }
        Ask(AdminMessages.StartConflict(arguments[0]), static reply =>
        {
            ConsoleLog.Print("Conflict started.");
            // The quest is marked ephemeral before the reply fills it, and opens with the null
            // context because no mission led here.
            var quest = new ConflictQuest { IsEphemeral = true };
            reply.DeserializeInto("quest", quest);
            quest.OpenUI(NullQuestContext.Instance, Quest.MasteryLevel.Standard);
        });
        return "Request sent.";
    }

    private static void ListConflicts(NetMsg.Response reply)
    {
        var text = new StringBuilder("Available Conflicts:");
        foreach (var conflict in ServerData.SerializableList<ConflictDesc>.Deserialize(reply, "conflicts").list) text.Append('\n').Append(conflict);
        ConsoleLog.Print(text.Append("\n\nUse command \"CONFLICT <symbol>\" to start one of the above conflicts.").ToString());
    }

    private sealed class ConflictDesc : ISerializable
    {
        private string symbol = "";
        private string name = "";

        public void Serialize(IStreamSerializer s)
        {
            s.SerializeOrEmpty("symbol", ref symbol);
            s.SerializeOrEmpty("name", ref name);
        }

        public override string ToString() => $"{symbol}: {name}";
    }
}
