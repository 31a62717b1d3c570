using Game.Hud;

/// <summary>Fills the row or column that it is on with all that features put in an area of the home screen.</summary>
[Attached]
public sealed class HomeSlot : Component
{
    public HomeArea Area { get; set; }

    /// <summary>The template of its buttons.</summary>
    public string Button { get; set; } = "HomeDoor";

    protected override void OnCreated()
    {
        foreach (var part in HomeParts.In(Area))
        {
            var (made, shown) = part is GamePlace place ? MakeButton(place) : MakePart((Type)part);
            // Not by the part itself: what is switched off hears nothing.
            this.Follow(new Entry(made, shown).Show, [HuddyBadger.Get.BadgesUpdated, .. shown.Changes]);
        }
    }

    private (SceneObject, IHomePart) MakeButton(GamePlace place)
    {
        var view = Templates.Create<HomeButtonView>(Button, Object);
        view.Set(place);
        return (view.Object, view);
    }

    private (SceneObject, IHomePart) MakePart(Type type)
    {
        var made = Templates.Create(type.Name, Object);
        return (made, made.Get<IHomePart>()!);
    }

    private sealed class Entry(SceneObject made, IHomePart part)
    {
        public void Show() => made.SetActive(part.Show());
    }
}
