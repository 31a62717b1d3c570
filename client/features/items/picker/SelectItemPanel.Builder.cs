public sealed partial class SelectItemPanel
{
    /// <summary>Describes one showing of the picker. A screen makes a new one each time.</summary>
    public sealed class Builder(SelectItemPanel panel)
    {
        internal Item? Current { get; private set; }
        internal bool ShowsCurrentItem { get; private set; }
        internal bool SelectsInitialItem { get; private set; }
        internal bool HasDeselect { get; private set; }
        internal bool FiltersInvalid { get; private set; }
        internal bool HasOverflow { get; private set; }
        internal bool HasCloseButton { get; private set; }
        internal bool KeepsClickable { get; private set; }
        internal ItemValidator? Validator { get; private set; }
        internal IComparer<Item>? Sorter { get; private set; }
        internal IReadOnlyList<Skill>? Contest { get; private set; }
        internal Action<Item?>? Selected { get; private set; }
        internal Action? Closed { get; private set; }
        internal Func<Action?>? ShopContinuationFactory { get; private set; }

        /// <summary>What has the place now.</summary>
        public Builder CurrentItem(Item? item) => With(() => Current = item);

        /// <summary>Marks what has the place, without calling back.</summary>
        public Builder CurrentItemIsSelected() => With(() => ShowsCurrentItem = true);

        /// <summary>Chooses what has the place at once, or else the first of the list.</summary>
        public Builder AutoSelectInitialItem(bool value) => With(() => SelectsInitialItem = value);

        /// <summary>The first row leaves the place empty.</summary>
        public Builder UseDeselect() => With(() => HasDeselect = true);

        /// <summary>Gets what was chosen, or null for nothing.</summary>
        public Builder OnSelected(Action<Item?>? action) => With(() => Selected = action);

        public Builder OnClose(Action? action) => With(() => Closed = action);

        /// <summary>Leads back from the shop, for a screen that has to be opened in a way of its own. It is made when the player goes there.</summary>
        public Builder SetShopPanelContinuationFactory(Func<Action?>? factory) => With(() => ShopContinuationFactory = factory);

        public Builder ItemValidator(ItemValidator? validator) => With(() => Validator = validator);

        /// <summary>Leaves out what cannot be used here.</summary>
        public Builder FilterInvalidItems() => With(() => FiltersInvalid = true);

        /// <summary>Without it the items stand as in the hold.</summary>
        public Builder ItemSorter(IComparer<Item>? sorter) => With(() => Sorter = sorter);

        /// <summary>Says of each item what it gives in a contest of these skills.</summary>
        public Builder ForContest(IReadOnlyList<Skill>? skills) => With(() => Contest = skills);

        public Builder ShowOverflow(bool value) => With(() => HasOverflow = value);

        public Builder ShowCloseButton() => With(() => HasCloseButton = true);

        /// <summary>Whether the selected item can be chosen again.</summary>
        public Builder CanSelectSelected(bool value) => With(() => KeepsClickable = value);

        public void Show() => panel.Show(this);

        private Builder With(Action change)
        {
            change();
            return this;
        }
    }
}
