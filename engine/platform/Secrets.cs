namespace Engine;

/// <summary>Keeps tokens and the like.</summary>
public interface ISecretStore
{
    /// <summary>Whether all that was kept can be read. Otherwise nothing is found, and nothing new is kept.</summary>
    bool IsReadable { get; }

    string? Read(string name);

    /// <summary>Keeps a secret; nothing removes it.</summary>
    void Write(string name, string? secret);

    /// <summary>Reads the kept values again at the next use.</summary>
    void Reload();

    /// <summary>Begins anew beside what cannot be read. False when that is not possible either.</summary>
    bool PutAside();
}

/// <summary>The store in use: a file of its own that no other account can read.</summary>
public static class Secrets
{
    public static ISecretStore Store { get; set; } = new PrivateFile();

    internal static void Reset() => Store = new PrivateFile();

    private sealed class PrivateFile : ISecretStore
    {
        private readonly KeyValueFile _file = new("secrets.json");

        public bool IsReadable => _file.IsReadable;

        public string? Read(string name) => _file[name];

        public void Write(string name, string? secret)
        {
            _file[name] = secret;
            _file.Save();
        }

        public void Reload() => _file.Forget();

        public bool PutAside() => _file.PutAside();
    }
}
