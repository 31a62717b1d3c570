namespace Kelm.Scripts.Utility.UISystem.Recyclable;

/// <summary>Shows exactly the views of a list that are in use.</summary>
internal sealed class ItemsActivator(RectTransform list)
{
    private readonly List<SceneObject> _activatedItems = [];

    public void Activate(IEnumerable<SceneObject> views)
    {
        // A view that stays in use is switched off and on as well, since it shows something new.
        _activatedItems.SetActive(false);
        _activatedItems.Clear();
        _activatedItems.AddRange(views);
        _activatedItems.SetActive(true);
        Layout.Force(list);
    }
}
