/// <summary>Tells a test server from the one that everybody plays on.</summary>
public sealed class ServerEnvironment : ISerializable
{
    public string? environment;

    public void Serialize(IStreamSerializer s) => s.Serialize("environment", ref environment);
}
