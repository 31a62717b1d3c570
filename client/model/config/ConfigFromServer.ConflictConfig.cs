public sealed partial class ConfigFromServer
{
    /// <summary>What is left of a skill when crew are tired, or when they lack it.</summary>
    public sealed class ConflictConfig : ISerializable
    {
        public float tired_crew_coefficient;
        public float untrained_skill_coefficient;

        public void Serialize(IStreamSerializer s)
        {
            s.Serialize("tired_crew_coefficient", ref tired_crew_coefficient);
            s.Serialize("untrained_skill_coefficient", ref untrained_skill_coefficient);
        }
    }
}
