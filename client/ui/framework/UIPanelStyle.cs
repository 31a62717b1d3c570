/// <summary>
/// A panel with two looks. Parts of it exist once for each look, under one key, and only those of the present look are seen.
/// </summary>
public abstract class UIPanelStyle : UIPanel
{
    public enum PanelStyle { Standart, Continuum }

    /// <summary>The present look.</summary>
    public PanelStyle Style { get; private set; }

    /// <summary>The objects of each key, written in the panel's scene as <c>StyleObject</c>.</summary>
    private IEnumerable<StyleObject> All => Object.GetAllInChildren<StyleObject>(includeInactive: true);

    public PanelStyle GetPanelStyle() => Style;

    /// <summary>Chooses the look anew and shows the parts that belong to it.</summary>
    public virtual void UpdatePanelStyle()
    {
        Style = CheckStyleContext();
        foreach (var item in All) item.Object.SetActive(item.Look == Style);
    }

    /// <summary>The object of a key in the present look.</summary>
    public SceneObject GetStyleObject(string key)
    {
        Style = CheckStyleContext();
        return All.FirstOrDefault(item => item.Part == key && item.Look == Style)?.Object ?? throw new KeyNotFoundException($"no style key {key} found");
    }

    public T? GetStyleComponent<T>(string key) where T : Component => GetStyleObject(key).Get<T>();

    /// <summary>The components of a key in all looks.</summary>
    public IEnumerable<T> GetStyleComponents<T>(string key) where T : Component => All.Where(item => item.Part == key).Select(item => item.Get<T>()).OfType<T>();

    protected virtual PanelStyle CheckStyleContext() => PanelStyle.Standart;
}
