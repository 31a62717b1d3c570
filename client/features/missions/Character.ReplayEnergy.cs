public sealed partial class Character
{
    /// <summary>The energy that quests cost. At some hours of the day more of it can be claimed.</summary>
    public sealed class ReplayEnergy : RegeneratingBalance
    {
        private const int SecondsOfDay = 24 * 60 * 60;

        public BoostWindow[] boostWindows = [];
        public Reward? videoAdQuellonBoostReward;

        private DateTime? _lastBoostClaimTime;

        public bool InBoostWindow
        {
            get
            {
                NextBoostWindow(out _, out var inClaimable, out _);
                return inClaimable;
            }
        }

        /// <summary>Seconds until a window opens or closes; -1 when today has no more of them.</summary>
        public int NextBoostBoundary
        {
            get
            {
                var now = SecondOfDay;
                foreach (var boost in boostWindows)
                    if (boost.End >= now) return (boost.Start < now ? boost.End : boost.Start) - now;
                return -1;
            }
        }

        /// <summary>Seconds until tomorrow's first window opens; -1 when there is none.</summary>
        public int FirstBoostTomorrow => boostWindows.Length == 0 ? -1 : SecondsOfDay - SecondOfDay + boostWindows.Min(boost => boost.Start);

        private static int SecondOfDay => (int)Clock.UtcNow.TimeOfDay.TotalSeconds;

        /// <summary>The keys of the energy stand among those of the character.</summary>
        /// <returns>Whether the energy changed, and whether the boosts did.</returns>
        public (bool Energy, bool Boosts) Serialize(IStreamSerializer s)
        {
            s.Serialize("video_ad_quellon_boost_reward", ref videoAdQuellonBoostReward);
            var energy = s.Serialize("replay_energy_max", ref max);
            energy |= s.Serialize("replay_energy_rate", ref rate);
            energy |= s.SerializeSecondsSince("seconds_from_replay_energy_basis", ref _basisTime);
            energy |= s.Serialize("replay_energy_overflow", ref overflow);
            var boosts = s.SerializeArray("boost_windows", ref boostWindows);
            boosts |= s.SerializeSecondsSince("seconds_from_last_boost_claim", ref _lastBoostClaimTime);
            return (energy || boosts, boosts);
        }

        public override string BuildTimerText() => Regenerating ? BuildReplenishText("EnergyReplenishMessage") : LanguageManager.Get("EnergyFullMessage");

        /// <summary>
        /// Today's window that can be claimed now, or else the next one with the seconds until it opens, which are -1
        /// otherwise.
        /// </summary>
        public void NextBoostWindow(out BoostWindow? nextBoost, out bool inClaimable, out int secondsTo)
        {
            var now = SecondOfDay;
            nextBoost = Array.Find(boostWindows, boost => boost.End >= now && (boost.Start >= now || !IsClaimed(boost)));
            inClaimable = nextBoost?.Start < now;
            secondsTo = nextBoost?.Start >= now ? nextBoost.Start - now : -1;
        }

        private bool IsClaimed(BoostWindow boost) => _lastBoostClaimTime > boost.WindowTime(0);
    }
}
