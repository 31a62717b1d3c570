public sealed partial class ConfirmationPopupPanel
{
    /// <summary>Describes one question. Methods whose name begins with T take the key of a text.</summary>
    public sealed class Builder
    {
        // Functions, so that the texts are made again when the language changes.
        internal Func<string> TitleText { get; private set; } = () => "";
        internal Func<string> MessageText { get; private set; } = () => "";
        // Unless it is named. Where there is nothing to choose, nothing is confirmed.
        internal Func<string> ConfirmCaption { get => field ?? (() => LanguageManager.Get(HasBigConfirm ? "OK" : "Confirm")); private set; }
        internal Func<string> CancelCaption { get; private set; } = () => LanguageManager.Get("Cancel");
        internal Action? Confirmed { get; private set; }
        internal Action? Cancelled { get; private set; }
        internal bool HasBigConfirm { get; private set; }
        internal bool IsWarning { get; private set; }
        internal bool IsDoubtful { get; private set; }
        internal bool ForcesScroll { get; private set; }
        internal bool IsAdConsent { get; private set; }
        internal bool IsLegalText { get; private set; }
        internal IReadOnlyList<Reward>? Gains { get; private set; }
        internal bool IsPreview { get; private set; }
        internal IReadOnlyList<FuelComponentDisplay>? Fuel { get; private set; }
        internal Func<bool> IsOpen { get; private set; } = () => true;
        internal TaskCompletionSource<bool>? Result { get; private set; }

        public Builder Title(string text) => With(() => TitleText = () => text);

        public Builder TTitle(string key, params object?[] arguments) => With(() => TitleText = () => LanguageManager.Get(key, arguments));

        public Builder Message(string text) => With(() => MessageText = () => text);

        public Builder TMessage(string key, params object?[] arguments) => With(() => MessageText = () => LanguageManager.Get(key, arguments));

        /// <summary>What the player agrees to, as the button says it: "Leave the fleet" and not "Confirm". Every question with two answers names it.</summary>
        public Builder TDeed(string key, params object?[] arguments) => With(() => ConfirmCaption = () => LanguageManager.Get(key, arguments));

        public Builder ConfirmText(string text) => With(() => ConfirmCaption = () => text);

        public Builder CancelText(string text) => With(() => CancelCaption = () => text);

        /// <summary>Runs after the dialog has closed.</summary>
        public Builder OnConfirm(Action? action) => With(() => Confirmed = action);

        /// <inheritdoc cref="OnConfirm"/>
        public Builder OnCancel(Action? action) => With(() => Cancelled = action);

        /// <summary>The question goes without an answer as soon as this no longer holds, since what it asks about is over.</summary>
        public Builder While(Func<bool> isOpen) => With(() => IsOpen = isOpen);

        /// <summary>One large button in place of two; the dialog can still be closed.</summary>
        public Builder UseBigConfirm(bool isBig) => With(() => HasBigConfirm = isBig);

        /// <summary>To agree loses something for good: that answer is red, and Enter doesn't give it. Its text should name the deed.</summary>
        public Builder Warn() => With(() => IsWarning = true);

        /// <summary>To agree is possible, but not what the game advises: the other answer stands out, and Enter gives it.</summary>
        public Builder Doubt(bool isDoubtful = true) => With(() => IsDoubtful = isDoubtful);

        /// <summary>Shows the message in an area that scrolls, however short it is.</summary>
        public Builder ForceScroll() => With(() => ForcesScroll = true);

        /// <summary>Shows what it would bring.</summary>
        /// <param name="rewards">One or more things.</param>
        /// <param name="preview">Whether it is only what the player may get.</param>
        public Builder Rewards(IReadOnlyList<Reward> rewards, bool preview = false) => With(() => (Gains, IsPreview) = (rewards, preview));

        /// <summary>Shows what would be burnt.</summary>
        public Builder FuelTank(IReadOnlyList<FuelComponentDisplay> components) => With(() => Fuel = components);

        /// <summary>The question whether advertisements may be personal. It lies above everything and wants an answer.</summary>
        public Builder IsAdConsentPopup() => With(() => IsAdConsent = IsLegalText = true);

        /// <summary>The notice on the sale of personal data.</summary>
        public Builder IsDoNotSellDataPopup() => With(() => IsLegalText = true);

        public IPanelFuture Show() => UIMgr.Instance.EnsurePanel<ConfirmationPopupPanel>(OpenPanel);

        /// <summary>Shows the question, and gives whether the player agreed.</summary>
        public async Task<bool> ShowAsync()
        {
            var panel = await UIMgr.Instance.EnsurePanelAsync<ConfirmationPopupPanel>();
            Result?.TrySetResult(false);
            Result = new(TaskCreationOptions.RunContinuationsAsynchronously);
            OpenPanel(panel);
            return await Result.Task;
        }

        public void OpenPanel(ConfirmationPopupPanel panel) => panel.Ask(this);

        private Builder With(Action change)
        {
            change();
            return this;
        }
    }
}
