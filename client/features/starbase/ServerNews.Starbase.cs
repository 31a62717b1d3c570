using Assets.Kelm.Scripts.UI.Messages;

/// <summary>Bonuses that the starbase gives.</summary>
internal static partial class ServerNews
{
    [News("BUFF.CHANGED")]
    private static void OnBuffs() => BuffMessages.UpdateBuffs().Send();
}
