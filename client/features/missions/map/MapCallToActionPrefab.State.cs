public sealed partial class MapCallToActionPrefab
{
    public enum State
    {
        /// <summary>
        /// Given to missions and quests that are still unstarted.
        /// </summary>
        New,
        InProgress,
    }
}
