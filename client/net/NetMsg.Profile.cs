/*
 * Reports the stages of a request to LoadProfile while that is on, under the address without its
 * token.
 */
using Utility;

public sealed partial class NetMsg
{
    private static void ProfileStart(HttpRequest request)
    {
        if (LoadProfile.isOn) LoadProfile.instance.RecordStart(WithoutToken(request.Address));
    }

    private static void ProfileReply(HttpRequest request)
    {
        if (!LoadProfile.isOn) return;
        var op = WithoutToken(request.Address);
        LoadProfile.instance.RecordMiddle(op);
        LoadProfile.instance.RecordBytes(op, (ulong)request.Bytes.Length);
    }

    /// <summary>
    /// SendAsync calls this after making the Response, so the measured time includes applying the
    /// records.
    /// </summary>
    private static void ProfileEnd(HttpRequest request)
    {
        if (LoadProfile.isOn) LoadProfile.instance.RecordEnd(WithoutToken(request.Address));
    }
}
