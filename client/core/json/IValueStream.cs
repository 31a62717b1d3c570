namespace Core.Serialization;

#nullable disable
/// <summary>What every stream can be asked, whichever binding it belongs to.</summary>
public interface IValueStream
{
    bool isSaving { get; }
    bool isLoading { get; }

    object GetValue(string key);
    void SetValue(string key, object value);
    bool HasKey(string key);
}
