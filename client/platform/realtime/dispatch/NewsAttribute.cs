/// <summary>
/// Has a method run when the server tells that something has changed. It stands in a file ServerNews.Feature.cs in the feature's folder, and
/// takes the news, or nothing. Most only ask again for what has changed: the reply changes the records, and the screens follow those.
/// </summary>
[AttributeUsage(AttributeTargets.Method, AllowMultiple = true)]
public sealed class NewsAttribute(string name) : Attribute
{
    public string Name => name;
}
