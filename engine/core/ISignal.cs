namespace Engine;

/// <summary>A signal for listeners who only want to know that it was raised, whatever its value.</summary>
public interface ISignal
{
    void Add(Action listener);
    void Remove(Action listener);
}
