using Game.PinnedCrew;
using Kelm.Scripts.UI.Utility.SelectCrewPanelFilter;

public sealed partial class SelectCrewPanel
{
    /// <summary>Describes one showing of the picker. A screen makes a new one each time.</summary>
    public sealed partial class Builder(SelectCrewPanel panel)
    {
        private const string BestFirst = "CrewDetailsSortDefault";

        internal SelectCrewPanelFilter Filter { get; } = new();
        internal Crew? Current { get; private set; }
        internal bool ShowsCurrentCrew { get; private set; }
        internal bool SelectsInitialCrew { get; private set; }
        internal bool IsClickable { get; private set; }
        internal bool HasDeselect { get; private set; }
        internal bool HasUnexhaustedFirst { get; private set; }
        internal bool HasOverflow { get; private set; }
        internal bool HasSearch { get; private set; }
        internal bool HasCloseButton { get; private set; }
        internal bool HasActiveStatus { get; private set; }
        internal bool HasPinMode { get; private set; }
        internal bool KeepsSkills { get; private set; }
        internal bool KeepsOrder { get; private set; }
        internal bool LoadsFrozenCrew { get; private set; }
        internal bool HasAvailableFirst { get; private set; } = true;
        internal int ToggleCapacity { get; private set; } = 1;
        internal Skill ForcedSkill { get; private set; }
        internal IReadOnlyList<Skill> SkillDisplays { get; private set; } = [];
        internal string? TitleText { get; private set; }
        internal IEnumerable<Crew>? Extra { get; private set; }
        internal CrewSource? Source { get; private set; }
        internal CrewSorterDelegate Sorter { get; private set; } = DefaultCrewSorter;
        internal string SorterName { get; private set; } = BestFirst;
        internal CrewSkillEvaluator Evaluator { get; private set; } = EvaluateSkillDefault;
        internal ISelectCrewPinProvider? PinProvider { get; private set; }
        internal Action<Crew?>? Selected { get; private set; }
        internal Action? Closed { get; private set; }
        internal Action<CrewCard>? Decorator { get; private set; }

        /// <summary>Who has the place now.</summary>
        public Builder CurrentCrew(Crew? crew) => With(() => Current = crew);

        /// <summary>Marks the one who has the place, without calling back.</summary>
        public Builder CurrentCrewIsSelected() => With(() => ShowsCurrentCrew = true);

        /// <summary>Chooses the one who has the place at once, or else the first of the list.</summary>
        public Builder AutoSelectInitialCrew(bool value) => With(() => SelectsInitialCrew = value);

        /// <summary>Whoever is selected can be chosen again.</summary>
        public Builder Clickable() => With(() => IsClickable = true);

        /// <summary>The first row leaves the place empty.</summary>
        public Builder UseDeselect() => With(() => HasDeselect = true);

        /// <summary>Gets whoever was chosen, or null for nobody.</summary>
        public Builder OnSelected(Action<Crew?>? action) => With(() => Selected = action);

        public Builder OnClose(Action? action) => With(() => Closed = action);

        /// <summary>Lists only those for whom it is true. Several filters can be added.</summary>
        public Builder AddCrewFilter(CrewFilterDelegate filter) => AddCrewFilter(new CustomCrewFilter(filter));

        /// <inheritdoc cref="AddCrewFilter(CrewFilterDelegate)"/>
        public Builder AddCrewFilter(ICrewFilter filter) => With(() => Filter.Add(filter));

        /// <summary>Lists only those who can get no better.</summary>
        public Builder ImmortalizedAndFrozenCrew(bool value) => value ? AddCrewFilter(crew => crew.IsImmortal) : this;

        /// <summary>The first of the orders, while no skill is looked for.</summary>
        /// <param name="name">What it is called, where it doesn't tell who is best.</param>
        public Builder SetDefaultCrewSorter(CrewSorterDelegate sorter, string name = BestFirst) => With(() => (Sorter, SorterName) = (sorter, name));

        /// <summary>What a skill counts here, for the first order while skills are looked for.</summary>
        public Builder SetCrewSkillEvaluator(CrewSkillEvaluator evaluator) => With(() => Evaluator = evaluator);

        /// <summary>Whether those who are away count as unskilled in that order.</summary>
        public Builder SortByAvailabilityFirst(bool value) => With(() => HasAvailableFirst = value);

        /// <summary>Offers an order with those first who need no rest from a specialist mission.</summary>
        public Builder EnableUnexhaustedFirst() => With(() => HasUnexhaustedFirst = true);

        /// <summary>Called with each card after it has been filled, for what the screen adds.</summary>
        public Builder CardDecorator(Action<CrewCard>? decorator) => With(() => Decorator = decorator);

        /// <summary>The skills that the cards show, in this order.</summary>
        public Builder ForceSkillDisplay(IReadOnlyList<Skill>? skills) => With(() => SkillDisplays = skills ?? []);

        /// <summary>Whether the cards say who is away.</summary>
        public Builder ShowActiveStatus(bool value) => With(() => HasActiveStatus = value);

        /// <summary>Whether those are listed for whom there is no room.</summary>
        public Builder ShowOverflow(bool value) => With(() => HasOverflow = value);

        public Builder ShowSearchGroup(bool value) => With(() => HasSearch = value);

        public Builder ShowCloseButton() => With(() => HasCloseButton = true);

        public Builder Title(string title) => With(() => TitleText = title);

        /// <summary>Who can be chosen, in place of the player's own crew. It holds for later showings too.</summary>
        public Builder SetCrewSource(CrewSource source) => With(() => Source = source);

        /// <summary>Others who can be chosen, such as those who are lent.</summary>
        public Builder ExtraCrew(IEnumerable<Crew>? crew) => With(() => Extra = crew);

        /// <summary>A skill that is always looked for.</summary>
        public Builder ForcedSkillToggle(Skill skill) => With(() => ForcedSkill = skill);

        /// <summary>How many skills the player can look for at once.</summary>
        public Builder SetToggleFilterCapacity(int capacity) => With(() => ToggleCapacity = capacity);

        /// <summary>Whether the skills stay chosen until the screen is left.</summary>
        public Builder StickySkillFilter(bool value) => With(() => KeepsSkills = value);

        /// <summary>Whether the order stays chosen until the screen is left.</summary>
        public Builder StickySorter(bool value) => With(() => KeepsOrder = value);

        /// <summary>Whether those in storage count with what they can do there, which may have to be fetched.</summary>
        public Builder LoadFrozenCrew(bool value) => With(() => LoadsFrozenCrew = value);

        /// <summary>Whose pins come first.</summary>
        public Builder SetFeaturePinProvider(ISelectCrewPinProvider? provider) => With(() => PinProvider = provider);

        /// <summary>Lets the player pin with a click, after a press on the button for it.</summary>
        public Builder UsePinMode() => With(() => HasPinMode = true);

        public void Show() => panel.Show(this);

        private Builder With(Action change)
        {
            change();
            return this;
        }
    }
}
