/// <summary>One thing that both ships have done in a duel, one's own at the left. The bars grow from the middle.</summary>
public sealed class DuelStat : Component
{
    private const double FullTime = 0.5;

    private readonly Text ownTxt = null!;
    private readonly Text enemyTxt = null!;
    private readonly ProgressBar ownBar = null!;
    private readonly ProgressBar enemyBar = null!;
    private float _own;
    private float _enemy;

    /// <summary>Together the bars are as long as one that is full.</summary>
    public void SetAmounts(long own, long enemy)
    {
        var both = Math.Max(1f, own + enemy);
        Set(FormatUtil.FormatAmount(own), FormatUtil.FormatAmount(enemy), own / both, enemy / both);
    }

    public void SetPercentages(int own, int enemy) => Set(FormatUtil.Percent(own), FormatUtil.Percent(enemy), own / 100f, enemy / 100f);

    public void Fill()
    {
        ownBar.TweenValue(_own, FullTime * _own);
        enemyBar.TweenValue(_enemy, FullTime * _enemy);
    }

    private void Set(string own, string enemy, float ownShare, float enemyShare)
    {
        (ownTxt.Value, enemyTxt.Value, _own, _enemy) = (own, enemy, ownShare, enemyShare);
        ownBar.Fill!.Fill = FillMode.FromRight;
        ownBar.Value = enemyBar.Value = 0;
    }
}
