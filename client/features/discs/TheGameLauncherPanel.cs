/*
 * Runs the toy from a full-screen panel: entering loads the toy's scene on top of the running one,
 * and SetUpTheGame then takes the toy that came of it. From there the toy calls OnLevelUp, which
 * sends levels above the stored one to the server and shows the number. Leaving destroys the toy
 * and unloads its bundle, so each visit loads it afresh.
 */
using System.Collections;
using CorvaneEngine;

/// <summary>Shows the toy with the discs, and tells the server of each new level.</summary>
public sealed class TheGameLauncherPanel : UIPanel
{
    private const string Bundle = "thegame";

    private readonly Text? levelTxt;
    private Button btnClose = null!;
    private Button btnToggleCamera = null!;
    private TheGame? theGame;

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Fullscreen;

    protected override void OnCreated()
    {
        base.OnCreated();
        btnClose.OnClick.Add(Return);
        btnToggleCamera.Object.SetActive(false);
        btnToggleCamera.OnClick.Add(ToggleCamera);
    }

    protected override void OnEnter()
    {
        levelTxt?.Value = "";
        StartRoutine(Load());
    }

    protected override void OnExit()
    {
        // The toy goes first, then the bundle that its scene was loaded from.
        theGame.Live()?.Object.DestroyNow();
        theGame = null;
        AssetBundleManager.instance.UnloadAssetBundle(Bundle);
    }

    public void SetUpTheGame(TheGame game)
    {
        // Closed and opened again at once, it may have loaded two.
        theGame.Live()?.Object.DestroyNow();
        theGame = game;
        game.OnLevelUp = OnLevelUp;
        // A stored 0 means that no level has been reported yet, so setting up counts as reaching
        // level 1.
        if (Character.Get.xrv_the_game_level == 0) Report(1);
    }

    public void ToggleCamera() => theGame.Live()?.ToggleCamera();

    public void ShowCameraButton() => btnToggleCamera.Object.SetActive(true);

    private static IEnumerator Load()
    {
        yield return AssetBundleManager.instance.LoadLevelAsync(Bundle, "TheGame", isAdditive: true);
    }

    private void OnLevelUp(int level)
    {
        // With 3 stored, reaching 3 again sends nothing and reaching 4 does; the label follows
        // either way.
        if (Character.Get.xrv_the_game_level < level) Report(level);
        if (levelTxt is null) return;
        levelTxt.SetTextLocalized("TheGameLevel", level);
        Tweens.Complete(levelTxt.Transform);
        levelTxt.Transform.PunchScale(Vector3.One * 0.2f, 0.25, vibrations: 1);
    }

    private static async void Report(int level) => ErrorPanel.TryHandleError(await LoginMessages.CompleteXRVTheGameLevel(level).SendAsync(lockUI: false));
}
