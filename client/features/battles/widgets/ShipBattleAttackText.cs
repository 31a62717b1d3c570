/// <summary>A number over a ship that was hit: it pops up, drifts away and is gone.</summary>
public sealed class ShipBattleAttackText : Component
{
    private readonly Text text = null!;
    private Vector3 _position;
    private Func<Vector3?>? _follow;
    private float _drift;
    private Color _startColor;
    private Color _endColor;
    private float _duration;
    private float _elapsed;
    private bool _isShown;

    /// <summary>How far it drifts at most.</summary>
    public float Yspeed { get; set; } = 40;

    /// <param name="follow">Where it belongs in each frame from now on; null ends it. Without it the text stays where it is.</param>
    public void StartText(long dmg, string display, Vector3 position, Color startCol, Color endCol, float duration, float delay, Func<Vector3?>? follow = null)
    {
        // One that still drifts begins anew.
        _follow = follow;
        (_position, _startColor, _endColor, _duration, _elapsed) = (position, startCol, endCol, duration, -delay);
        (_drift, _isShown) = (Chance.Range(-Yspeed, Yspeed), true);
        (text.Size, text.Value, text.Color, text.Enabled) = (SizeFor(dmg), display, startCol, true);
        Transform.Position = position;
        Tweens.Complete(Transform);
        Transform.PunchScale(new(1.2f, 1.2f, 1), 0.4, vibrations: 5);
    }

    public void EndText()
    {
        _isShown = false;
        (text.Value, text.Enabled) = ("", false);
    }

    protected override void OnCreated() => EndText();

    // By now the camera has its place, also after a cut.
    protected override void OnLateFrame()
    {
        if (!_isShown) return;
        _elapsed += Clock.Delta;
        if (_elapsed <= 0) return;
        var place = _follow is null ? _position : _follow();
        if (_elapsed >= _duration || place is null)
        {
            EndText();
            return;
        }
        _position = place.Value;
        var share = _elapsed / _duration;
        Transform.Position = _position + new Vector3(_drift, _drift, 0) * share;
        text.Color = Color.Lerp(_startColor, _endColor, share);
    }

    private static float SizeFor(long damage) => damage switch
    {
        <= 3000 => 20,
        <= 5000 => 30,
        <= 7000 => 45,
        <= 12000 => 50,
        <= 20000 => 55,
        _ => 60,
    };
}
