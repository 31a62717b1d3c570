using System.Runtime.CompilerServices;

namespace CorvaneEngine;

public enum GameSystem { GAME_CLIENT = 1, GAME_SERVER, PLATFORM }

/// <summary>Names the place where an error was raised, short enough for a player to read out.</summary>
public readonly struct ErrorCode(int code, GameSystem system, [CallerFilePath] string file = "", [CallerLineNumber] int line = 0)
{
    public int Code { get; } = code;
    public GameSystem System { get; } = system;
    public string Module { get; } = Path.GetFileNameWithoutExtension(file);
    public int LineNumber { get; } = line;

    public int SystemId => (int)System;

    /// <summary>The capitals of the file's name, as a short name for the place.</summary>
    public string ModuleId => string.IsNullOrEmpty(Module) ? "-1" : string.Concat(Module.Where(char.IsAsciiLetterUpper));

    public override string ToString() => $"{Code}:{SystemId}:{ModuleId}:{LineNumber}";
}
