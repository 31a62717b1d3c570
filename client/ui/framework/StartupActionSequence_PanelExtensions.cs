/// <summary>Steps that open a panel and are over when the player closes it.</summary>
public static class StartupActionSequence_PanelExtensions
{
    /// <summary>Opens a panel, or gives nothing when there is nothing to wait for.</summary>
    public delegate IPanelFuture? PanelOpener();

    public static void AddPanel(this StartupActionSequence sequence, Type panel) => sequence.AddPanel(() => UIMgr.Instance.GotoPanel(panel));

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
