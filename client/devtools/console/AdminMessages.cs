/// <summary>
/// What only those with the admin right may ask of the game server, which tests that right. Each area has a file of its own.
/// </summary>
public static partial class AdminMessages
{
    private static NetMsg.Builder Get(string action) => NetMsg.Get("admin/" + action);

    private static NetMsg.Builder Post(string action) => NetMsg.Post("admin/" + action);
}
