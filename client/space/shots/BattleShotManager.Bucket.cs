namespace KelmSpace;

public sealed partial class BattleShotManager
{
    /// <summary>
    /// Shots that suit one moment of a battle. Its name says which: "combat_p1_both_angle2" holds those from the second side in which
    /// something happens after which both ships are ahead, and not only the player's.
    /// </summary>
    public sealed class Bucket
    {
        private readonly List<BattleClip[]> jukebox = [];
        private BattleClip[][] _shots = [];

        public string Name
        {
            get;
            set
            {
                field = value;
                filter = Filter.Of(value);
            }
        } = "";

        public Filter filter { get; private set; }

        /// <summary>The names of its clips. A shot of several has a plus between them.</summary>
        public string[] Shots { get; set; } = [];

        public bool Qualifies(BattleShotType shotType, BattleAdvantage currentAdvantage, BattleAdvantage nextAdvantage, BattleShotAngle curAngle) =>
            _shots.Length > 0 && filter == new Filter(curAngle, shotType, currentAdvantage, shotType == BattleShotType.Idle ? BattleAdvantage.None : nextAdvantage);

        /// <summary>Each comes once in every round, and none twice in a row.</summary>
        public BattleClip[] GetNextShot() => jukebox.Jukebox(_shots)!;

        internal void Fill(List<BattleClip> clips) => _shots = [.. Shots.Select(shot => shot.Split('+').Select(name => Find(clips, name)).OfType<BattleClip>().ToArray()).Where(static shot => shot.Length > 0)];

        private BattleClip? Find(List<BattleClip> clips, string name)
        {
            var clip = clips.Find(clip => clip.Name == name.Trim());
            if (clip is null) Log.Error($"The shots '{Name}' have no clip '{name}'");
            return clip;
        }
    }

    /// <summary>The moment at which a bucket qualifies: the kind of shot, and who is ahead before and after it.</summary>
    public readonly record struct Filter(BattleShotAngle angleType, BattleShotType shotType, BattleAdvantage currentAdvantage, BattleAdvantage nextAdvantage)
    {
        /// <summary>Reads a bucket's name.</summary>
        public static Filter Of(string name)
        {
            var words = name.Split('_');
            var type = Enum.Parse<BattleShotType>(words[0], ignoreCase: true);
            BattleAdvantage At(int index) => index >= words.Length - 1 ? BattleAdvantage.None : words[index] switch
            {
                "none" => BattleAdvantage.None,
                "p1" or "p1win" => BattleAdvantage.Player1,
                "p2" or "p2win" => BattleAdvantage.Player2,
                "both" => BattleAdvantage.Both,
                _ => throw new FormatException($"A moment of a battle can't be '{name}'"),
            };
            return new(words[^1] == "angle2" ? BattleShotAngle.B : BattleShotAngle.A, type, At(1), At(2));
        }
    }
}
