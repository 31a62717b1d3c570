/// <summary>Where tutorials keep how far the player is.</summary>
public interface ITutorialStateStorage
{
    /// <summary>Null when the tutorial has not begun.</summary>
    string? GetTutorialState(string tutorial);

    void SetTutorialState(string tutorial, string state);
}
