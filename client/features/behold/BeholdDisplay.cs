using System.Collections;

namespace Game.Behold;

/// <summary>Shows rewards side by side before the sun until the player has chosen one of them.</summary>
public sealed class BeholdDisplay : Component
{
    private const int MostInFull = 4;
    private const double FirstDelay = 0.2;
    private const double NextDelay = 0.1;
    private const double FadeTime = 0.4;

    private CanvasGroup _canvasGroup = null!;
    private SceneObject options = null!;
    private readonly List<BeholdOptionDisplay> _optionDisplays = [];

    private BeholdChoice? _choice;
    private Reward? _chosen;

    /// <summary>Heard when the options open.</summary>
    public Sound? SelectionJackpotSound { get; set; }

    /// <summary>Heard when the first of them has landed.</summary>
    public Sound? TransporterSound { get; set; }

    /// <summary>Ends when one has been chosen, or the player leaves that for later. What was granted is given on before it is revealed, which the caller does.</summary>
    public IEnumerator Display(BeholdChoice choice, Action<Reward> onChosen)
    {
        Cleanup();
        // Without anything to choose the player would wait for ever.
        if (choice.Options.Count == 0) yield break;
        _choice = choice;
        foreach (var option in choice.Options) Add(option);
        // Many stand a little further away.
        options.Transform.LocalScale = Vector3.One * Math.Min(1, MostInFull / (float)choice.Options.Count);
        UISoundMgr.PlayClip(SelectionJackpotSound);
        _canvasGroup.SetVisible(true);
        for (var i = 0; i < _optionDisplays.Count; i++)
        {
            var landing = _optionDisplays[i].Show(FirstDelay + i * NextDelay);
            if (i == 0) landing.OnComplete(() => UISoundMgr.PlayClip(TransporterSound));
        }
        if (choice is { TakesTheOnlyOne: true, Options.Count: 1 }) Choose(_optionDisplays[0]);

        while (_chosen is null && _choice == choice) yield return null;
        foreach (var display in _optionDisplays) display.Hide();
        if (_chosen is not null) onChosen(_chosen);
        yield return Wait.Seconds(FadeTime);
        Cleanup();
    }

    /// <summary>Forgets what was shown, also when the player has not chosen yet.</summary>
    public void Cleanup()
    {
        (_choice, _chosen) = (null, null);
        _optionDisplays.Clear();
        options.ClearChildren();
        _canvasGroup.SetVisible(false);
    }

    protected override void OnCreated()
    {
        Cleanup();
        ostel.PutOnHorizon(Rect);
    }

    private void Add(Reward option)
    {
        var display = Templates.Create(option.type switch
        {
            Reward.Type.crew => "BeholdCrewOption",
            Reward.Type.schematic => "BeholdSchematicOption",
            _ => "BeholdThingOption",
        }, options).Get<BeholdOptionDisplay>()!;
        display.Bind(option);
        display.OnOptionChosen.Add(Ask);
        _optionDisplays.Add(display);
    }

    /// <summary>The others are gone for good, and they may be worth far more.</summary>
    private async void Ask(BeholdOptionDisplay display)
    {
        var (choice, option) = (_choice, display.Option!);
        var name = option.quantity > 1 ? $"{FormatUtil.FormatAmount(option.quantity)}x {option.name}" : option.fullName;
        var isSure = await ConfirmationPopupPanel.Build().TTitle("BeholdConfirm").TMessage("BeholdConfirmMsg", name).TDeed("BeholdTake").ShowAsync();
        if (isSure && !IsDestroyed && _choice == choice) Choose(display);
    }

    private async void Choose(BeholdOptionDisplay display)
    {
        if (_choice is not { } choice) return;
        SetInteractable(false);
        var reply = await choice.Ask(_optionDisplays.IndexOf(display));
        var isShown = !IsDestroyed && _choice == choice;
        if (reply.IsError)
        {
            if (isShown) SetInteractable(true);
            // It has been made, and only the answer got lost.
            if (reply.IsOpen && !choice.IsOpen()) Leave(choice);
            // What the server has refused once it may refuse for ever.
            if (reply.StatusCode == 0) ErrorPanel.DoStandardError(reply);
            else ErrorPanel.DoStandardError(reply, ("BeholdLater", () => Leave(choice)));
        }
        else if (isShown)
        {
            var chosen = choice.Read(reply) ?? display.Option!;
            if (chosen.type == Reward.Type.crew) chosen.instance?.GetCrew()?.PlayVOClip("hero");
            _chosen = chosen;
        }
    }

    /// <summary>The server keeps the rewards until one has been chosen.</summary>
    private void Leave(BeholdChoice choice)
    {
        if (_choice == choice) _choice = null;
    }

    private void SetInteractable(bool value)
    {
        foreach (var display in _optionDisplays) display.SelectionButton.Interactable = value;
    }
}
