/*
 * Open sets the crew member and enters the panel, and Populate then binds one display to each
 * training and runs again when item counts change. A toggle calls Choose, which selects the
 * training and lets the slider run up to the most that can be used. The slider holds the chosen
 * count, from which the texts and the button are derived. ApplyTrainers sends that count to the
 * server, and OnExit clears the crew member and the selection.
 */
using Game.Archetype;
using Game.Shop;
using Kelm.Scripts.CaptainsBridge;

namespace Game.CrewQuarters;

/// <summary>Gives a crew member experience: the player chooses a kind of training, and how much of it.</summary>
public sealed class TrainingPopUpPanel : UIReactionRoot
{
    private readonly Text _titleText = null!;
    private readonly SceneObject _selectTextGroup = null!;
    private readonly Text _selectText = null!;
    private readonly SceneObject _applyGroup = null!;
    /// <summary>
    /// Runs parallel to Trainings: the same index means the same training in both.
    /// </summary>
    private readonly List<CrewExperienceTrainingDisplay> _trainerDisplays = [];
    private readonly Slider _slider = null!;
    private readonly Text _sliderText = null!;
    private readonly Text _gainText = null!;
    private readonly Button _applyTrainersButton = null!;
    private readonly ToggleGroup _toggleGroup = null!;
    private Crew? _targetCrew;
    /// <summary>
    /// Index into both Trainings and _trainerDisplays, null until a training is chosen.
    /// </summary>
    private int? _selectedTrainerIndex;
    private Tween? _sliderTween;

    /// <summary>Seconds in which the slider runs up to the maximum.</summary>
    public double animationOnSwitchDuration { get; set; } = 0.125;

    /// <summary>As much as there is, and as much as the crew member can still learn from it.</summary>
    public int MaxTrainersToApply => SelectedTrainer is { } training && XpOf(training) is > 0 and var xp && _targetCrew is { } crew
        ? Math.Min(SelectedTrainerQuantity, (int)MathF.Ceiling(crew.XpCapacity / xp))
        : 0;

    private static List<CrewExperienceTrainingArchetype> Trainings => ConfigFromServer.Instance.crewExperienceTrainings;

    private CrewExperienceTrainingArchetype? SelectedTrainer => _selectedTrainerIndex is { } index ? Trainings.ElementAtOrDefault(index) : null;
    private CrewExperienceTrainingDisplay? SelectedDisplay => _selectedTrainerIndex is { } index ? _trainerDisplays[index] : null;
    private int SelectedTrainerQuantity => SelectedTrainer?.InventoryItem?.Quantity ?? 0;
    /// <summary>
    /// Cuts off fractions, so a slider at 3.7 on its way up counts as 3.
    /// </summary>
    private int Count => (int)_slider.Value;

    public void Open(Crew crew)
    {
        // Has to come before entering, because Populate reads the crew member without a null
        // check.
        _targetCrew = crew;
        Entered = true;
    }

    public void Close() => Entered = false;

    protected override void OnEnter() => Follow(Populate, Character.Get.ItemCountChanged);

    protected override void OnExit()
    {
        _sliderTween?.Kill();
        // OfferTrainers forbids an empty choice once something is selected, so that has to be
        // allowed again before the toggles are cleared.
        _toggleGroup.AllowsNone = true;
        _toggleGroup.Clear();
        foreach (var display in _trainerDisplays) display.Cleanup();
        (_targetCrew, _selectedTrainerIndex) = (null, null);
    }

    /// <summary>
    /// What one item gives after the player's buffs, which is why limits and gains use this and not
    /// XpValue.
    /// </summary>
    private static float XpOf(CrewExperienceTrainingArchetype training) => Character.Get.EvaluateBuff("crew_experience_training", training.XpValue);

    private void Populate()
    {
        _titleText.SetTextLocalized("CrewTrainingTitle", _targetCrew!.shortName);
        for (var i = 0; i < _trainerDisplays.Count; i++)
        {
            // The callback needs its own copy, since a captured i would have run past the last
            // display by the time of a press.
            var index = i;
            _trainerDisplays[i].Object.SetActive(i < Trainings.Count);
            if (i < Trainings.Count) _trainerDisplays[i].Bind(Trainings[i], XpOf(Trainings[i]), isOn => Choose(index, isOn));
        }
        OfferTrainers();
    }

    private void Choose(int index, bool isOn)
    {
        if (!isOn)
        {
            // Gives the full quantity back to the display that goes off. It reaches the right one
            // only while _selectedTrainerIndex still names it.
            ShowRemaining(0, animate: false);
            return;
        }
        if (index == _selectedTrainerIndex) return;
        _sliderTween?.Kill();
        _selectedTrainerIndex = index;
        // The count for the previous training must not carry over. OfferTrainers then sets the new
        // maximum, before the slider starts towards it.
        _slider.SetQuietly(0);
        OfferTrainers();
        if (MaxTrainersToApply > 0) _sliderTween = _slider.TweenValue(MaxTrainersToApply, animationOnSwitchDuration).Ease(Ease.Linear);
    }

    /// <summary>Lets the player choose among as many as can be used, and says why there are none.</summary>
    private void OfferTrainers()
    {
        // With 10 held, 100 experience each and room for 250, 2.5 rounds up to 3, so the most is
        // 3. The last one is partly wasted, but without it the crew member couldn't be filled up.
        var most = MaxTrainersToApply;
        // Whoever presses "Train" once more doesn't mean the way to the shop that has taken its place.
        if (most < 1 && _applyGroup.ActiveSelf) Novelty.BeginUnasked(_selectTextGroup);
        _selectTextGroup.SetActive(most < 1);
        _applyGroup.SetActive(most > 0);
        // A full crew member comes first, as no choice would help. Then comes a missing choice,
        // and last a training of which none can be used.
        _selectText.Key = _targetCrew!.XpSaturated ? "CrewTrainingFull" : _selectedTrainerIndex is null ? "CrewTrainingSelect" : "CrewTrainingNone";
        if (_selectedTrainerIndex is null) return;
        _toggleGroup.AllowsNone = false;
        // At 0 the slider keeps its old range and value, which is why 0 and not Count goes to
        // ShowRemaining below.
        if (most > 0) _slider.Max = most;
        ShowCount();
        ShowRemaining(most > 0 ? Count : 0, animate: false);
    }

    private void SetSlider()
    {
        if (SelectedTrainer is null) return;
        ShowCount();
        ShowRemaining(Count, animate: true);
    }

    private void ShowCount()
    {
        _sliderText.Value = $"{Count}/{MaxTrainersToApply}";
        _applyTrainersButton.Interactable = Count > 0;
        _applyTrainersButton.Text = Count > 1 ? $"{LanguageManager.Get("CrewTrain")} ×{FormatUtil.FormatAmount(Count)}" : LanguageManager.Get("CrewTrain");
        // Capped at what the crew member can still take: 3 of 100 each with room for 250 show 250,
        // not 300.
        if (Count > 0) _gainText.SetTextLocalized("CrewXpGain", Math.Min((int)MathF.Round(Count * XpOf(SelectedTrainer!)), _targetCrew!.XpCapacity));
        else _gainText.Key = "CrewTrainingAmount";
        _gainText.Color = Theme.Color(Count > 0 ? "good" : "muted");
    }

    private void ShowRemaining(int count, bool animate)
    {
        if (SelectedDisplay?.Quantity is not { } quantity) return;
        // Finishes a punch that is still running, so that quick steps don't start from a distorted
        // scale.
        Tweens.Complete(quantity.Transform);
        quantity.Color = count > 0 ? UIConfig.UIColor.OrangeHighlight : UIConfig.UIColor.White;
        // Only a preview: the inventory itself stays as it is until the server has answered.
        quantity.Value = FormatUtil.FormatAmount(SelectedTrainerQuantity - count);
        if (animate) quantity.Transform.PunchScale(Vector3.One * 0.1f, 0.2, 0);
    }

    private void Add() => Step(1);

    private void Remove() => Step(-1);

    private void Step(int by)
    {
        // The run-up would otherwise go on and overwrite the step.
        _sliderTween?.Kill();
        _slider.Value = Count + by;
    }

    private async void ApplyTrainers()
    {
        // Stops the run-up, so that the count read next is final and the slider stays at 0
        // afterwards.
        _sliderTween?.Kill();
        var count = Count;
        if (_targetCrew is not { } crew || SelectedTrainer?.InventoryItem is not { } item || count < 1) return;
        // The second press of a double-click finds nothing to spend.
        _slider.Value = 0;
        var reply = await CrewMessages.UseExperienceTrainer(crew.id, item.id, count).SendAsync(lockUI: true);
        // A refusal brings the count back, but not if the panel was closed or shows somebody else
        // by then.
        if (ErrorPanel.TryHandleError(reply) && crew == _targetCrew) _slider.Value = count;
    }

    // There the best of them is given.
    private void GoToHonorShop() => ShopPanel.OpenAsync(store: ShopPanel.HonorStore, listing: Trainings.LastOrDefault()?.symbol).Forget();

    private void FindTrainings() => FeatureUnlocks.CheckShuttleAdventure(() => UIMgr.Instance.GotoPanel<ShuttleBayPanel>());
}
