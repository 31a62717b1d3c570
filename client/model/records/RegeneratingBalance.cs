/// <summary>
/// Units that come back by themselves. The server sends when that began; how many there are now follows from the clock.
/// </summary>
public abstract class RegeneratingBalance : IRegrowing
{
    public int max;
    /// <summary>Seconds for each unit.</summary>
    public int rate;
    /// <summary>Units beyond the maximum. While there are any, none come back.</summary>
    public int overflow;

    protected DateTime? _basisTime;

    /// <summary>The seconds since units began to come back; -1 when nothing is coming back.</summary>
    public int SecondsFromBasis => _basisTime is { } basis ? Math.Max(0, (int)(Clock.UtcNow - basis).TotalSeconds) : -1;

    public virtual int Balance => overflow >= 1 ? max + overflow
        : _basisTime is null ? max
        : Math.Min(Regenerated, max);

    public virtual bool Regenerating => Balance < max;

    public int SecondsToNextRegeneration => rate == 0 ? 0 : rate - SecondsFromBasis % rate;

    public virtual int SecondsToRegenerationCompletion =>
        SecondsToNextRegeneration + rate * Math.Max(0, max - Balance - 1);

    public abstract string BuildTimerText();

    protected int Regenerated => rate == 0 || _basisTime is null ? 0 : SecondsFromBasis / rate;

    /// <summary>How long the next unit takes, and how long all of them.</summary>
    protected string BuildReplenishText(string key) => LanguageManager.Get(key,
        Timestamp.FormatSecondsFromNow(SecondsToNextRegeneration), Timestamp.FormatSecondsFromNow(SecondsToRegenerationCompletion));
}
