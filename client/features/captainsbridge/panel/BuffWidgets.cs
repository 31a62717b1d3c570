/*
 * Fills the rows of the upgrade popup's lists. BuffsSource looks up the IBuffDescriptionWidget of
 * a row and calls Init, so it needn't know whether the row shows a preview or an effect in force;
 * DemandsSource does the same with the cost widget. Init sets all that a row shows from the item,
 * so a view can be given another item without traces of the last.
 */
using Game.CaptainsBridge.UI;

namespace Kelm.Scripts.CaptainsBridge.UI.Widgets
{
    /// <summary>Shows one effect of a buff.</summary>
    public interface IBuffDescriptionWidget
    {
        void Init(Buff buff);
    }

    /// <summary>An effect that the captain doesn't have yet.</summary>
    public sealed class CaptainsBridgeLockedBuffDescription : Component, IBuffDescriptionWidget
    {
        private Text buffDescription = null!;

        public void Init(Buff buff) => buffDescription.Value = buff.FormattedDescription();
    }
}

namespace Game.CaptainsBridge.UI.Widgets
{
    using Kelm.Scripts.CaptainsBridge;
    using Kelm.Scripts.CaptainsBridge.UI.Widgets;

    /// <summary>An effect with its picture and its value.</summary>
    public sealed class CaptainsBridgeBuffDescription : Component, IBuffDescriptionWidget
    {
        private WebSprite icon = null!;
        private Text buffName = null!;
        private Text buffValue = null!;

        public void Init(Buff buff)
        {
            // A buff without a name gets an empty text rather than null.
            icon.ImageRef = buff.icon;
            (buffName.Value, buffValue.Value) = (buff.name ?? "", buff.FormattedValue());
        }
    }

    /// <summary>Something that a level costs, with how many of it the player has.</summary>
    public sealed class CaptainsBridgeBuffUpgradeDemand : Component
    {
        private ItemDisplay itemDisplay = null!;
        private Box border = null!;
        private Text quantityText = null!;

        public Color greenText { get; set; } = Color.Parse("#6FE3A1");
        public Color redText { get; set; } = Color.Parse("#FF8A7A");

        public void Init(CaptainsBridgeBuffUpgradePopup.Demand demand)
        {
            itemDisplay.Set(demand.Archetype);
            quantityText.Value = $"{FormatUtil.FormatAmount(demand.QuantityHave)}/{FormatUtil.FormatAmount(demand.QuantityNeed)}";
            // Having exactly enough counts as enough: 5/5 is green, 4/5 is red. The popup decides
            // with the same comparison whether the upgrade may be sent, so both must change
            // together.
            border.EdgeColor = quantityText.Color = demand.QuantityHave < demand.QuantityNeed ? redText : greenText;
        }
    }
}
