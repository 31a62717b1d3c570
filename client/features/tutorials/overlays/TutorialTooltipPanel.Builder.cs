public sealed partial class TutorialTooltipPanel
{
    /// <summary>One showing of the panel: a dialogue with <see cref="UseDialog"/>, else a box at a place of the screen.</summary>
    public sealed class Builder
    {
        internal bool _isDialog;
        internal string _tooltipMsg = "";
        internal string _tooltipInstruction = "";
        internal Vector2 _tooltipPosition;
        internal TooltipStyle? style;
        internal string? _targetId;
        internal string? _deedId;
        internal bool _isInDark;
        internal ImageRef? _image;
        internal string _characterName = "";
        internal Action? _onContinue;
        internal Action? _onLeave;
        internal string? _vo_bundle;
        internal string _optionalButtonLabel = "";
        internal Action? _optionalButtonAction;

        public Builder UseDialog() { _isDialog = true; return this; }

        /// <summary>The bundle of a voice that speaks the text.</summary>
        public Builder PlayVO(string? bundle) { _vo_bundle = bundle; return this; }

        public Builder Message(string? text) { _tooltipMsg = text ?? ""; return this; }

        /// <summary>What the player is to do, below the message of a box.</summary>
        public Builder Instruction(string? text) { _tooltipInstruction = text ?? ""; return this; }

        /// <summary>Where a box lies, as shares of the screen: (0, 0) is the lower left corner.</summary>
        public Builder Position(float x, float y) { _tooltipPosition = new(x, y); return this; }

        public Builder SetStyle(TooltipStyle? value) { style = value; return this; }

        /// <summary>The element that a box speaks of. It stays clear of that and points to it.</summary>
        public Builder Target(string? id) { _targetId = id; return this; }

        /// <summary>What a press on the instruction presses.</summary>
        public Builder Deed(string? id) { _deedId = id; return this; }

        /// <summary>All but the target is dark, so that whoever speaks may stand before it.</summary>
        public Builder InDark(bool isDark) { _isInDark = isDark; return this; }

        public Builder CharacterName(string? name) { _characterName = name ?? ""; return this; }
        public Builder CharacterPortrait(ImageRef? image) { _image = image; return this; }

        /// <summary>Lets the player send whoever speaks away.</summary>
        public Builder OnLeave(Action? action) { _onLeave = action; return this; }

        /// <summary>Runs after the player has gone on and the dialogue is closed.</summary>
        public Builder OnContinue(Action? action) { _onContinue = action; return this; }

        /// <summary>A second button of a dialogue, which does not close it.</summary>
        public Builder OptionalButton(string label, Action action) { (_optionalButtonLabel, _optionalButtonAction) = (label, action); return this; }

        public void Show() => UIMgr.Instance.EnsurePanel<TutorialTooltipPanel>(panel => panel.Show(this));
    }
}
