/*
 * Runs three separate demonstrations: rewards that grow in one after another while a total counts
 * up, a door that plays a clip each way, and slots that things are dragged into. Claim runs
 * whenever the page is enabled, and keeps its button off until the sequence is complete.
 * CountPacked looks for things in the slots each time, so there is no tally to keep in step.
 */
using Engine;

namespace App;

/// <summary>What moves: easings, rewards that arrive one by one, a clip, and things to drag.</summary>
public sealed class GalleryMotion : GalleryPage
{
    private readonly Text total = null!;
    private readonly Particles sparks = null!;
    private readonly SceneObject[] rewards = [];
    private readonly Button claim = null!;
    private readonly ClipPlayer airlock = null!;
    private readonly Button door = null!;
    private readonly DropArea[] slots = [];
    private readonly Text packed = null!;

    private bool _isOpen;

    protected override void OnCreated()
    {
        foreach (var slot in slots)
        {
            // Each slot takes one thing.
            slot.Accepts = _ => slot.Object.GetInChildren<Draggable>() is null;
            slot.OnDropped.Add(_ => CountPacked());
        }
        // Things may lie in slots from the start, before anything has been dropped.
        CountPacked();
    }

    protected override void OnEnabled() => Claim();

    private void Claim()
    {
        claim.Interactable = false;
        total.Value = "0";
        var sequence = new Sequence().TieTo(Object);
        for (var i = 0; i < rewards.Length; i++)
        {
            var reward = rewards[i];
            reward.Transform.LocalScale = Vector3.Zero;
            // The starts lie closer together than a tween lasts, so rewards overlap: they begin at
            // 0.3, 0.48 and 0.66 seconds and take 0.45 each.
            sequence.Insert(0.3 + i * 0.18, reward.Transform.TweenScale(1, 0.45).Ease(Ease.OutBack));
        }
        // Counts from 0 to 12,400 between 0.3 and 1.6 seconds; the cast drops fractions, so only
        // whole amounts show.
        sequence.Insert(0.3, Tween.To(total, _ => 0f, (t, v) => t.Value = FormatUtil.FormatAmount((long)v), 12_400f, 1.3).Ease(Ease.OutCubic));
        sequence.InsertCallback(0.9, sparks.Play);
        sequence.OnComplete(() => claim.Interactable = true);
    }

    private void UseDoor()
    {
        _isOpen = !_isOpen;
        door.Key = _isOpen ? "Gallery.Close" : "Gallery.Open";
        airlock.Play(_isOpen ? "open" : "close");
    }

    private void CountPacked() =>
        packed.Value = $"{slots.Count(s => s.Object.GetInChildren<Draggable>() is not null)} / {slots.Length}";
}
