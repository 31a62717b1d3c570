/// <remarks>Tickets.</remarks>
public static partial class AdminMessages
{
    public static void AddTickets(string type, int amount, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        Get("give_tickets", success, error).Param("type", type).Param("amount", amount).Send();

    public static void ResetTickets(string type, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        Get("reset_tickets", success, error).Param("type", type).Send();

    public static void AddCadetTickets(int amount, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        Get("give_cadet_tickets", success, error).Param("amount", amount).Send();

    public static void ResetCadetTickets(NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        Get("reset_cadet_tickets", success, error).Send();
}
