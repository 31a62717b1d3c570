public sealed partial class AddMultiplePopupPanel
{
    /// <summary>Describes one question. Methods whose name begins with T take the key of a text.</summary>
    public sealed class Builder
    {
        internal string TitleText { get; private set; } = "";
        internal string MessageText { get; private set; } = "";
        /// <summary>
        /// Looked up when the builder is made and kept as plain text, so a later change of language
        /// doesn't reach it.
        /// </summary>
        internal string ConfirmCaption { get; private set; } = LanguageManager.Get("Confirm");
        internal string CancelCaption { get; private set; } = LanguageManager.Get("Cancel");
        internal Action<object?, int>? Confirmed { get; private set; }
        internal Action? Cancelled { get; private set; }
        internal Action? Finalized { get; private set; }
        internal Action<AddMultiplePopupPanel>? Opened { get; private set; }
        /// <summary>
        /// Also the amount the slider starts at. Without a call to Range both bounds stay 0, and 0
        /// is the only amount on offer.
        /// </summary>
        internal int Min { get; private set; }
        internal int Max { get; private set; }
        internal Item? TargetItem { get; private set; }
        /// <summary>
        /// Passed back to the confirming action untouched, and readable through the panel's Target
        /// while the question is up.
        /// </summary>
        internal object? TargetObject { get; private set; }
        internal bool HasItemDisplay { get; private set; } = true;

        public Builder Title(string text) => With(() => TitleText = text);

        public Builder TTitle(string key, params object?[] arguments) => Title(LanguageManager.Get(key, arguments));

        public Builder Message(string text) => With(() => MessageText = text);

        public Builder TMessage(string key, params object?[] arguments) => Message(LanguageManager.Get(key, arguments));

        public Builder ConfirmText(string text) => With(() => ConfirmCaption = text);

        public Builder CancelText(string text) => With(() => CancelCaption = text);

        /// <summary>Gets the target and the amount, after the dialog has closed.</summary>
        public Builder OnConfirm(Action<object?, int>? action) => With(() => Confirmed = action);

        /// <summary>
        /// Runs after the dialog has closed. The action given to OnFinalize belongs to confirming
        /// and isn't run here.
        /// </summary>
        public Builder OnCancel(Action? action) => With(() => Cancelled = action);

        /// <summary>Runs after the action that confirms.</summary>
        public Builder OnFinalize(Action? action) => With(() => Finalized = action);

        /// <summary>
        /// Called from the panel's OnEnter with the panel itself, so the action can call Limit or
        /// read Amount.
        /// </summary>
        public Builder OnOpen(Action<AddMultiplePopupPanel>? action) => With(() => Opened = action);

        /// <summary>
        /// Range(1, 20) opens at 1 and lets the player go up to 20.
        /// </summary>
        public Builder Range(int min, int max) => With(() => (Min, Max) = (min, max));

        public Builder Item(Item item) => With(() => TargetItem = item);

        public Builder Target(object? target) => With(() => TargetObject = target);

        /// <summary>Shows the number without a picture.</summary>
        public Builder NoItemDisplay() => With(() => HasItemDisplay = false);

        public IPanelFuture Show() => UIMgr.Instance.EnsurePanel<AddMultiplePopupPanel>(OpenPanel);

        /// <summary>
        /// For callers that already hold the panel, as OpenSample does; Show comes through here
        /// too.
        /// </summary>
        public void OpenPanel(AddMultiplePopupPanel panel) => panel.Ask(this);

        /// <summary>
        /// Changes this same builder, so a repeated call replaces the earlier value. The panel
        /// copies texts and range when it asks, but reads actions and target from the builder
        /// later.
        /// </summary>
        private Builder With(Action change)
        {
            change();
            return this;
        }
    }
}
