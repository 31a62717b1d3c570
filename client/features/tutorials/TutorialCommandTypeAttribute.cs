/// <summary>How the data of tutorials names a class of commands.</summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class TutorialCommandTypeAttribute(string type) : Attribute
{
    public string Type => type;
}
