public sealed partial class MissionResponsePanel
{
    /// <summary>A single screen of a dialogue: what somebody says, and what the player can answer.</summary>
    public sealed class ConfirmContext
    {
        public ImageRef? speakerImage;
        public string? speakerName;
        public string? text;
        /// <summary>The only answer. Without it there are <see cref="responses"/>, or just a button to go on.</summary>
        public string? confirmText;
        public Action? onConfirm;
        /// <summary>Gets which answer was chosen.</summary>
        public Action<int>? onResponse;
        public IReadOnlyList<Reward>? rewards;
        public string? voiceOverBundle;
        public bool isContinuum;
        public IReadOnlyList<string>? responses;
        /// <summary>The panel stays for another screen.</summary>
        public bool doNotClose;
    }
}
