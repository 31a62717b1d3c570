/// <summary>Names a dispute that waits on the home screen, and while no quest waits anywhere what else there is to do.</summary>
public sealed class NextGoalCall : Component
{
    private readonly Button btn = null!;
    private readonly WebSprite characterImg = null!;
    private readonly Image defaultSprite = null!;
    private readonly Text questTxt = null!;
    private readonly Text whereTxt = null!;
    private Action? _go;

    protected override void OnCreated()
    {
        btn.Label = questTxt;
        // Added once; it reads _go at the moment of the press, so Show can change the target
        // without touching the handler.
        btn.OnClick.Add(() => _go?.Invoke());
        this.Follow(Show, NextGoal.Changes);
    }

    private void Show()
    {
        // Cleared first because _go also tells whether there is an offer: if neither branch below
        // sets it, the button is hidden.
        _go = null;
        var isMain = NextGoal.IsForStars;
        // Stars come before a dispute. The "!" relies on IsForStars being true only when an
        // episode can be found.
        if (isMain) Offer(NextGoal.FindEpisodeWithStars()!);
        else if (NextGoal.FindDispute() is { } dispute) Offer(dispute);
        btn.Object.SetActive(_go is not null);
        btn.SetMain(isMain, otherwise: "pill-button");
        whereTxt.Color = isMain ? btn.TextColor : Theme.Color("warning");
        // Without an offer the layout passes over this object, so that no gap stays where the
        // button was.
        Object.GetOrAdd<LayoutElement>().Ignore = _go is null;
    }

    private void Offer(Dispute dispute) =>
        Set(dispute.name ?? "", LanguageManager.Get(dispute.started ? "DisputeVictoryAvailable" : "NewBang"), dispute.intro?.portrait?.Face ?? dispute.marker_icon, () => dispute.OpenUI());

    private void Offer(Mission episode)
    {
        var captain = Character.Get;
        // Gives the experience still missing and the level it leads to: with xp 450, 600 needed
        // and level 7, the text gets 150 and 8.
        var level = LanguageManager.Get("NextGoalLevel", captain.xp_for_next_level - captain.xp, captain.level + 1);
        Set(LanguageManager.Get("NextGoalStars", episode.episode_title), level, episode.episode_portrait?.Face ?? episode.marker_icon,
            () => NextGoal.GoToStars(episode));
    }

    private void Set(string goal, string where, ImageRef? picture, Action go)
    {
        (questTxt.Value, whereTxt.Value, characterImg.ImageRef, _go) = (goal, where, picture, go);
        defaultSprite.Object.SetActive(picture is null);
    }
}
