/// <remarks>Test versions of the results of a mission.</remarks>
public sealed partial class KelmCommands
{
    /// <summary>
    /// Shared by the commands that show a narrative; case 1 below appends to it, so the text has to
    /// stand as a finished sentence.
    /// </summary>
    private const string TestNarrative = "The beacon burns again, and somebody has left a cake.";

    [HostCommand("LEVELREWARDS", "Displays a test version of the rewards panel but with level up", "LEVELREWARDS")]
    public string LevelRewards(IReadOnlyList<string> arguments)
    {
        // The loot holds a single reward made here, so this needs neither a server reply nor a
        // real level-up.
        RewardsPanel.Build().Rewards(new() { loot = [MakeTestMoney()] }).LevelUp(true).Show();
        return "Displaying LevelUp rewards panel...";
    }

    [HostCommand("REWARDS", "Displays a test version of the rewards panel", "REWARDS")]
    public string TestRewards(IReadOnlyList<string> arguments)
    {
        // Take gives fewer than six when the roster is smaller. The XP entries below are made from
        // this same array, so each crew_id belongs to somebody who is handed to the panel.
        OwnedCrew[] crew = [.. Character.Get.crew.Take(6)];
        var rewards = new Rewards
        {
            character_xp = 120,
            crew_xp = [.. crew.Select(member => new Rewards.CrewXPReward { crew_id = member.id, xp = 35 })],
            loot = [MakeTestMoney(), .. RewardSamples.Loot()],
        };
        // Next(3) yields 0, 1 or 2, so without an argument one of the cases is drawn at random. A
        // given number outside that range matches no case and opens no panel.
        switch (arguments.Count > 0 ? arguments.RequireInt(0) : Random.Shared.Next(3))
        {
            case 0: RewardsPanel.Build().Rewards(rewards).Crew(crew).NarrativeText(TestNarrative).Show(); break;
            case 1: RewardsPanel.Build().Rewards(rewards).NarrativeText(TestNarrative + " No Crew").Show(); break;
            case 2: RewardsPanel.Build().Success(false).NarrativeText("Sorry, you failed!").FromQuestType(Quest.QuestType.ShipBattleQuest).Show(); break;
        }
        return "Displaying rewards panel...";
    }

    [HostCommand("SERVERREWARDS", "Displays a test version of the rewards panel driven by server data", "SERVERREWARDS <symbol> [character-xp] [crew-xp] [as-preview]")]
    public string ServerRewards(IReadOnlyList<string> arguments)
    {
        if (arguments.Count == 0) return Help(["SERVERREWARDS"]);
        // Numbers left out count as 0, and any number but 0 turns the preview on: "x 100 20 1"
        // asks for 100 and 20 XP, as a preview.
        var (characterXp, crewXp, isPreview) = (arguments.Count > 1 ? arguments.RequireInt(1) : 0, arguments.Count > 2 ? arguments.RequireInt(2) : 0, arguments.ReadInt(3, 0) != 0);
        Ask(AdminMessages.GetRewards(arguments[0], characterXp, crewXp), reply =>
        {
            // This runs only once the reply is there, whereas the command's own text is returned
            // without waiting for it.
            var rewards = Ephemeral.DeserializeResponse<Rewards.EphemeralResponse>(reply).rewards;
            UIMgr.Instance.EnsurePanel<RewardsPanel>(panel =>
            {
                // Set on the panel itself before the builder shows it, so that the flag already
                // holds when the rewards are laid out.
                panel.asPreview = isPreview;
                // ConvertAll keeps the order of the XP entries, one crew lookup for each; without
                // rewards or crew XP the crew is null.
                RewardsPanel.Build().Rewards(rewards).Crew(rewards?.crew_xp?.ConvertAll(entry => Character.Get.FindCrew(entry.crew_id))).NarrativeText(TestNarrative).Show();
            });
        });
        return "Retrieving rewards";
    }

    private static Reward MakeTestMoney() => RewardSamples.Money(Currency.Nonpremium, "nonpremium", 5500);
}
