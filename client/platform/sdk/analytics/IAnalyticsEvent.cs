/*
 * Lets an event write its own fields through Serialize, from which AnalyticsTracker builds the
 * payload.
 */
namespace Core.Platform.SDK.Analytics;

using static Core.Serialization.JsonSerializable;

public interface IAnalyticsEvent : ISerializable
{
    string OpCode { get; }
}
