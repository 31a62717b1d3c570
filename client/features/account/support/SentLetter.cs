using System.Text;

/// <summary>Keeps what the player has written to the support desk as a file of his own, which he can read and pass on.</summary>
internal static class SentLetter
{
    /// <summary>Gives the file's path, or null when it can't be written.</summary>
    public static string? Keep(string subject, string text)
    {
        var path = Files.Data(Path.Combine("letters", $"{Clock.ToLocal(Clock.UtcNow):yyyy-MM-dd HH.mm.ss}.txt"));
        try
        {
            Files.WriteWhole(path, Encoding.UTF8.GetBytes($"{subject}\n\n{text}\n"));
            return path;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"A letter cannot be kept: {e.Message}");
            return null;
        }
    }
}
