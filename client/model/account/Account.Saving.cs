public sealed partial class Account
{
    /// <summary>Why the server can't keep at present what the player does, "disk" or "folder". Empty as long as it can.</summary>
    public string NotKept { get; private set; } = "";

    public Signal NotKeptChanged { get; } = new();

    private void SerializeSaving(IStreamSerializer s)
    {
        var (before, reason) = (NotKept, (string?)NotKept);
        s.Serialize("not_kept", ref reason);
        NotKept = reason ?? "";
        if (NotKept != before) NotKeptChanged.Raise();
    }
}
