using System.Collections;

public sealed partial class SpecialRewardPopup
{
    private const double AniTime = 0.66;
    private const double SkippedTime = 0.05;
    private const double BlackoutTime = 0.33;
    private const float BlackoutAlpha = 0.75f;
    private const float SkipSpeed = 100;

    // What a surprise looks like before it shows what it is, and how often there is one.
    private const int HumbleRarity = 3;
    private const int LeastSurprise = 4;
    private const float SurpriseChance = 0.2f;

    private RectTransform rect = null!;
    private CanvasGroup group = null!;
    private CanvasGroup cover = null!;
    private Button btn = null!;
    private Box blackoutImg = null!;
    private Particles jackpotParticle = null!;
    private Text continueTxt = null!;

    private Sequence? _sequence;
    private RewardStage? _stage;
    private bool _isRevealing;
    private bool _isCompleting;
    private bool _isWaiting;

    /// <summary>Between 0 and 1.</summary>
    internal static Func<float> Chance { get; set; } = Random.Shared.NextSingle;

    /// <summary>Heard with each reveal.</summary>
    public Sound? RevealSound { get; set; }

    /// <summary>What a click does: the rest passes in a moment.</summary>
    public void RequestSkip()
    {
        if (_isCompleting || _sequence is null) return;
        _isCompleting = true;
        if (_isWaiting)
        {
            Leave();
            return;
        }
        _sequence.Speed = SkipSpeed;
        _stage?.Finish();
    }

    // While the card leaves there is no button any more, but the key is still meant for it.
    public override void OnEscapePressed() => RequestSkip();

    protected override void OnExit()
    {
        _sequence?.Kill();
        _sequence = null;
        // Another dialog has pushed it away: who waits for the end of the reveal hears of it when that is gone.
        if (_isRevealing) StartRoutine(EndWhenFree());
    }

    private void RevealCrew(int rarity, Vector3 place, float seconds, bool enableSurpriseRarity, bool playJackpot = false)
    {
        var isSurprise = enableSurpriseRarity && rarity >= LeastSurprise && Chance() < SurpriseChance;
        ShowRarity(isSurprise ? HumbleRarity : rarity);
        if (isSurprise) _find = _find with { Rarity = HumbleRarity };
        Reveal(this, place, seconds, playJackpot, isSurprise ? () => Surprise(rarity) : null);
    }

    private void Reveal(object? subject, Vector3 place, float seconds, bool playJackpot = false, Action? surprise = null)
    {
        _sequence?.Kill();
        if (subject is null)
        {
            EndAtOnce();
            return;
        }
        _isRevealing = true;
        (_isCompleting, _isWaiting) = (false, false);
        continueTxt.Object.SetActive(false);
        _stage = Stage is { IsInSight: true } ? Stage : null;
        Open();
        UISoundMgr.PlayClip(RevealSound);
        btn.Object.SetActive(true);
        // A screen with a stage goes on taking clicks, and skips by itself.
        cover.BlocksPointer = _stage is null;
        group.Object.SetActive(_stage is null);
        _stage?.Show(_find);
        blackoutImg.Color = Color.Black.WithAlpha(blackoutImg.Color.A);
        rect.AnchoredPosition = new(place.X, place.Y);
        rect.LocalScale = new(0.01f, 0.01f, 1);
        group.Alpha = 0;

        _sequence = new Sequence()
            .Append(rect.TweenScale(Vector3.One, AniTime).Ease(Ease.OutBack))
            .Join(group.TweenAlpha(1, AniTime))
            .Join(blackoutImg.TweenAlpha(_stage is null ? BlackoutAlpha : 0, BlackoutTime).Ease(Ease.InSine));
        if (surprise is not null) _sequence.AppendInterval(AniTime).AppendCallback(surprise);
        if (playJackpot || surprise is not null) _sequence.AppendCallback(_stage is { } stage ? stage.Jackpot : jackpotParticle.Play);
        if (seconds == UntilPressed) _sequence.OnStep(KeepInView).OnComplete(AwaitPress);
        else _sequence.AppendInterval(seconds).OnStep(KeepInView).OnComplete(Leave);
    }

    /// <summary>Whoever has pressed already saw it come, and no more: he presses again.</summary>
    private void AwaitPress()
    {
        (_isCompleting, _isWaiting) = (false, true);
        continueTxt.Object.SetActive(true);
    }

    private void Surprise(int rarity)
    {
        ShowRarity(rarity);
        _stage?.ShowRarity(rarity);
        rarityDisplay.AnimateRarity(rarity, rarity);
        rect.PunchScale(new(0.12f, 0.12f, 0), 0.5, 3);
    }

    private void KeepInView()
    {
        var room = Vector2.Max(default, (Rect.Size - rect.Size) / 2);
        rect.AnchoredPosition = Vector2.Min(room, Vector2.Max(-room, rect.AnchoredPosition));
    }

    private void Leave()
    {
        var wasSkipped = _isCompleting;
        (_isCompleting, _isWaiting) = (true, false);
        continueTxt.Object.SetActive(false);
        btn.Object.SetActive(false);
        if (_stage is not null)
        {
            End();
            return;
        }
        var seconds = wasSkipped ? SkippedTime : AniTime;
        _sequence = new Sequence()
            .Append(rect.TweenScale(new Vector3(0.01f, 0.01f, 1), seconds).Ease(Ease.InBack))
            .Insert(wasSkipped ? 0 : seconds / 2, group.TweenAlpha(0, wasSkipped ? seconds : seconds / 2))
            .Insert(0, blackoutImg.TweenAlpha(0, wasSkipped ? SkippedTime : BlackoutTime).Ease(Ease.OutSine))
            .OnComplete(End);
    }

    private void End()
    {
        (_isRevealing, _sequence) = (false, null);
        Close();
        amount = 0;
        PopupAnimationsComplete.Raise();
    }

    /// <summary>There is nothing to reveal, but whoever goes on after it has to hear so.</summary>
    private void EndAtOnce()
    {
        Log.Warning("There is no reward to reveal");
        End();
    }

    private IEnumerator EndWhenFree()
    {
        yield return null;
        while (UIMgr.Instance.AllPanels.Any(panel => panel != this && panel.isEntered && panel.Layer == Layer)) yield return null;
        if (_isRevealing && !isEntered) End();
    }
}
