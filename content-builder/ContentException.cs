namespace ContentBuilder;

/// <summary>A fault in a content file, told in the form that build tools link to the place.</summary>
internal sealed class ContentException(string file, int line, string message) : Exception($"{file}({line}): error : {message}");
