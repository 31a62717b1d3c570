using CorvaneEngine;
using LocalServer;
using Tests.Server;

namespace Tests;

public abstract partial class GameTest
{
    /// <summary>
    /// Loads a captain who began as everybody does and has come to this level by playing, on the morning after, in place of the new one.
    /// Whoever writes a test of what a player meets takes him, and <see cref="SignInAsVeteran"/> only for what nobody has on the way.
    /// </summary>
    /// <param name="level">From 2 to <see cref="RisenCaptains.Highest"/>, or <see cref="RisenCaptains.InTheMidst"/>.</param>
    /// <param name="prepare">Changes the player before the game knows him.</param>
    protected void SignInAsRisen(int level, Action<PlayerState>? prepare = null) => SignInAs(RisenCaptains.At(level), prepare);

    /// <summary>Loads a captain as he was left, in place of the new one.</summary>
    protected void SignInAs(KeptCaptain kept, Action<PlayerState>? prepare = null)
    {
        Time.Leap(kept.Returns - Time.GetUtcNow());
        Server.Edit(player =>
        {
            kept.Replace(player, kept.Returns);
            prepare?.Invoke(player);
        });
        UseToken(Server.SignIn());
        LoadPlayer();
    }
}
