/*
 * Keeps everything that depends on the chosen level in step. OnDifficultyChange sets the level and
 * then refreshes its name, lock, opponent, comparison and price. The arrows reach it through
 * ShowOther, which adds a fade, and OnEnter calls it with 0 to fill the panel for the first time.
 * Costs and lock are worked out from CurrentMastery whenever they are read, so they follow
 * _currentMasteryLevel by themselves.
 */
using ShipBattle;

/// <remarks>The level: its opponent, its rewards and its price.</remarks>
public sealed partial class ShipBattleStartPanel
{
    private static readonly ImageRef _energyIcon = new("energy_icon", "atlas_qvm_icons_info");

    private readonly Text masteryTxt = null!;
    private readonly Image masteryIcon = null!;
    private readonly SceneObject lockIcon = null!;
    private readonly Text lockedTxt = null!;
    private readonly BuyButton engageBtn = null!;

    public int NormalEnergyCost => CurrentMastery?.energy_cost ?? 0;
    public int ExpectedEnergyCost => CurrentMastery?.EnergyCostWithDiscount ?? 0;
    public Cost ExpectedCost => new(ExpectedEnergyCost, Currency.Energy);

    /// <summary>
    /// Null without a quest, without levels, or when the level lies beyond the end of the list. The
    /// costs are 0 then.
    /// </summary>
    private Quest.ShipBattleQuest.Mastery? CurrentMastery => _quest?.mastery_levels?.ElementAtOrDefault((int)_currentMasteryLevel);

    /// <summary>
    /// The pattern also matches null, so a level that the quest doesn't have counts as locked.
    /// </summary>
    public bool CurrentDifficultyLocked() => CurrentMastery is not { locked: false } || MasteryUtils.LevelLocked((int)_currentMasteryLevel);

    private void ShowNextLevel() => ShowOther(1);
    private void ShowPreviousLevel() => ShowOther(-1);

    private void ShowOther(int direction)
    {
        OnDifficultyChange(direction);
        // The picker has faded the enemy group out and stands in its place, so the group must not
        // fade in again now.
        if (battleStations.IsChoosing) return;
        enemyGroup.Alpha = 0;
        enemyGroup.TweenAlpha(1, 0.2);
    }

    private void OnDifficultyChange(int direction)
    {
        var level = MasteryUtils.AdjacentMastery((int)_currentMasteryLevel, direction);
        // Has to be set before the rest, since CurrentDifficultyLocked, CurrentMastery and the
        // costs read it.
        _currentMasteryLevel = (Quest.MasteryLevel)level;
        masteryTxt.Key = MasteryUtils.KeyOf(level);
        // The sprites count from one: level 0 has rank_1.
        masteryIcon.Sprite = Sprites.Find($"rank_{level + 1}");

        var isLocked = CurrentDifficultyLocked();
        lockIcon.SetActive(isLocked);
        masteryIcon.Object.SetActive(!isLocked);
        lockedTxt.Object.SetActive(isLocked);
        // The completion message is left for a level above 0 that LevelLocked lets through but the
        // quest itself has locked.
        if (isLocked) lockedTxt.Value = MasteryUtils.LevelLocked(level) || level == 0 ? MasteryUtils.LevelLockedMessage(level) : MasteryUtils.CompletionLockMessage(level);

        var opponent = CurrentMastery?.opponent;
        opponentItem.SetQuest(opponent);
        if (_ship is not null && opponent is not null) Compare(_ship, opponent);
        ShowShips();

        var label = LanguageManager.Get("shipBattleStartBtn");
        // Both prices are shown only if an active stimpack really changes the price; otherwise the
        // expected one stands alone.
        if (Character.Get.stimpack is { IsActive: true } && ExpectedEnergyCost != NormalEnergyCost)
            engageBtn.SetAnimated(label, $"{NormalEnergyCost}", $"{ExpectedEnergyCost}", _energyIcon);
        else engageBtn.SetManual(label, $"{ExpectedEnergyCost}", _energyIcon);
        engageBtn.Key = "shipBattleStartBtn";
        engageBtn.Interactable = !isLocked;
    }

    /// <summary>
    /// Separate from the level change because OnEnter also has it follow the ship collection, from
    /// which the opponent's model may come.
    /// </summary>
    private void ShowShips() => duelView.Show(_ship?.model, ModelOf(CurrentMastery?.opponent));

    private void Compare(Ship ship, OpponentInfo opponent)
    {
        strengthBars.Show(ship, opponent);
        opponentItem.Compare(ship, opponent);
        StrengthBars.Compare(shieldsStat, ship.shields, opponent.shields);
        StrengthBars.Compare(hullStat, ship.hull, opponent.hull);
        StrengthBars.Compare(attackStat, ship.attack, opponent.attack);
        StrengthBars.Compare(accuracyStat, ship.accuracy, opponent.accuracy);
        StrengthBars.Compare(evasionStat, ship.evasion, opponent.evasion);
    }

    /// <summary>An opponent is known by the symbol of its ship; the collection knows what that looks like.</summary>
    private static string? ModelOf(OpponentInfo? opponent) => Character.Get.ships.Find(ship => ship.symbol == opponent?.symbol)?.model
        ?? ShipSchematicManager.instance.GetShipPreviewEntries()?.Find(entry => entry.info?.ship?.symbol == opponent?.symbol)?.info!.ship!.model;
}
