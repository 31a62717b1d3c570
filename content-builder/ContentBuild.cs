/*
 * Compares the plan of packages with the state that the last build saved, and makes those whose
 * fingerprint changed or whose files are gone. Packages are updated in parallel, so results and
 * errors gather in concurrent collections. What ends up in _built decides the rest: the bundles
 * listed in the manifest, the files that survive the clean-up and the state saved for the next
 * build. These steps therefore run after the parallel loop, in that order, and all under a lock on
 * the output folder.
 */
using System.Collections.Concurrent;
using System.Reflection;
using System.Security.Cryptography;
using Engine;

namespace ContentBuilder;

/// <summary>Brings the output folder up to date with the content folder, writing only what changed.</summary>
internal sealed class ContentBuild(string contentFolder, string outputFolder)
{
    private readonly ConcurrentDictionary<string, BuiltPackage> _built = new();
    private readonly ConcurrentQueue<string> _errors = new();
    private readonly ConcurrentQueue<string> _made = new();

    /// <summary>The faults found, each with file and line. What they do not touch has been built all the same.</summary>
    public IReadOnlyCollection<string> Errors => _errors;

    public IReadOnlyCollection<string> Warnings { get; private set; } = [];

    /// <summary>The packages that this build made anew.</summary>
    public IReadOnlyCollection<string> Made => _made;

    public void Run()
    {
        Directory.CreateDirectory(outputFolder);
        // Taken before the state is read and held until the method ends, so that no other build
        // changes the state or the files in between.
        using var turn = TakeTurn();
        var before = BuildState.Load(outputFolder, BuilderVersion());
        var plan = new ContentPlan(contentFolder);
        foreach (var error in plan.Errors)
            _errors.Enqueue(error);
        Warnings = plan.Warnings;

        // Without buffering the packages are handed out one by one in the order of the plan, so
        // that the slow ones at its head start first.
        Parallel.ForEach(
            Partitioner.Create(plan.Packages, EnumerablePartitionerOptions.NoBuffering),
            package => Update(package, before.Packages.GetValueOrDefault(package.Key)));
        WriteManifest(plan.Packages.OfType<BundlePackage>());
        // A package that failed has no entry in _built, so its earlier files go too, and the next
        // build tries it again.
        RemoveAllBut(_built.Values.SelectMany(package => package.Files));
        new BuildState(before.Builder, new(_built.OrderBy(pair => pair.Key, StringComparer.Ordinal))).Save(outputFolder);
    }

    private void Update(Package package, BuiltPackage? before)
    {
        // An equal fingerprint is not enough: if one of the files was deleted by hand, the package
        // is made again.
        if (before?.Fingerprint == package.Fingerprint && before.Files.All(file => File.Exists(Output(file))))
        {
            _built[package.Key] = before;
            return;
        }
        try
        {
            // All files are made before the first is written, so a content fault leaves the old
            // ones untouched at this point.
            var files = package.Make().ToList();
            foreach (var file in files)
                Write(file);
            _built[package.Key] = new BuiltPackage(
                package.Fingerprint,
                [.. files.Select(file => file.Name)],
                BundlePackage.Hash(files[0].Bytes),
                files[0].Bytes.Length);
            _made.Enqueue(package.Key);
        }
        catch (ContentException error)
        {
            _errors.Enqueue(error.Message);
        }
    }

    private void WriteManifest(IEnumerable<BundlePackage> bundles)
    {
        var infos = new SortedDictionary<string, BundleInfo>(StringComparer.Ordinal);
        foreach (var bundle in bundles)
        {
            // A bundle that failed is left out of the manifest.
            if (_built.TryGetValue(bundle.Key, out var built))
                infos.Add(bundle.Name, new BundleInfo(built.Hash, built.Size, [.. bundle.Dependencies]));
        }
        var manifest = new AssetFile($"{BundleManifest.AssetName}.json", new BundleManifest(infos).ToJson());
        var key = BundlePackage.KeyOf(BundleManifest.BundleName);
        var bytes = BundlePackage.Zip([manifest]);
        Write(new AssetFile(key, bytes));
        // The manifest is written in each build, so its fingerprint stays empty. Its entry keeps
        // RemoveAllBut from deleting it.
        _built[key] = new BuiltPackage("", [key], BundlePackage.Hash(bytes), bytes.Length);
    }

    private void Write(AssetFile file)
    {
        var path = Output(file.Name);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        // A running game may be reading the old file.
        File.WriteAllBytes(path + ".new", file.Bytes);
        File.Move(path + ".new", path, overwrite: true);
    }

    private void RemoveAllBut(IEnumerable<string> files)
    {
        // Both sides are full paths from Output, otherwise the comparison would miss and wanted
        // files would be deleted.
        var wanted = files.Select(Output).ToHashSet();
        foreach (var folder in new[] { "bundles", "resources" }.Select(Output).Where(Directory.Exists))
        {
            foreach (var path in Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories).Where(path => !wanted.Contains(path)))
                File.Delete(path);
        }
    }

    private string Output(string file) => Path.GetFullPath(Path.Combine(outputFolder, file));

    /// <summary>Two builds started side by side write one after the other; the second finds nothing to do.</summary>
    private FileStream TakeTurn()
    {
        // The lock file cannot be opened while another build holds it. After 1200 waits of 100 ms,
        // about two minutes, the exception goes to the caller.
        for (var waited = 0; ; waited++)
        {
            try
            {
                return new FileStream(Output("lock"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
            }
            catch (IOException) when (waited < 1200)
            {
                Thread.Sleep(100);
            }
        }
    }

    /// <summary>A hash of this program's sources, which it carries: a changed builder makes everything again.</summary>
    private static string BuilderVersion()
    {
        var assembly = Assembly.GetExecutingAssembly();
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        foreach (var name in assembly.GetManifestResourceNames().Order(StringComparer.Ordinal))
        {
            using var stream = assembly.GetManifestResourceStream(name)!;
            // Each source adds a hash of fixed length, in the order of the names, so the result
            // does not depend on how the assembly lists them.
            hash.AppendData(SHA256.HashData(stream));
        }
        return Convert.ToHexStringLower(hash.GetHashAndReset());
    }
}
