namespace Engine;

/// <summary>Where tokens and the like are kept.</summary>
public interface ISecretStore
{
    string? Read(string name);

    /// <summary>Keeps a secret; nothing removes it.</summary>
    void Write(string name, string? secret);
}

/// <summary>The store in use: a file of its own that no other account can read.</summary>
public static class Secrets
{
    public static ISecretStore Store { get; set; } = new PrivateFile();

    internal static void Reset() => Store = new PrivateFile();

    private sealed class PrivateFile : ISecretStore
    {
        private readonly KeyValueFile _file = new("secrets.json");

        public string? Read(string name) => _file[name];

        public void Write(string name, string? secret)
        {
            _file[name] = secret;
            _file.Save();
        }
    }
}
