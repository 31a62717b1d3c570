/*
 * Fills one entry with an opponent's ship, captain, stats and actions. SetPvp and SetQuest both go
 * through SetInternal and differ in the rank line and in whether Opponent is kept. SetInternal
 * also gives the information button its usual action, so OverrideInfoButtonAction has to be called
 * after either of them to last. Filling an entry again replaces what it showed before.
 */
using Pvp;
using ShipBattle;

/// <summary>An opposing ship with its captain, its strengths and what it can do.</summary>
public sealed class PvpOpponentItem : Component
{
    private readonly BattleStat shields = null!;
    private readonly BattleStat hull = null!;
    private readonly BattleStat attack = null!;
    private readonly BattleStat accuracy = null!;
    private readonly BattleStat evasion = null!;
    private readonly List<ShipBattleActionDisplay> actionDisplays = [];
    /// <summary>
    /// From here on the parts are optional: where one is null, its step is skipped. The five stats
    /// above are used without a check and must be there.
    /// </summary>
    private WebSprite? shipImage;
    private Text? shipName;
    private Text? shipLevel;
    private WebSprite? ownerAvatar;
    private Text? ownerName;
    private Text? rankTxt;
    private Button? infoButton;
    private RarityDisplay? rarityStars;
    private Text? tacticsTxt;

    /// <summary>Whom a battle of the arena would be against.</summary>
    public Opponent? Opponent { get; private set; }

    public void SetPvp(Opponent? opponent)
    {
        Opponent = opponent;
        SetInternal(opponent);
        if (opponent is null || rankTxt is null) return;
        // Ranks count from 1; 0 or less means that there is none.
        if (opponent.rank < 1) rankTxt.SetTextLocalized("Unranked");
        else rankTxt.SetTextLocalized("RankNumber", opponent.rank, "");
    }

    public void SetQuest(OpponentInfo? opponent)
    {
        // Cleared even though an opponent is shown, so that whoever reads Opponent finds one only
        // after SetPvp.
        Opponent = null;
        SetInternal(opponent);
        // Wipes the rank that an earlier SetPvp may have left in the same entry.
        if (opponent is not null) rankTxt?.Value = "";
    }

    /// <summary>Marks where the opponent is stronger than a ship of the player's.</summary>
    public void Compare(ShipInfo ship, OpponentInfo opponent)
    {
        // The opponent's value goes before that of the player's ship in each call; swapping them
        // would turn the comparison round.
        StrengthBars.Compare(shields, opponent.shields, ship.shields);
        StrengthBars.Compare(hull, opponent.hull, ship.hull);
        StrengthBars.Compare(attack, opponent.attack, ship.attack);
        StrengthBars.Compare(accuracy, opponent.accuracy, ship.accuracy);
        StrengthBars.Compare(evasion, opponent.evasion, ship.evasion);
    }

    /// <summary>Has the information button do something else.</summary>
    public void OverrideInfoButtonAction(Action action)
    {
        // Handlers add up, so without clearing, one press would run the old action as well as the
        // new.
        infoButton?.OnClick.Clear();
        infoButton?.OnClick.Add(action);
    }

    private void SetInternal(OpponentInfo? opponent)
    {
        // Null hides the whole entry and clears both images; the texts and stats keep their old
        // values, unseen, until the next opponent.
        Object.SetActive(opponent is not null);
        shipImage?.ImageRef = opponent?.shipIcon;
        ownerAvatar?.ImageRef = opponent?.icon;
        if (opponent is null) return;
        shipName?.Value = opponent.shipName ?? "";
        // Levels are stored from 0 and shown from 1: a stored 4 reads as 5.
        shipLevel?.Value = $"{LanguageManager.Get("Level")} {opponent.shipLevel + 1}";
        ownerName?.SetPlain(opponent.name ?? "");
        shields.Set(BattleStat.StatType.Shields, opponent.shields, showCondensed: false, showName: false);
        hull.Set(BattleStat.StatType.Hull, opponent.hull, showCondensed: false, showName: false);
        attack.Set(BattleStat.StatType.Attack, opponent.attack, showCondensed: true, showName: true);
        accuracy.Set(BattleStat.StatType.Accuracy, opponent.accuracy, showCondensed: true, showName: true);
        evasion.Set(BattleStat.StatType.Evasion, opponent.evasion, showCondensed: true, showName: true);
        rarityStars?.SetRarity(opponent.rarity, opponent.rarity);
        // Takes the key and not a finished sentence, unlike the texts above, which get their
        // Value.
        if (tacticsTxt is not null) tacticsTxt.Key = OpponentTactics.KeyFor(opponent);
        OverrideInfoButtonAction(() => ItemInfoPopup.ShowOpponent(opponent, showActions: false));
        actionDisplays.FillFixedComponents(opponent.actions, (display, action) =>
        {
            display.Set(action, showCombinedStat: true, opponent);
            display.RegisterPopupOnLongPress();
            // Cleared first, or a display filled a second time would also open the crew member of
            // its former action.
            display.button?.OnClick.Clear();
            // An archetype of 0 means no crew member, and the button is left without a handler.
            if (action.crewArchetypeId != 0) display.button?.OnClick.Add(() => ShowCrew(action.crewArchetypeId));
        });
    }

    private async void ShowCrew(int archetypeId)
    {
        // Held until the popup's task ends, and released then even if it throws.
        using var scope = UIMgr.Instance.MakeLockScope(this, true);
        await ItemInfoPopup.ShowCrew(archetypeId, enableRoutes: true);
    }
}
