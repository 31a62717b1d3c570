/// <summary>Steps that follow one another: each calls the action that it is given when it is over.</summary>
public sealed class StartupActionSequence
{
    private readonly List<Action<Action>> _actions = [];

    public void Add(Action<Action> step) => _actions.Add(step);

    public void Play() => PlayAction(0);

    public void PlayAction(int index)
    {
        if (index < _actions.Count) _actions[index](() => PlayAction(index + 1));
    }
}
