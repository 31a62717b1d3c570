/// <summary>
/// Names four kinds of dispute, numbered from 0 in declared order.
/// </summary>
public enum DisputeType
{
    single_player,
    single_fleet,
    fleet_vs_fleet,
    multiplayer_coop,
}
