using Engine;

namespace App;

/// <summary>Keeps saved things in a folder of their own, which goes when the program ends.</summary>
internal sealed class PassingFolder : IDisposable
{
    private readonly string _path = Directory.CreateTempSubdirectory("halden-reach-").FullName;

    public PassingFolder() => Files.DataFolder = _path;

    public void Dispose() => Directory.Delete(_path, recursive: true);
}
