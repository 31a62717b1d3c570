/// <remarks>Tickets.</remarks>
public static partial class AdminMessages
{
    /// <summary>
    /// The action is give_tickets, though the method says add.
    /// </summary>
    public static NetMsg.Builder AddTickets(string type, int amount) => Get("give_tickets").Param("type", type).Param("amount", amount);

    public static NetMsg.Builder ResetTickets(string type) => Get("reset_tickets").Param("type", type);

    /// <summary>
    /// Has an action of its own and sends no type, unlike AddTickets.
    /// </summary>
    public static NetMsg.Builder AddCadetTickets(int amount) => Get("give_cadet_tickets").Param("amount", amount);

    public static NetMsg.Builder ResetCadetTickets() => Get("reset_cadet_tickets");
}
