namespace Game.Credits;

/// <summary>People of the credits who did the same thing.</summary>
public sealed class Section : Component
{
    private Text _header = null!;
    private Text _names = null!;

    public Text Names => _names;

    public void Bind(string header, string names)
    {
        _header.Value = header;
        _names.Value = names;
    }
}
