using System.Globalization;
using System.Text.RegularExpressions;

public partial class Quest
{
    /// <summary>A dialogue. Its screens and answers are named by ids such as "s2r1".</summary>
    public sealed partial class NarrativeQuest : Quest
    {
        private const string SCREEN_PATTERN = @"s(\d+)";
        private const string RESPONSE_PATTERN = @"r(\d+)";

        public List<NarrativeText> screens = [];
        public List<string> compiled_paths = [];
        public int event_instance_id = -1;

        private Task<NetMsg.Response>? _answering;
        private string? _pathBefore;

        public override bool CanOpenBeforeStartResponse => true;

        /// <summary>The latest answer doesn't count. When its reply was lost, that shows in where the story stands now.</summary>
        public bool IsAnswerRefused => status != Status.Completed && _answering is { IsCompletedSuccessfully: true, Result: { IsError: true } reply }
            && !(reply.IsOpen && current_quest_path != _pathBefore);

        public static int GetScreenIndex(string? screenId) => string.IsNullOrEmpty(screenId) ? 0 : Number(screenRegex.Match(screenId));

        public static List<int> GetScreenResponseIds(string screenId) => [.. responseRegex.Matches(screenId).Select(Number)];

        public NarrativeText? GetQuestScreenById(string? screenId) => screens.ElementAtOrDefault(GetScreenIndex(screenId));

        public string GetCurrentQuestScreenId() => current_quest_path?.Split(',') switch
        {
            null => "",
            [var only] => only,
            [.., var last, _] => last,
            _ => "",
        };

        /// <summary>Tells the server an answer, and gives its reply.</summary>
        public Task<NetMsg.Response> ChooseResponseAsync(string screenId, int response)
        {
            _pathBefore = current_quest_path;
            return _answering = MissionMessages.QuestChoice(id, event_instance_id, screenId, response).SendAsync(lockUI: false);
        }

        /// <summary>What the end of the story has brought, as far as nothing else tells it: on the way through an episode only what can be held in the hand.</summary>
        public async Task<Rewards?> FindRewardsAsync()
        {
            var told = mission;
            await AnswerHeardAsync();
            if (told is not (null or { IsStandard: true, dispute_id: 0 }) || _answering is not { Result: { IsError: false } reply }) return null;
            var rewards = Ephemeral.DeserializeResponse<Rewards.EphemeralResponse>(reply).rewards;
            return told is { main_story: true } && rewards is not { loot.Count: > 0 } ? null : rewards;
        }

        public override bool OpenUI(MasteryLevel mastery)
        {
            if (!base.OpenUI(mastery)) return false;
            // For a player who left and comes back at once: only the server knows where the story stands now, or that it is over.
            if (_answering is { IsCompleted: false }) OpenAfterAnswer(mastery);
            else MissionResponsePanel.ShowNarrative(this, null);
            return true;
        }

        /// <summary>Ends as soon as the server has heard the latest answer. Until then the player waits.</summary>
        public async Task AnswerHeardAsync()
        {
            if (_answering is not { IsCompleted: false } answering) return;
            using (UIMgr.Instance.MakeLockScope(this, true)) await answering;
        }

        private async void OpenAfterAnswer(MasteryLevel mastery)
        {
            await AnswerHeardAsync();
            OpenUI(mastery);
        }

        protected override void SerializeKind(IStreamSerializer s)
        {
            s.SerializeList("screens", ref screens);
            s.SerializeList("compiled_paths", ref compiled_paths);
            s.Serialize("event_instance_id", ref event_instance_id);
        }

        [GeneratedRegex(SCREEN_PATTERN)]
        private static partial Regex screenRegex { get; }

        [GeneratedRegex(RESPONSE_PATTERN)]
        private static partial Regex responseRegex { get; }

        private static int Number(Match match) =>
            int.TryParse(match.Groups[1].ValueSpan, NumberStyles.None, CultureInfo.InvariantCulture, out var number) ? number : 0;
    }

    public sealed class NarrativeText : ISerializable
    {
        public string? speaker_name;
        public ImageRef? speaker_image;
        public string? text;
        public string? voice_over_bundle;
        public List<NarrativeResponse> responses = [];

        public void Serialize(IStreamSerializer s)
        {
            s.Serialize("speaker_name", ref speaker_name);
            s.Serialize("speaker_image", ref speaker_image);
            s.Serialize("text", ref text);
            s.Serialize("voice_over_bundle", ref voice_over_bundle);
            s.SerializeList("responses", ref responses);
        }
    }

    public sealed class NarrativeResponse : ISerializable
    {
        public string? paraphrase;
        public string? text;
        public string? image;
        public List<Reward>? rewards;

        public void Serialize(IStreamSerializer s)
        {
            s.Serialize("paraphrase", ref paraphrase);
            s.Serialize("text", ref text);
            s.Serialize("image", ref image);
            s.SerializeList("loot_rewards", ref rewards);
        }
    }
}
