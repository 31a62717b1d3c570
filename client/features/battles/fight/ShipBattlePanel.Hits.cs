/*
 * Puts each shot that arrives into the fight and onto the screen. ShowBattle adds ShowHit to the
 * scene's ShipHit; ShowHit hands the shot to the fight's ProcessHit, then shows its text and,
 * where earned, a flash and a shake. StartFight sets _prevShields before the first hit is compared
 * with it. Both kinds of flash share _sequence, so a new one ends the one before.
 */
using KelmSpace;

/// <remarks>What is seen of shots that arrive.</remarks>
public sealed partial class ShipBattlePanel
{
    private readonly CanvasGroup playerCritFlash = null!;
    private readonly CanvasGroup enemyCritFlash = null!;
    private readonly CanvasGroup shieldsDownOverlay = null!;
    private readonly SceneObject shakingFrame = null!;
    private int _prevShields;
    private Sequence? _sequence;

    public Sound? shieldDownSound { get; set; }

    private void ShowHit((bool OnPlayer, WeaponHit Hit) shot)
    {
        // A shot that lands after the fight is over, or for which ProcessHit returns false, shows
        // nothing and leaves _prevShields alone.
        if (_fight is not { IsOngoing: true } fight || !fight.ProcessHit(shot.OnPlayer, shot.Hit)) return;
        attackTextManager.Show(shot);
        if (shot.Hit.critical) FlashCritical(shot.OnPlayer);
        if (!shot.OnPlayer) return;
        // Shown on the step down to zero: 40 before and 0 now sets it off, 0 before and 0 now does
        // not.
        if (fight.Player.Shields == 0 && _prevShields != 0) ShowShieldsDown();
        _prevShields = fight.Player.Shields;
    }

    private void FlashCritical(bool onPlayer)
    {
        var flash = onPlayer ? playerCritFlash : enemyCritFlash;
        if (onPlayer) Shake(0.2, strength: 5, vibrations: 1, randomness: 10);
        _sequence?.Complete();
        _sequence = new Sequence().Append(flash.TweenAlpha(1, 0.05)).AppendInterval(0.2).Append(flash.TweenAlpha(0, 1)).For(flash);
    }

    private void ShowShieldsDown()
    {
        UISoundMgr.PlayPitchedClip(shieldDownSound, 0.5f);
        Shake(1, strength: 30, vibrations: 10, randomness: 90);
        // A critical hit that also empties the shields has just begun its flash in the same call;
        // it gives way to this overlay.
        _sequence?.Complete();
        _sequence = new Sequence().For(shieldsDownOverlay);
        for (var i = 0; i < 3; i++) _sequence.Append(shieldsDownOverlay.TweenAlpha(Chance.Range(0f, 1), 0.3));
        _sequence.Append(shieldsDownOverlay.TweenAlpha(0, 0.5));
    }

    private void Shake(double seconds, float strength, int vibrations, float randomness) =>
        shakingFrame.Rect.ShakePosition(new(strength, strength, 0), seconds, vibrations, randomness);
}
