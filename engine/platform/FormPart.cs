namespace Engine;

/// <summary>One part of a form that is sent with <see cref="HttpRequest.WithParts"/>. The type is a MIME type.</summary>
public readonly record struct FormPart(string Name, byte[] Bytes, string? Type = null, string? FileName = null);
