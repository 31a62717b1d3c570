using Core.GameServer.Net;
using Core.Service;

internal static class NewPlayer
{
    /// <summary>Empties the scene, and begins with a player who has nothing yet: what others have measured before belongs to another one.</summary>
    public static void Begin()
    {
        Loop.Reset();
        NetMsg.Reset();
        Account.FullReset();
        ServiceManager.ProvideWithDefaultContainer(new EventBuffer(NetMsg.Response.ScheduleAfterDeserialize));
    }
}
