public sealed partial class NetMsg
{
    /// <summary>Hosts the routines of all requests that answer through callbacks.</summary>
    public sealed class NetMsgResponseHandler : Component;
}
