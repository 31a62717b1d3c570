namespace Core.Platform.SDK.Analytics;

using static Core.Serialization.JsonSerializable;

/// <summary>An event of the game that is worth counting.</summary>
public class CoreEvent(string category, string eventName, IDictionary<string, object?> eventParams) : IAnalyticsEvent
{
    public string OpCode => "g.core";

    public void Serialize(IStreamSerializer s)
    {
        var op = OpCode;
        s.Serialize("op", ref op);
        s.Serialize("e", ref eventName);
        s.Serialize("c", ref category);
        s.Serialize("p", ref eventParams);
    }
}

/// <summary>An event for trying out whether events arrive.</summary>
public sealed class SampleCustomEvent(string foo, string bar) : CoreEvent("sample", "sample_custom_event",
    new Dictionary<string, object?> { ["foo"] = foo, ["bar"] = bar, ["hello_world"] = "Hello World." });
