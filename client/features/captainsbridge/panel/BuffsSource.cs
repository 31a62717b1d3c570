using Game.CaptainsBridge.UI.Widgets;
using Kelm.Scripts.CaptainsBridge.UI.Widgets;
using Kelm.Scripts.Utility.UISystem.Recyclable;

namespace Game.CaptainsBridge.UI.Sources;

/// <summary>The effects of a buff's level.</summary>
public sealed class BuffsSource : ListSource<Buff>, ITypedListSource
{
    /// <summary>Gives the type of a row's view.</summary>
    public Func<int, int>? ResolveItemType { get; set; }

    public override void SetItem(SceneObject view, int index) => view.Get<IBuffDescriptionWidget>()!.Init(data[index]);

    public int GetItemType(int index) => ResolveItemType?.Invoke(index) ?? 0;
}

/// <summary>What a buff's next level costs.</summary>
public sealed class DemandsSource : ListSource<CaptainsBridgeBuffUpgradePopup.Demand>
{
    public override void SetItem(SceneObject view, int index) => view.Get<CaptainsBridgeBuffUpgradeDemand>()!.Init(data[index]);
}
