using System.Globalization;
using CorvaneEngine.Net;

namespace CorvaneEngine;

/// <summary>The players who are on a channel.</summary>
public sealed class ChannelStatus
{
    public readonly bool okay;
    /// <summary>The states of the sessions by their ids.</summary>
    public readonly Dictionary<string, string> uuidDict = [];
    /// <summary>The ids of the players.</summary>
    public readonly List<long> kelmids;
    public readonly long occupancy;

    public ChannelStatus(IDictionary<string, object?> answer)
    {
        okay = answer.Number("status") == (int)HttpStatusCode.OK;
        occupancy = answer.Number("occupancy");
        foreach (var session in answer.Objects("uuids"))
            if (session.Text("uuid") is { } id) uuidDict[id] = session.Text("state") ?? "";
        kelmids = [.. uuidDict.Keys.Select(ExtractKELMID).Where(player => player != 0)];
    }

    /// <summary>The player's id in the name of a session, which goes on with a dot and the device; 0 when it names none.</summary>
    public static long ExtractKELMID(string uuid)
    {
        if (long.TryParse(uuid.Split('.')[0], CultureInfo.InvariantCulture, out var player)) return player;
        Log.Error($"The session id {uuid} names no player");
        return 0;
    }
}
