/*
 * Shows the ticket button as its template makes it, with nothing set here.
 */
namespace App;

internal sealed class TicketBalanceSample : Sample
{
    protected override void Show() => Add<TicketBalanceButton>("TicketBalance");
}
