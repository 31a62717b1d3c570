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
    private int _row;

    private Vector3 Lift => new(0, _row * RowHeight, 0);

    /// <summary>How high each row of texts is, when several stand over a ship.</summary>
    public float RowHeight { get; set; } = 60;

    /// <summary>How far it drifts at most.</summary>
    public float Yspeed { get; set; } = 40;

    /// <param name="follow">Where its ship is seen, in each frame from now on; null ends it. Without it the text stays where it is.</param>
    /// <param name="row">Those of one ship at a time stand above each other.</param>
    public void StartText(long dmg, string display, Vector3 position, Color startCol, Color endCol, float duration, float delay, Func<Vector3?>? follow = null, int row = 0)
    {
        // One that still drifts begins anew.
        (_follow, _row) = (follow, row);
        (_position, _startColor, _endColor, _duration, _elapsed) = (position, startCol, endCol, duration, -delay);
        (_drift, _isShown) = (Chance.Range(-Yspeed, Yspeed), true);
        (text.Size, text.Value, text.Color, text.Enabled) = (SizeFor(dmg), display, startCol, true);
        Transform.Position = position + Lift;
        Tweens.Complete(Transform);
        Transform.PunchScale(new(1.2f, 1.2f, 1), 0.4, vibrations: 5);
    }

    public void EndText()
    {
        _isShown = false;
        (text.Value, text.Enabled) = ("", false);
    }

    /// <summary>Whether it takes up a row over a ship.</summary>
    public bool Fills(int row, Func<Vector3?> follow) => _isShown && _row == row && _follow == follow;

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
        Transform.Position = _position + Lift + new Vector3(_drift, _drift, 0) * share;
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
