using System.Globalization;

namespace CorvaneEngine;

internal enum ErrorSeverity { Critical, Warning, Info }

/// <summary>The reason for which the messaging service did not do what it was asked for.</summary>
internal sealed record MessagingError(ErrorSeverity Severity, string Source, int Status, string Description, string Channel, DateTime Time)
{
    public Exception? Exception { get; init; }

    /// <summary>The client does not try to connect any more.</summary>
    public bool HasGivenUp { get; init; }

    public override string ToString() => string.Create(CultureInfo.InvariantCulture,
        $"{Source} : {Exception?.Message}ECode: {Status}) Desc: {Description}, Channel: {Channel}, Time: {Time}");
}
