/// <remarks>The player's mail.</remarks>
public sealed partial class KelmCommands
{
    private const int MostMail = 100;

    [HostCommand("MAILBOX", "Lists the mail, with the reason and the date of each", "MAILBOX [<reason>]")]
    public string ListMail(IReadOnlyList<string> arguments)
    {
        // With no reason typed, FirstOrDefault gives null and ListWithBody leaves the "r"
        // parameter out, so mail about anything is listed, from the start.
        Ask(MailboxMessages.ListWithBody(MailboxMessages.Received, arguments.FirstOrDefault(), 0, MostMail), reply =>
        {
            var mail = Ephemeral.DeserializeResponse<Mailbox.ListResponse>(reply).msgs;
            foreach (var message in mail) ConsoleLog.Print($"{message.msgId} {message.GetDateString()} {message.reason}: {message.subject}");
            if (mail.Count == 0) ConsoleLog.Print("There is no mail");
        });
        // Returned without waiting for the reply; the callback prints the mail later.
        return "asking...";
    }
}
