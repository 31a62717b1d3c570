public sealed partial class TravelConfirmationPopup
{
    /// <summary>Describes one journey. Methods whose name begins with T take the key of a text.</summary>
    public sealed class Builder
    {
        internal NavMap.Place? Place { get; private set; }
        // They are asked again when the language changes. Without them the name of the place speaks.
        internal Func<string>? TitleText { get; private set; }
        internal Func<string>? InfoText { get; private set; }
        internal TaskCompletionSource<bool> Answer { get; } = new();

        public Builder Destination(NavMap.Place? place) => With(() => Place = place);

        public Builder Title(string text) => With(() => TitleText = () => text);

        public Builder TTitle(string key, params object?[] arguments) => With(() => TitleText = () => LanguageManager.Get(key, arguments));

        public Builder Text(string text) => With(() => InfoText = () => text);

        public Builder TText(string key, params object?[] arguments) => With(() => InfoText = () => LanguageManager.Get(key, arguments));

        public IPanelFuture Show() => UIMgr.Instance.EnsurePanel<TravelConfirmationPopup>(panel => panel.Show(this));

        /// <summary>The same, and gives whether the ship sets out.</summary>
        public Task<bool> ShowAsync()
        {
            Show();
            return Answer.Task;
        }

        private Builder With(Action change)
        {
            change();
            return this;
        }
    }
}
