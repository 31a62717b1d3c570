/*
 * Opens the game's dialogs and panels with sample content, in one of three ways. Simple ones are
 * built on the spot. Those that need a captain's data go through ShowAsCaptain, which signs in and
 * loads the panel before it is used. Those that take time, such as the lock, the loading bar and
 * the scene, run as routines that also clear up after themselves.
 */
using System.Collections;
using Engine;
using Game;
using Game.Credits;

namespace App;

/// <summary>Opens each dialog and panel that any part of the game can bring.</summary>
public sealed class GalleryPanels : GalleryPage
{
    private const double SceneTime = 6;
    private const double TaskTime = 1.2;

    private static readonly string[] _tasks = ["loadCommunication", "loadHalvorn", "loadAssetManifest", "loadParked"];

    /// <summary>
    /// Kept so that Load can stop a run that is still going.
    /// </summary>
    private Routine? _loading;
    /// <summary>
    /// Counts the calls of ShowResults, which picks the result to show from it.
    /// </summary>
    private int _result;

    // The panel has to be there before a button locks the interface.
    protected override void OnStarted() => UIMgr.Instance.LoadPanel(typeof(LoadingServerPanel));

    private void Ask() => ConfirmationPopupPanel.Build()
        .TTitle("Gallery.AskTitle").TMessage("Gallery.AskText")
        .OnConfirm(() => NotificationPopupPanel.ShowToast(LanguageManager.Get("Gallery.AskYes")))
        .OnCancel(() => NotificationPopupPanel.ShowToast(LanguageManager.Get("Gallery.AskNo")))
        .Show();

    /// <summary>
    /// The text is made from the captain's items, so it has to wait for the sign-in even though the
    /// dialog is built inside the callback. It takes the first 14 differently named items that have
    /// a flavor text, with a blank line between them.
    /// </summary>
    private void AskAtLength() => ShowAsCaptain<ConfirmationPopupPanel>(_ => ConfirmationPopupPanel.Build()
        .TTitle("Gallery.RulesTitle")
        .Message(string.Join("\n\n", Character.Get.items.Where(i => i.flavor.Length > 0).DistinctBy(i => i.name).Take(14).Select(i => $"<b>{i.name}</b>\n{i.flavor}")))
        .UseBigConfirm(true)
        .Show()).Forget();

    /// <summary>Sends a request that the server refuses, since nobody has signed in here.</summary>
    private void Fail()
    {
        // Locks the interface before the request goes out. Nothing here unlocks it, so that is
        // left to the two callbacks, one for an answer and one for an error.
        UIMgr.Instance.IsUILocked = true;
        NetMsg.GetWithoutAuth("player", UIMgr.UnlockUIOnResponse, ErrorPanel.DoStandardErrorUnlockUI);
    }

    private void Notify()
    {
        var icons = new[] { "energy_icon", "captain_xp_icon", "honor_currency" };
        // The keys count from one while the array counts from zero, so the first icon goes with
        // Gallery.Notice1.
        for (var i = 0; i < icons.Length; i++)
            NotificationPopupPanel.Build().Title(LanguageManager.Get($"Gallery.Notice{i + 1}")).Icon(new(icons[i], "atlas_qvm_icons_info")).Show();
    }

    private void Wait() => StartRoutine(LockAWhile());

    private void Load()
    {
        // Two runs at once would both drive the same tasks of LoadingBarPanel, so the earlier one
        // is stopped first.
        _loading?.Stop();
        _loading = StartRoutine(LoadNothing());
    }

    private void Watch() => StartRoutine(PlayScene());

    private void ShowCredits() => _ = QVMCreditsPanel.OpenAsync();

    private void OpenMarket() => UIMgr.Instance.GotoPanel<GalleryMarket>();

    private void OpenPack() => ShowAsCaptain<PurchaseResultsPanel>(panel => panel.OpenSample()).Forget();

    private void ChooseOne() => ShowAsCaptain<BeholdPanel>(panel => panel.OpenSample()).Forget();

    /// <summary>A success, then a failure, then a new level.</summary>
    private void ShowResults() => ShowAsCaptain<RewardsPanel>(panel =>
    {
        // The remainder is taken from the value before it is raised: the calls see 0, 1, 2 and
        // then 0 again.
        switch (_result++ % 3)
        {
            case 0: panel.OpenSample(); break;
            case 1: RewardsPanel.Build().Success(false).NarrativeText(LanguageManager.Get("Gallery.ResultsFailed")).Show(); break;
            default: RewardsPanel.Build().Rewards(new()).LevelUp(true).Show(); break;
        }
    }).Forget();

    /// <summary>
    /// Awaits one step after another, and calls show only when the captain is signed in and both
    /// panels are there. If a step throws, show is not called.
    /// </summary>
    private static async Task ShowAsCaptain<T>(Action<T> show) where T : UIPanel
    {
        await SampleCaptain.SignIn();
        await UIMgr.Instance.EnsurePanelAsync<SpecialRewardPopup>();
        show(await UIMgr.Instance.EnsurePanelAsync<T>());
    }

    private static IEnumerator LockAWhile()
    {
        // The scope lives across the yield, and is disposed when the routine goes on after three
        // seconds and reaches its end.
        using var scope = UIMgr.Instance.MakeLockScope(nameof(GalleryPanels), true);
        // The namespace is needed, because Wait alone means this class's own method.
        yield return Engine.Wait.RealSeconds(3);
    }

    private static IEnumerator LoadNothing()
    {
        var sky = new SceneObject("sky", UIMgr.Root);
        (sky.Add<Canvas>().SortOrder, sky.Add<Starfield>().Color) = (99, Theme.Color("space"));
        sky.Rect.Fill();
        var bar = Templates.Create("LoadingBar", UIMgr.Root);
        // The finally block removes the bar and the sky even if a step between throws; without it
        // they would go on covering the interface.
        try
        {
            LoadingBarPanel.SetSpinnerEnabled(true);
            foreach (var task in _tasks)
            {
                LoadingBarPanel.StartTask(task, task, true, true);
                // Progress starts at 0 and stays below 1, and EndTask finishes the task. Four
                // tasks of 1.2 seconds and the last pause make about 5.3 seconds.
                for (var time = 0.0; time < TaskTime; time += Clock.Delta)
                {
                    LoadingBarPanel.SetTaskProgress(task, (float)(time / TaskTime));
                    yield return null;
                }
                LoadingBarPanel.EndTask(task);
            }
            LoadingBarPanel.SetSpinnerEnabled(false);
            yield return Engine.Wait.Seconds(0.5);
        }
        finally
        {
            bar.Destroy();
            sky.Destroy();
        }
    }

    private static IEnumerator PlayScene()
    {
        UIMgr.Instance.GotoPanel<CinematicBarsPanel>();
        // The text is set before the panel opens, so an earlier subtitle does not show first.
        UIMgr.Instance.EnsurePanel<NPESubtitlesPanel>(panel =>
        {
            panel.narrativeText.Value = LanguageManager.Get("Gallery.Subtitle");
            panel.Open();
        });
        yield return Engine.Wait.Seconds(SceneTime);
        UIMgr.Instance.ClosePanel<NPESubtitlesPanel>();
        UIMgr.Instance.ClosePanel<CinematicBarsPanel>();
    }
}
