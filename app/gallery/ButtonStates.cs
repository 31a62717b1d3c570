using Engine;

namespace App;

/// <summary>Shows a button of one style in each of its states, side by side. The first one can be tried.</summary>
public sealed class ButtonStates : Component
{
    public string Look { get; set; } = "";

    protected override void OnCreated()
    {
        foreach (var state in Enum.GetValues<WidgetState>())
        {
            var o = new SceneObject(state.ToString(), Object, active: false);
            var button = o.Add<Button>();
            Theme.Apply(button, Look);
            (button.Key, button.Padding) = ("Gallery.State" + state, new(8, 0, 8, 0));
            if (state == WidgetState.Disabled) button.Interactable = false;
            else if (state != WidgetState.Normal)
            {
                var color = button.Colors.Of(state);
                button.Colors = new(color, color, color, color, color);
                if (state == WidgetState.Pressed) button.TextColor = button.PressedTextColor ?? button.TextColor;
            }
            o.SetActive(true);
        }
    }
}
