using Game;

public sealed partial class GameEvent
{
    /// <summary>One ship against a row of others, whose hull stays as the last battle has left it. The server says how far the run has come.</summary>
    public sealed class SkirmishEventContent : EventContent
    {
        public const string DifficultyNormal = "normal", DifficultyElite = "elite", DifficultyEpic = "epic";

        public const string ProgressAvailable = "available", ProgressComplete = "complete", ProgressSuccess = "success", ProgressFailed = "failed";
        public const string ProgressDisconnected = "disconnected", ProgressReady = "ready", ProgressBattling = "battling";

        /// <summary>From the easiest to the hardest.</summary>
        public static readonly string[] Difficulties = [DifficultyNormal, DifficultyElite, DifficultyEpic];

        public string currentDifficulty = DifficultyNormal;
        /// <summary>The battle that comes next, from 0.</summary>
        public int battleIndex;
        public int hull;
        public int maxHull;
        /// <summary>How much of the hull can be mended after a victory.</summary>
        public int expHullRepair;
        /// <summary>The ship and crew for each difficulty.</summary>
        public Dictionary<string, SkirmishEventConfig> configs = [];
        /// <summary>The intel that entries cost.</summary>
        public Chargeable? currency;
        public int startCost;
        public int rerollsAvailable;
        /// <summary>In prisms.</summary>
        public int rerollCost;
        public string rerollInfo = "";
        public string currentProgress = "";
        /// <summary>The ships, by archetype, that are stronger in this event.</summary>
        public int[] eventShips = [];
        /// <summary>Which ships may take part on each difficulty.</summary>
        public Dictionary<string, SkirmishEventLockout> lockouts = [];
        private string[] _bonusCrew = [];
        private string[] _bonusTraits = [];
        private SkirmishTraits[] _skirmishTraits = [];
        private SkirmishBattleCollection _skirmishOpponents = new();

        /// <summary>The battles of each difficulty, in their order.</summary>
        public Dictionary<string, SkirmishBattle[]> Opponents { get; } = [];

        public SkirmishEventConfig? CurrentDifficultyConfig => configs.GetValueOrDefault(currentDifficulty);
        public string[] CurrentBattleTraits => _skirmishTraits.ElementAtOrDefault(battleIndex)?.Traits ?? [];
        public int HullDamage => maxHull - hull;
        public Ship? CurrentOpponent => BattlesOf(currentDifficulty).ElementAtOrDefault(battleIndex)?.Opponent;
        public Ship? Ship => CurrentDifficultyConfig?.currentShip;
        public int BonusHull => CurrentDifficultyConfig?.hullBonus ?? 0;
        public SkirmishEventBattleStation[]? BattleStations => CurrentDifficultyConfig?.battleStations;

        public override bool IsUnderWay => currentProgress is not (ProgressAvailable or ProgressFailed or ProgressComplete or "");

        public override ImageRef Icon => IconUnlessHybrid(SKIRMISH_CONTENT_ICON);

        public override void Serialize(IStreamSerializer s)
        {
            base.Serialize(s);
            s.SerializeOrEmpty("current_difficulty", ref currentDifficulty);
            s.Serialize("battle_index", ref battleIndex);
            s.Serialize("hull", ref hull);
            s.Serialize("max_hull", ref maxHull);
            s.Serialize("exp_hull_repair", ref expHullRepair);
            s.SerializeOrEmpty("configs", ref configs);
            s.Serialize("currency", ref currency);
            s.Serialize("start_cost", ref startCost);
            s.Serialize("rerolls_available", ref rerollsAvailable);
            s.Serialize("reroll_cost", ref rerollCost);
            if (s.SerializeOrEmpty("reroll_info", ref rerollInfo) && s.isLoading) rerollInfo = rerollInfo.Replace("\\n", "\n");
            s.SerializeOrEmpty("progress", ref currentProgress);
            s.SerializeArray("bonus_crew", ref _bonusCrew);
            s.SerializeArray("bonus_traits", ref _bonusTraits);
            s.SerializeArray("battle_traits", ref _skirmishTraits);
            s.SerializeArray("event_ships", ref eventShips);
            s.SerializeOrEmpty("difficulty_lockout", ref lockouts);
            if (!s.SerializeOrEmpty("opponents", ref _skirmishOpponents) || !s.isLoading) return;
            Opponents.Clear();
            Opponents[DifficultyNormal] = _skirmishOpponents.NormalBattles;
            Opponents[DifficultyElite] = _skirmishOpponents.EliteBattles;
            Opponents[DifficultyEpic] = _skirmishOpponents.EpicBattles;
        }

        /// <summary>Goes on with the run where it stands, or offers a new one.</summary>
        public override void OpenUI()
        {
            if (Parent is not { } parent) return;
            switch (currentProgress)
            {
                case ProgressAvailable or ProgressFailed or ProgressComplete:
                    SkirmishEventDashboard.OpenPanel(parent);
                    break;
                case ProgressDisconnected:
                    ConfirmationPopupPanel.Build().TTitle("SkirmishDisconnectTitle").TMessage("SkirmishDisconnect").UseBigConfirm(true).OnConfirm(OnConfirmDisconnected).Show();
                    break;
                case ProgressSuccess:
                    EventRewardsPanel.OpenForSkirmish(hasWon: true, null, parent);
                    break;
                default:
                    SkirmishBattleStartPanel.OpenPanel(parent);
                    break;
            }
        }

        public void OnConfirmDisconnected() => SkirmishBattleStartPanel.OpenPanel(Parent);

        public IReadOnlyList<SkirmishBattle> BattlesOf(string difficulty) => Opponents.GetValueOrDefault(difficulty) ?? [];

        /// <summary>Whether a ship is too plain or too rare for a difficulty.</summary>
        public bool IsShipLockedOut(string difficulty, ShipInfo ship) =>
            lockouts.GetValueOrDefault(difficulty) is { } lockout && (ship.rarity < lockout.min || ship.rarity > lockout.max);

        public bool HasBonus(ShipInfo? ship) => ship is not null && eventShips.Contains(ship.archetype_id);

        /// <summary>Whether a crew member does more than usual in the battle that comes next.</summary>
        public bool CrewHasBonus(Crew crew) => _bonusCrew.Contains(crew.symbol) || _bonusTraits.Concat(CurrentBattleTraits).Any(trait => crew.HasTrait(trait, includeHidden: true));
    }

    /// <summary>The ship that a player takes on one difficulty, and who serves on it.</summary>
    public sealed class SkirmishEventConfig : ISerializable
    {
        /// <summary>0 until a ship has been chosen.</summary>
        public int current_ship_id;
        public Ship? currentShip;
        /// <summary>What the event adds to the hull of this ship.</summary>
        public int hullBonus;
        public SkirmishEventBattleStation[] battleStations = [];

        public void Serialize(IStreamSerializer s)
        {
            s.Serialize("current_ship_id", ref current_ship_id);
            // It comes whole, and maybe it is another one.
            if (s.isLoading && s.HasKey("current_ship")) currentShip = null;
            s.Serialize("current_ship", ref currentShip);
            s.Serialize("ship_bonus_hull", ref hullBonus);
            s.SerializeArray("crew", ref battleStations);
            // This is a copy. Whatever else the server says of the ship is about the captain's own.
            if (s.isLoading) NetMsg.AfterDeserialize(_ => Character.Get.ships.Find(ship => ship.id == current_ship_id)?.AfterLoad());
        }
    }

    public sealed class SkirmishEventBattleStation : ISerializable
    {
        public int crewID;
        public int shipSlot;

        public void Serialize(IStreamSerializer s)
        {
            s.Serialize("id", ref crewID);
            s.Serialize("index", ref shipSlot);
        }
    }

    /// <summary>The least and the greatest rarity of ships.</summary>
    public sealed class SkirmishEventLockout : ISerializable
    {
        public int min;
        public int max;

        public void Serialize(IStreamSerializer s)
        {
            s.Serialize("min", ref min);
            s.Serialize("max", ref max);
        }
    }

    public sealed class SkirmishTraits : ISerializable
    {
        private string[] _traits = [];

        public string[] Traits => _traits;

        public void Serialize(IStreamSerializer s) => s.SerializeArray("traits", ref _traits);
    }

    public sealed class SkirmishBattle : ISerializable
    {
        private Ship? _opponent;
        private int _vp;

        public Ship? Opponent => _opponent;

        /// <summary>The event points that a victory brings.</summary>
        public int Vp => _vp;

        public void Serialize(IStreamSerializer s)
        {
            s.Serialize("opponent", ref _opponent);
            s.Serialize("vp", ref _vp);
        }
    }

    public sealed class SkirmishBattleCollection : ISerializable
    {
        public SkirmishBattle[] NormalBattles = [];
        public SkirmishBattle[] EliteBattles = [];
        public SkirmishBattle[] EpicBattles = [];

        public void Serialize(IStreamSerializer s)
        {
            s.SerializeArray("normal", ref NormalBattles);
            s.SerializeArray("elite", ref EliteBattles);
            s.SerializeArray("epic", ref EpicBattles);
        }
    }
}
