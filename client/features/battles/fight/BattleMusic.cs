namespace ShipBattle;

/// <summary>The music of battles. It comes with the game's content, so it begins a moment later.</summary>
public static class BattleMusic
{
    private static readonly string[] _pieces = ["battle"];

    /// <param name="isWanted">Asked once the piece has been loaded, since the player may have left by then.</param>
    public static async void Play(Func<bool> isWanted)
    {
        var piece = Chance.Pick(_pieces);
        if (await AssetBundleManager.LoadAssetAsync<Sound>($"music_{piece}", piece) is { } music && isWanted()) UISoundMgr.PlayMusic(music, loop: true, fadeIn: true);
    }
}
