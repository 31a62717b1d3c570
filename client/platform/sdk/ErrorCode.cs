using System.Runtime.CompilerServices;

namespace Core.Platform.SDK;

/// <summary>Why an operation of the backend platform failed.</summary>
public sealed class ErrorCode : Exception
{
    public ErrorCode(long code, GameSystem system, string error, string message, [CallerFilePath] string file = "", [CallerLineNumber] int line = 0)
        : base(message)
    {
        (Code, System, Error, LineNumber) = (code, system, error, line);
        Module = file.Length == 0 ? "-1" : string.Concat(Path.GetFileNameWithoutExtension(file).Where(char.IsAsciiLetterUpper));
    }

    public ErrorCode(PlatformError body) : base(body.message ?? "") =>
        (Code, System, Module, Error, IsRefusal) = (body.status, GameSystem.PLATFORM, body.service ?? "", body.error ?? "", true);

    /// <summary>The status of the reply; 0 when there was none.</summary>
    public long Code { get; }

    public GameSystem System { get; }

    /// <summary>The capitals of the name of the file that raised the error, or the platform's service.</summary>
    public string Module { get; }

    public int LineNumber { get; }

    /// <summary>The name by which code tells errors apart; the message is for people.</summary>
    public string Error { get; }

    /// <summary>Whether the platform itself has refused. Nobody but code reads its <see cref="Error"/> then.</summary>
    public bool IsRefusal { get; }

    public int SystemId => (int)System;

    public override string ToString() => $"{Code}:{SystemId}:{Module}:{LineNumber}:{Error}";
}
