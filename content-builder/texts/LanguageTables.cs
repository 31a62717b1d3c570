using System.Text.Json;
using System.Text.RegularExpressions;

namespace ContentBuilder;

/// <summary>
/// Merges the text files, named FEATURE.LANGUAGE.txt with one "key = text" a line, into one table per language.
/// English is the measure: other languages hold the same keys, and English text fills their gaps.
/// </summary>
internal sealed partial class LanguageTables
{
    private const string English = "en";

    /// <summary>The order in which the game searches a table; keys that differ only in case are one key.</summary>
    public static readonly StringComparer KeyOrder = StringComparer.InvariantCultureIgnoreCase;

    private readonly SortedDictionary<string, SortedDictionary<string, Entry>> _languages = new(StringComparer.Ordinal);

    private sealed record Entry(string Text, SourceFile File, int Line);

    public List<string> Errors { get; } = [];

    public List<string> Warnings { get; } = [];

    public IEnumerable<string> Languages => _languages.Keys;

    public LanguageTables(IEnumerable<SourceFile> files)
    {
        foreach (var file in files)
            Read(file);
        if (!_languages.TryGetValue(English, out var english))
            return;
        foreach (var (language, entries) in _languages.Where(pair => pair.Key != English))
            Compare(language, entries, english);
    }

    public byte[] Table(string language)
    {
        var entries = _languages[language];
        return JsonSerializer.SerializeToUtf8Bytes(new { keys = entries.Keys, values = entries.Values.Select(entry => entry.Text) });
    }

    private void Read(SourceFile file)
    {
        var language = Path.GetExtension(file.Name).TrimStart('.');
        if (language.Length != 2)
        {
            Errors.Add(file.Fault(1, "the file's name must end in its language, such as \".en.txt\"").Message);
            return;
        }
        if (!_languages.TryGetValue(language, out var entries))
            _languages.Add(language, entries = new SortedDictionary<string, Entry>(KeyOrder));
        foreach (var (line, key, text) in file.Pairs(Errors))
        {
            if (!entries.TryAdd(key, new Entry(text, file, line)))
                Errors.Add(file.Fault(line, $"the key \"{key}\" is already in {entries[key].File.FileName}, line {entries[key].Line}").Message);
        }
    }

    private void Compare(string language, SortedDictionary<string, Entry> entries, SortedDictionary<string, Entry> english)
    {
        foreach (var (key, entry) in entries.Where(pair => !english.ContainsKey(pair.Key)))
            Errors.Add(entry.File.Fault(entry.Line, $"the key \"{key}\" has no English text").Message);
        foreach (var (key, entry) in entries.Where(pair => english.TryGetValue(pair.Key, out var original) && !Places(pair.Value.Text).SetEquals(Places(original.Text))))
            Errors.Add(entry.File.Fault(entry.Line, $"the places of the key \"{key}\" differ from the English text: {english[key].Text}").Message);
        foreach (var (key, entry) in english.Where(pair => !entries.ContainsKey(pair.Key)))
        {
            entries.Add(key, entry);
            Warnings.Add($"{entry.File.FullPath}({entry.Line}): warning : the key \"{key}\" has no text in \"{language}\"");
        }
    }

    /// <summary>The places that the game fills in, such as {0} and {count}; a format after a colon may differ.</summary>
    private static HashSet<string> Places(string text) => [.. Place().Matches(text).Select(match => match.Groups[1].Value)];

    [GeneratedRegex(@"\{(\w+)")]
    private static partial Regex Place();
}
