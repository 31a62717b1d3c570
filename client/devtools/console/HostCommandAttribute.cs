/// <summary>Makes a method of <see cref="KelmCommands"/> a command of the console.</summary>
/// <param name="names">Parted by spaces, the main name first.</param>
[AttributeUsage(AttributeTargets.Method)]
public sealed class HostCommandAttribute(string names, string description, string usage) : Attribute
{
    public string[] Names { get; } = names.Split(' ');
    public string Description => description;
    public string Usage => usage;
}
