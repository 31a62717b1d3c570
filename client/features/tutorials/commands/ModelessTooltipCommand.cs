/*
 * Points at elements of the interface with words, highlights and a mask, and completes when a
 * button or toggle among them is used. Execute clears what an earlier run left and starts Run,
 * which polls until the referenced elements are settled, calls Display and then checks each frame
 * whether the command is still wanted. A press, an interrupt with nothing to press, or the end of
 * Run leads to Complete, which takes all down before it invokes the callback. _highlighted and
 * _awaited hold what was touched, so that TakeDown can undo it.
 */
using System.Collections;

/// <summary>
/// Tells the player what to press, and waits for that. Nothing appears before all that it speaks of is there. Without anything to press
/// it stays until the next command comes.
/// </summary>
[TutorialCommandType("tooltip")]
public class ModelessTooltipCommand : TutorialCommand
{
    private const string SkippingState = "skip";

    private string? text;
    private string? instruction;
    private Vector2 position = Vector2.Half;
    private TooltipStyle? style;
    private List<string> ui_highlights = [];
    private List<string> ui_triggers = [];
    private bool mask;
    private bool show_before_target;
    private bool execute_immediate;

    private readonly List<SceneObject> _highlighted = [];
    private readonly List<Component> _awaited = [];
    private Action? callback;
    private Routine? _routine;
    private bool completeOnInterrupt;

    /// <summary>What the words are about, such as "MapPanel:depart".</summary>
    protected string? ui_target;

    public override string Info => $"{base.Info} ui_target={ui_target}";
    public override bool Invites => ui_target?.StartsWith("HUD", StringComparison.Ordinal) == true;
    public override bool SupportsImmediateExecution => execute_immediate;

    private static TutorialManager Manager => TutorialManager.instance;

    /// <summary>What the words are about, or the first of what counts in its place.</summary>
    private string? Deed => ui_triggers.Count == 0 || ui_triggers.Contains(ui_target!) ? ui_target : ui_triggers[0];

    public bool HasTrigger(string target) => target == ui_target || ui_triggers.Contains(target);

    public override bool IsTriggeredBy(string target) => HasTrigger(target);

    public override void CheckInterrupt()
    {
        // The flag is true only after Display has found nothing to press; a command that waits for
        // a press ignores the interrupt.
        if (completeOnInterrupt) Complete();
    }

    public override void Serialize(IStreamSerializer s)
    {
        s.Serialize("text", ref text);
        s.Serialize("instruction", ref instruction);
        s.Serialize("position", ref position);
        s.Serialize("tooltip_style", ref style);
        s.Serialize("target", ref ui_target);
        s.SerializeList("ui_highlights", ref ui_highlights);
        s.SerializeList("ui_triggers", ref ui_triggers);
        // When Serialize returns false, the mask follows the target: on for "MapPanel:depart", off
        // for none. The target must therefore be read before this line.
        if (!s.Serialize("mask", ref mask)) mask = !string.IsNullOrEmpty(ui_target);
        s.Serialize("show_before_target", ref show_before_target);
        s.Serialize("execute_immediate", ref execute_immediate);
    }

    public override void Execute(Action onComplete)
    {
        // Must come before the callback is stored, because TakeDown clears it. It also keeps a
        // second run from doubling the listeners and the routine.
        TakeDown();
        callback = onComplete;
        List<string> ids = [.. ui_highlights, .. ui_triggers];
        // The target goes first: target A, highlights [B] and triggers [C] give A, B, C. With no
        // ids at all there is nothing to wait for, so Display runs at once.
        if (!string.IsNullOrEmpty(ui_target)) ids.Insert(0, ui_target);
        if (ids.Count == 0) Display();
        else if (show_before_target)
        {
            if (mask) ShowMask(null);
            ShowWords(null);
        }
        _routine = Manager.StartRoutine(Run(ids.ConvertAll(ParsedTutorialRef.Parse)));
    }

    /// <summary>Ends it; a second time nothing happens.</summary>
    public void Complete()
    {
        // Kept aside because TakeDown sets the callback to null, which is also why a second call
        // invokes nothing. It is invoked last, so that what follows finds the listeners and the
        // overlay already gone.
        var next = callback;
        TakeDown();
        next?.Invoke();
    }

    private IEnumerator Run(List<ParsedTutorialRef> references)
    {
        while (IsWanted && references.Exists(reference => !TutorialTarget.IsSettled(Manager.GetTutorialObject(reference))))
        {
            // Repeated in each round, since the elements may turn up one after another.
            AwaitEarly();
            yield return null;
        }
        // Without references Execute has already called Display, and a second call would add
        // OnRegistered again.
        if (references.Count > 0 && IsWanted) Display();
        while (IsWanted)
        {
            // The way home closes all that lies over the home screen.
            if (TutorialOverlay.IsLost(this)) ShowOverlay();
            yield return null;
        }
        Complete();
    }

    /// <summary>Whoever presses the right thing before he is told needs no telling.</summary>
    private void AwaitEarly()
    {
        // Named triggers take the place of the target: target A with triggers [B] waits for B
        // only. With neither, the list is empty and nothing is awaited.
        foreach (var id in ui_triggers.Count > 0 || string.IsNullOrEmpty(ui_target) ? ui_triggers : [ui_target])
            if (Manager.GetTutorialObject(id) is { } element) Await(element);
    }

    /// <summary>Nobody asks the command when the queue forgets it, or when the player skips the tutorial.</summary>
    private bool IsWanted => Manager.HasCommand(this) && (State == SkippingState
        || TutorialStateMachineManager.Instance.StateMachines.FirstOrDefault(machine => machine.Symbol == Tutorial) is not { IsCompleted: true, CurrentState: { } now }
        || now.Id == State);

    private void Display()
    {
        Manager.OnTutorialIDRegistered.Add(OnRegistered);
        var target = string.IsNullOrEmpty(ui_target) ? null : Find(ui_target);
        Highlight(target);
        // Every element under a highlight id is lit, whereas target and triggers go through Find,
        // which takes the first and warns unless there is exactly one.
        foreach (var id in ui_highlights) Manager.GetTutorialObjects(id).ForEach(Highlight);
        foreach (var id in ui_triggers)
            if (Find(id) is { } trigger) AwaitTrigger(id, trigger);
        // The result is not needed here: a target that is neither button nor toggle is just
        // highlighted.
        if (ui_triggers.Count == 0 && target is not null) Await(target);
        // Counts what AwaitEarly found as well. For a plain label as target and no triggers the
        // list is empty, so the next interrupt completes the command.
        completeOnInterrupt = _awaited.Count == 0;
        ShowOverlay();
    }

    /// <summary>Lists make their rows anew while the player reads.</summary>
    private void OnRegistered((string Id, SceneObject Element) row)
    {
        var isTrigger = ui_triggers.Contains(row.Id);
        // The target's own id counts only while no triggers are named, the same rule as in
        // Display.
        if (isTrigger || row.Id == ui_target && ui_triggers.Count == 0) AwaitTrigger(row.Id, row.Element);
        if (row.Id == ui_target || ui_highlights.Contains(row.Id)) Highlight(row.Element);
    }

    private void ShowOverlay()
    {
        ShowWords(ui_target);
        if (mask && !string.IsNullOrEmpty(ui_target)) ShowMask(ui_target);
    }

    private void ShowWords(string? target)
    {
        // Without words no panel is opened, but mask and highlights work all the same.
        if (string.IsNullOrEmpty(text) && string.IsNullOrEmpty(instruction)) return;
        // Claim closes the panels of a former owner, so it has to come before Show, or it would
        // close the new words too.
        TutorialOverlay.Claim(this);
        TutorialTooltipPanel.Build().Message(text).Instruction(instruction).Position(position.X, position.Y).SetStyle(style).Target(target).Deed(target is null ? null : Deed).InDark(mask).OnLeave(Manager.LeaveFor(Tutorial)).Show();
    }

    private void ShowMask(string? target)
    {
        // If the words have claimed the overlay already, this closes nothing, and both can stand
        // together.
        TutorialOverlay.Claim(this);
        TutorialMaskPanel.Show(target);
    }

    private void AwaitTrigger(string id, SceneObject trigger)
    {
        if (!Await(trigger)) Log.Warning($"Tutorial modeless trigger with id {id} has no button or toggle component.");
    }

    private bool Await(SceneObject element)
    {
        // Run asks for the same elements again and again, and each may have only one listener.
        // True tells AwaitTrigger that there is nothing to warn about.
        if (_awaited.Exists(known => known.Object == element)) return true;
        switch (element.Get<Widget>())
        {
            case Button button:
                button.OnClick.Add(Complete);
                _awaited.Add(button);
                return true;
            case Toggle toggle:
                toggle.OnChanged.Add(OnToggled);
                _awaited.Add(toggle);
                return true;
            default:
                return false;
        }
    }

    /// <summary>
    /// A named method, so that TakeDown can remove the same listener that Await added. Switching on
    /// and switching off both count.
    /// </summary>
    private void OnToggled(bool isOn) => Complete();

    private void Highlight(SceneObject? element)
    {
        // Each element is kept once, so a target that is also listed in ui_highlights is shown
        // once.
        if (element is null || _highlighted.Contains(element)) return;
        _highlighted.Add(element);
        foreach (var highlight in element.GetAllInChildren<TutorialHighlight>()) highlight.Show();
    }

    private void TakeDown()
    {
        // Execute calls this on a fresh command too, so each step has to bear that there is
        // nothing to undo.
        Manager.OnTutorialIDRegistered.Remove(OnRegistered);
        (callback, completeOnInterrupt) = (null, false);
        _routine?.Stop();
        // Rows may have been destroyed in the meantime; those for which Live() gives null are left
        // out before their children are asked.
        foreach (var element in _highlighted.Where(element => element.Live() is not null))
            foreach (var highlight in element.GetAllInChildren<TutorialHighlight>()) highlight.Hide();
        foreach (var widget in _awaited)
        {
            (widget as Button)?.OnClick.Remove(Complete);
            (widget as Toggle)?.OnChanged.Remove(OnToggled);
        }
        _highlighted.Clear();
        _awaited.Clear();
        // Does nothing if another command has claimed the overlay since, so a late end leaves the
        // successor's panels open.
        TutorialOverlay.Close(this);
    }

    private static SceneObject? Find(string id)
    {
        var found = Manager.GetTutorialObjects(id);
        if (found.Count != 1) Log.Warning(found.Count == 0 ? $"No tutorial objects found with id: {id}" : $"Too many tutorial objects found with id: {id}");
        return found.FirstOrDefault();
    }
}
