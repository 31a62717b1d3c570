/// <summary>An advertising identifier and who gave it.</summary>
public sealed record AdvertisingIdentifier(string Provider, string? Value);

/// <summary>The identifier that the server asks for at sign-in. A desktop has none, so it is the same for everybody.</summary>
public sealed class AdvertisingIdentifierService : SceneSingleton<AdvertisingIdentifierService, CreateOnRequest>
{
    private const string ProviderName = "Editor";
    private const string FakeIdentifier = "EDITOR_AD_ID";

    private AdvertisingIdentifier? _identifier;

    /// <summary>The last answer; empty before the first.</summary>
    public string Identifier => _identifier?.Value ?? "";

    public void GetIdentifier(Action<AdvertisingIdentifier> onComplete) => onComplete(_identifier = new(ProviderName, FakeIdentifier));
}
