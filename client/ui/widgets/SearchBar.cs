/// <summary>Buttons that make way for a field to search with. What is around it hears of every letter.</summary>
public sealed class SearchBar : Component
{
    private readonly SceneObject buttonGroup = null!;
    private readonly SceneObject searchGroup = null!;
    private readonly TextEntry searchInputField = null!;

    public Signal OnSearched { get; } = new();

    /// <summary>Whether the field is there.</summary>
    public bool searchFieldActive { get; private set; }

    /// <summary>What to look for, fit to be searched for.</summary>
    public string Text { get; private set; } = "";

    /// <summary>Lets the player type.</summary>
    public void Open()
    {
        Show(true);
        Search("");
        searchInputField.Focus();
    }

    /// <summary>Shows what a text finds, as if the player had typed it.</summary>
    public void Open(string text)
    {
        Show(true);
        Search(text);
    }

    public void Close()
    {
        Show(false);
        Search("");
    }

    public void Clear()
    {
        Search("");
        searchInputField.Focus();
    }

    /// <summary>As if the player had typed the text.</summary>
    public void Search(string text)
    {
        Text = text.SanitizeSearchInput();
        searchInputField.SetQuietly(Text);
        OnSearched.Raise();
    }

    /// <summary>Shows the buttons again. Nobody hears of it.</summary>
    public void Reset()
    {
        Show(false);
        Text = "";
        searchInputField.SetQuietly("");
    }

    private void Show(bool isSearching)
    {
        searchFieldActive = isSearching;
        searchGroup.SetActive(isSearching);
        buttonGroup.SetActive(!isSearching);
    }

    private void Type(string text)
    {
        var before = Text;
        Text = text.SanitizeSearchInput();
        if (Text != before) OnSearched.Raise();
    }

    // The field keeps what is typed until then, or nobody could begin a second word.
    private void EndTyping() => searchInputField.SetQuietly(Text);
}
