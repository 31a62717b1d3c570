/*
 * Makes the cards a few per frame whenever the page is enabled, and shows the details of the one
 * chosen. Search and sorting act only on the cards' visibility and their order on screen, while
 * the list of cards keeps the order in which they were made. The filling depends on that, as it
 * finds its place by the number of cards. Experience is kept nowhere but in the progress bar, from
 * which training reads it back.
 */
using System.Collections;
using Engine;

namespace App;

/// <summary>A feature screen: the crew as cards, and the one that is chosen in detail.</summary>
public sealed class GalleryCrew : GalleryPage
{
    // The number of cards that can be made without a picture being late.
    private const int CardsPerFrame = 4;

    private const int NeededExperience = 6000;

    private readonly ScrollView view = null!;
    private readonly Grid cards = null!;
    private readonly Text count = null!;
    private readonly Text nobody = null!;
    private readonly Image portrait = null!;
    private readonly Text fullName = null!;
    private readonly Text stars = null!;
    private readonly Text about = null!;
    private readonly Text[] traits = [];
    private readonly SkillTile[] skills = [];
    private readonly Image[] equipment = [];
    private readonly Text levels = null!;
    private readonly Text experience = null!;
    private readonly ProgressBar progress = null!;

    /// <summary>
    /// In the order of making, which is by name. Sorting must not reorder it, and nothing may be
    /// removed, or the filling would skip the wrong people.
    /// </summary>
    private readonly List<PortraitCard> _cards = [];
    private PortraitCard? _chosen;
    private int _level;
    private string _search = "";

    protected override void OnCreated() => ShowCount();

    // The filling goes on where it was when the player left the page.
    protected override void OnEnabled() => StartRoutine(Fill());

    private IEnumerator Fill()
    {
        foreach (var member in Catalogue.Crew.OrderBy(m => m.Name, StringComparer.Ordinal).Skip(_cards.Count))
        {
            var card = Templates.Create<PortraitCard>("PortraitCard", cards.Object);
            card.Show(member);
            // The greeting belongs to a press alone; the first card is chosen below without a
            // voice.
            card.OnChosen.Add(() =>
            {
                Choose(card);
                Greet(member);
            });
            // A search may have been typed while cards were still being made, so a new one has to
            // obey it too.
            card.Object.SetActive(Matches(member));
            _cards.Add(card);
            if (_cards.Count == 1) Choose(card);
            if (_cards.Count % CardsPerFrame == 0) yield return null;
        }
    }

    private static void Greet(CrewMember member)
    {
        if (AssetBundleManager.CanLoad) UISoundMgr.PlayExclusive($"{member.Symbol}_hero", UISoundMgr.ExclusiveChannel.VoiceOver);
    }

    private void Search(string text)
    {
        _search = text;
        foreach (var card in _cards) card.Object.SetActive(Matches(card.Member));
        view.VerticalPosition = 1;
        ShowCount();
    }

    private void Sort(int by)
    {
        // The sort is stable, so cards of equal rarity or level stay in order of name. Any number
        // but 1 and 2 sorts by name.
        var sorted = by switch
        {
            1 => _cards.OrderByDescending(c => c.Member.MaxRarity),
            2 => _cards.OrderByDescending(c => c.Member.Level),
            _ => _cards.OrderBy(c => c.Member.Name, StringComparer.Ordinal),
        };
        var index = 0;
        foreach (var card in sorted) card.Object.SiblingIndex = index++;
        Layout.MarkChanged(cards.Rect);
        view.VerticalPosition = 1;
    }

    private void Choose(PortraitCard card)
    {
        // Unmarking comes before marking, so that choosing the same card again leaves it marked.
        _chosen?.Mark(false);
        _chosen = card;
        card.Mark(true);
        var member = card.Member;
        (portrait.Sprite, fullName.Value, about.Value) = (Pictures.Of("crew/" + member.Symbol), member.Name, member.Flavor);
        (stars.Value, stars.Color) = (member.Stars, Theme.Color(member.RarityColor));
        for (var i = 0; i < traits.Length; i++)
        {
            traits[i].Value = member.TraitText(i);
            // The parent is hidden along with an empty trait, so no bare frame is left.
            traits[i].Object.Parent!.SetActive(traits[i].Value.Length > 0);
        }
        foreach (var tile in skills) tile.Show(member);
        foreach (var slot in equipment) slot.Sprite = null;
        // A training tween still running would go on writing its experience over that of the newly
        // chosen member.
        Tweens.Complete(this);
        ShowLevel(member.Level);
        // A sample value made from the name: six letters give 2100 of 6000.
        ShowExperience(member.Name.Length * 350);
    }

    private void Train()
    {
        // The running tween is ended before the bar is read, so quick presses each count from the
        // goal of the one before.
        Tweens.Complete(this);
        // A full bar becomes a level only with the next press: 5700 goes to 6000 and stops there,
        // then the level rises and the bar runs from 0 to 600.
        if (progress.Value >= 1)
        {
            ShowLevel(_level + 1);
            ShowExperience(0);
            levels.Transform.PunchScale(new(0.1f, 0.1f, 0), 0.4, 4);
        }
        var from = progress.Value * NeededExperience;
        Tween.To(this, _ => from, (page, value) => page.ShowExperience(value), Math.Min(NeededExperience, from + 600), 0.5).Ease(Ease.OutCubic);
    }

    private void EquipAll()
    {
        var items = Catalogue.Items.Where(i => i.Type == "Equipment").ToList();
        for (var i = 0; i < equipment.Length; i++)
        {
            equipment[i].Sprite = Pictures.Of("items/" + items[i].Symbol);
            Entrance.Play(equipment[i].Object, i * 0.08);
        }
    }

    private void ShowLevel(int level)
    {
        _level = level;
        levels.Value = LanguageManager.Get("Gallery.Levels", level, level + 1);
    }

    private void ShowExperience(float value)
    {
        progress.Value = value / NeededExperience;
        experience.Value = $"{value:N0} / {NeededExperience:N0}";
    }

    private void ShowCount()
    {
        // Counts in the catalogue instead of the cards, so the number is right even before all
        // cards are made.
        var shown = Catalogue.Crew.Count(Matches);
        count.Value = $"{shown} / {Catalogue.Crew.Count}";
        nobody.Object.SetActive(shown == 0);
    }

    /// <summary>
    /// An empty search matches everybody. A name may contain the text anywhere, but a trait has to
    /// begin with it.
    /// </summary>
    private bool Matches(CrewMember member) =>
        member.Name.Contains(_search, StringComparison.OrdinalIgnoreCase) || member.Traits.Any(t => t.StartsWith(_search, StringComparison.OrdinalIgnoreCase));
}
