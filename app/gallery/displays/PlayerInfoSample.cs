/*
 * Shows the player's info block as its template makes it.
 */
namespace App;

internal sealed class PlayerInfoSample : Sample
{
    protected override void Show() => Add<PlayerInfoContainer>("PlayerInfo");
}
