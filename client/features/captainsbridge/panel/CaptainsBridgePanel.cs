/*
 * Loads the rooms of the bridges and lets the player page through them. TryOpen fetches missing
 * bundles into the static _loadedPrefabs, has MakeRooms create a content panel per loaded symbol,
 * and opens the panel. OnEnter picks the last visited bridge; the arrows go through Move, and both
 * end in UpdatePagesState and ChangeBridge, which keep one room entered. OnExit saves the bridge
 * and hands the rooms to Remove.
 */
using Core.Service;
using CorvaneEngine;
using Game.CaptainsBridge.UI.Widgets;
using Game.FleetBossBattles;

namespace Game.CaptainsBridge.UI;

/// <summary>The captain's bridges, one at a time. Each is a room of its own in a bundle of its own. Open it with <see cref="TryOpen"/>.</summary>
public sealed class CaptainsBridgePanel : UIPanel
{
    private const double MoveTime = 0.35;
    private const double FadeTime = 0.4;

    // The template of each bridge's room.
    private static Dictionary<string, string> _loadedPrefabs = [];

    /// <summary>
    /// Runs parallel to _bridgeNames: the same index means the same bridge, so both are built
    /// together in MakeRooms.
    /// </summary>
    private readonly List<CaptainsBridgeContentPanel> contentPanels = [];
    private SceneObject _parent = null!;
    private CaptainBridgeSelectorUI selector = null!;
    private Button infoButton = null!;
    private Text headerTitle = null!;
    private List<string> _bridgeNames = [];
    private string _currentSymbol = "";
    private int _currentIndex;

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Fullscreen;

    /// <summary>Fetches the rooms that are still missing, and opens the panel. Without any it stays closed.</summary>
    public static async Task TryOpen()
    {
        using (UIMgr.Instance.MakeLockScope(typeof(CaptainsBridgePanel), true))
        {
            // ToList fixes the missing symbols beforehand, since the loop itself adds to
            // _loadedPrefabs.
            foreach (var symbol in CaptainsBridgeRoot.AvailableBridgeSymbols.Except(_loadedPrefabs.Keys).ToList())
            {
                // A failed room isn't recorded, so the next opening tries it again while the
                // others can be used.
                if (await LoadCaptainsBridgePrefab(symbol) is { } room) _loadedPrefabs[symbol] = room;
                else Log.Warning($"Prefab for {symbol} not found, skipping");
            }
        }
        if (await UIMgr.Instance.EnsurePanelAsync<CaptainsBridgePanel>() is not { } panel) return;
        // Must come before Open, because OnEnter indexes the rooms and their names.
        panel.MakeRooms();
        if (panel._bridgeNames.Count > 0) panel.Open();
    }

    /// <summary>
    /// MakeRooms creates a room for each key in here, so entries left from one player would give
    /// the next one rooms of bridges that may not be available.
    /// </summary>
    [ForgetsPlayer]
    public static new void Reset() => _loadedPrefabs = [];

    public override void OpenSample() => TryOpen().Forget();

    /// <summary>The rooms are gone with the panel. It begins with the last one.</summary>
    public override Action Resumer() => static () => TryOpen().Forget();

    protected override void OnCreated()
    {
        base.OnCreated();
        selector.OnMoveNext.Add(MoveNextBridge);
        selector.OnMovePrev.Add(MovePrevBridge);
        infoButton.OnClick.Add(OpenInfoPopup);
    }

    protected override void OnEnter()
    {
        headerTitle.SetTextLocalized("CaptainsBridgePanel");
        var last = _bridgeNames.IndexOf(Character.Get.characterPreferenses.lastOpenedBridge ?? "");
        // IndexOf gives -1 for a bridge that is unknown or was never saved; that becomes the first
        // one.
        UpdatePagesState(Math.Max(0, last));
    }

    protected override void OnExit()
    {
        // The room leaves as it does for another one: its music ends, and the home screen hears of a finished tutorial.
        foreach (var room in contentPanels) room.Entered = false;
        // Has to run before the symbol is cleared on the next line.
        SaveLastOpenedBridge(_currentSymbol);
        (_currentSymbol, _currentIndex) = ("", 0);
        // Once the panel has faded.
        var left = contentPanels.ToList();
        // The rooms are taken out of the list at once, but destroyed later. If the panel is opened
        // again during the fade, MakeRooms fills the list with new rooms and Remove touches only
        // the old ones.
        contentPanels.Clear();
        Remove(left).Forget();
    }

    private static async Task Remove(List<CaptainsBridgeContentPanel> rooms)
    {
        await Loop.Delay(FadeTime);
        // A room for which Live() gives null is passed over.
        foreach (var room in rooms) room.Live()?.Object.Destroy();
    }

    private static async Task<string?> LoadCaptainsBridgePrefab(string symbol)
    {
        var bundle = "captains_bridge_" + symbol;
        if (!AssetBundleManager.instance.AssetBundleExists(bundle))
        {
            Log.Error("Bundle not found: " + bundle);
            return null;
        }
        // The asset has the same name as its bundle. That name is returned, not the asset, and
        // MakeRooms uses it as the template's name.
        if (await AssetBundleManager.LoadAssetAsync<string>(bundle, bundle) is not null) return bundle;
        Log.Error($"Asset in bundle {bundle} was null or wrong type");
        return null;
    }

    /// <summary>
    /// A symbol without a boss group is sorted to the end. OrderBy is stable, so several of those
    /// keep their order.
    /// </summary>
    private static int OrderOf(string symbol) => FleetBossBattlesRoot.Get().GetGroup(symbol)?.Order ?? int.MaxValue;

    private void MakeRooms()
    {
        // Rooms of an earlier call go first, or a second opening would stack another set on them.
        foreach (var room in contentPanels) room.Object.Destroy();
        contentPanels.Clear();
        _bridgeNames = [.. _loadedPrefabs.Keys.OrderBy(OrderOf)];
        foreach (var symbol in _bridgeNames)
        {
            var room = Templates.Create<CaptainsBridgeContentPanel>(_loadedPrefabs[symbol], _parent);
            room.SetUp(symbol);
            contentPanels.Add(room);
        }
    }

    private void MoveNextBridge() => Move(1);

    private void MovePrevBridge() => Move(-1);

    private void Move(int by)
    {
        // Stops at both ends: with three bridges, a step of 1 from index 2 stays at 2 and the next
        // line returns.
        var index = Math.Clamp(_currentIndex + by, 0, _bridgeNames.Count - 1);
        if (index == _currentIndex) return;
        UpdatePagesState(index);
        // The room moves aside for the next one.
        var place = contentPanels[index].Rect;
        // The new room starts 240 to the side it comes from, at 240 for the next and -240 for the
        // previous, and slides to 0.
        place.AnchoredPosition = new(by * 240, 0);
        place.TweenAnchoredX(0, MoveTime).Ease(Ease.OutCubic);
    }

    private void UpdatePagesState(int index)
    {
        var symbol = _bridgeNames[index];
        // Without a group the symbol itself serves as the name.
        selector.SetState(index, _bridgeNames.Count, FleetBossBattlesRoot.Get().GetGroup(symbol)?.Name ?? symbol);
        ChangeBridge(index, symbol);
    }

    private void ChangeBridge(int index, string symbol)
    {
        // Leaving comes before entering. When the panel opens at index 0, both lines mean the same
        // room, and the other order would leave it not entered.
        contentPanels[_currentIndex].Entered = false;
        contentPanels[index].Entered = true;
        (_currentIndex, _currentSymbol) = (index, symbol);
    }

    private static void SaveLastOpenedBridge(string symbol)
    {
        // The symbol is empty until a bridge has been shown, and then there is nothing to
        // remember.
        if (symbol.Length > 0) Character.Get.characterPreferenses.SaveLastOpenedBridge(symbol);
    }

    private void OpenInfoPopup() => SimpleInfoPopupPanel.OpenFor(LanguageManager.Get("CaptainsBridgePanelInfoTitle"), LanguageManager.Get("CaptainsBridgePanelInfoText"));
}
