/// <summary>Steps that open a panel and are over when the player closes it.</summary>
public static class StartupActionSequence_PanelExtensions
{
    /// <summary>Opens a panel, or gives nothing when there is nothing to wait for.</summary>
    public delegate IPanelFuture? PanelOpener();

    public static void AddPanel(this StartupActionSequence sequence, Type panel) => sequence.AddPanel(() => UIMgr.Instance.GotoPanel(panel));

    /// <summary>Opens the first of several panels that has something to tell. Whoever begins an evening wants to play: the others wait.</summary>
    public static void AddFirstOf(this StartupActionSequence sequence, params PanelOpener[] openers) =>
        sequence.AddPanel(() => openers.Select(static open => open()).FirstOrDefault(static opening => opening is not null));

    public static void AddPanel(this StartupActionSequence sequence, PanelOpener opener) => sequence.Add(next =>
    {
        if (opener() is not { } opening)
        {
            next();
            return;
        }
        opening.Then(panel =>
        {
            Novelty.BeginUnasked(panel.Object);
            panel.AddExitAction(next);
        });
        // A panel that cannot be shown must not keep the player from the game.
        opening.Catch(_ => next());
    });
}
