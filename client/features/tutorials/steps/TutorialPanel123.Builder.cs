public sealed partial class TutorialPanel123
{
    public sealed class Builder
    {
        /// <summary>
        /// A step that was never set stays at its default, three nulls, and OpenPanel still passes
        /// it on: its texts become empty and its picture null.
        /// </summary>
        private readonly SubPanel[] _subPanels = new SubPanel[3];
        private string? _header;
        private Action? _onContinue;

        public Builder Header(string? text) { _header = text; return this; }
        public Builder SubPanelOne(string? header, string? content, ImageRef? image) => Set(0, header, content, image);
        public Builder SubPanelTwo(string? header, string? content, ImageRef? image) => Set(1, header, content, image);
        public Builder SubPanelThree(string? header, string? content, ImageRef? image) => Set(2, header, content, image);

        /// <summary>Runs when the player goes on, while the card still closes.</summary>
        public Builder OnContinue(Action? action) { _onContinue = action; return this; }

        public void Show() => UIMgr.Instance.EnsurePanel<TutorialPanel123>(OpenPanel);

        public void OpenPanel(TutorialPanel123 panel)
        {
            panel.header.Value = _header ?? "";
            // Runs to 3, the length of the builder's own array, so the panel needs at least three
            // steps or the index fails.
            for (var i = 0; i < _subPanels.Length; i++) panel.steps[i].Set(_subPanels[i].Header, _subPanels[i].Content, _subPanels[i].Image);
            panel._onContinue = _onContinue;
            // Must come before Open: it looks at the panel on top, and if that were this card
            // already, no button would be found and Confirm would leave out the flight.
            panel.FindInfoButton();
            panel.Open();
            panel.BeginTutorial();
        }

        private Builder Set(int number, string? header, string? content, ImageRef? image)
        {
            _subPanels[number] = new(header, content, image);
            return this;
        }

        private readonly record struct SubPanel(string? Header, string? Content, ImageRef? Image);
    }
}
