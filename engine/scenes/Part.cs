namespace Engine;

/// <summary>A place in a component that an element of the scene fills by its name.</summary>
internal sealed class Part(Member member, bool isRequired)
{
    public Member Member { get; } = member;
    public string Name { get; } = member.Name.TrimStart('_');

    /// <summary>The type that one element has to supply.</summary>
    public Type Type { get; } = Values.ItemType(member.Type) ?? member.Type;

    public bool IsList { get; } = Values.ItemType(member.Type) is not null;

    /// <summary>Whether the code needs the part. A list may be empty.</summary>
    public bool IsRequired => isRequired && !IsList && !Type.IsInterface;

    public static bool CanBe(Type type)
    {
        type = Values.ItemType(type) ?? type;
        return type == typeof(SceneObject) || type.IsAssignableTo(typeof(Transform)) || type.IsAssignableTo(typeof(Component))
            || type is { IsInterface: true, IsGenericType: false } && type.Assembly != typeof(string).Assembly;
    }

    public bool Answers(string name) =>
        Name.Length == name.Length && (Name == name || Member is { IsProperty: true } && char.ToLowerInvariant(Name[0]) == name[0] && Name.AsSpan(1).SequenceEqual(name.AsSpan(1)))
        || Member.Name == name;
}
