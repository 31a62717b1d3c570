using System.Collections;
using Core.UISystem;

namespace Corvane.Ads;

/// <summary>Stands for the film of an advertiser. Whoever closes it before its end gets nothing.</summary>
public sealed class AdFilmPanel : UIPanel
{
    private const double Length = 5;

    private Text secondsTxt = null!;
    private UIMaterialFill gauge = null!;
    private AdRequester? _requester;

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Confirmations;

    public override void OpenSample() => Play(new(0));

    public void Play(AdRequester requester)
    {
        _requester = requester;
        Open();
    }

    protected override void OnEnter()
    {
        _requester?.Opened();
        StartRoutine(Play());
    }

    protected override void OnExit() => End();

    // The game may begin anew in the middle of it.
    protected override void OnDestroyed()
    {
        End();
        base.OnDestroyed();
    }

    private void End()
    {
        _requester?.Closed();
        _requester = null;
    }

    private IEnumerator Play()
    {
        for (var left = Length; left > 0; left -= Clock.UnscaledDelta)
        {
            secondsTxt.Value = FormatUtil.FormatAmount((int)Math.Ceiling(left));
            gauge.SetFill((float)(left / Length));
            yield return null;
        }
        _requester?.Rewarded();
        Close();
    }
}
