using Game;

namespace Tests.Features.Crews;

public class CrewInfoTests : GameTest
{
    private readonly CrewInfoDisplay _info;

    public CrewInfoTests()
    {
        LoadConfig();
        SignInAsVeteran();
        _info = Templates.Create<CrewInfoDisplay>("CrewInfo", UIMgr.Root);
    }

    private string[] Texts => [.. _info.Object.GetAllInChildren<Text>().Select(text => text.Value)];

    [Fact]
    public void ItTellsWhatSomebodyCanBecome()
    {
        _info.Bind(Character.Get.FindCrew(33)!, enableRoutes: false);
        Assert.Contains("66", Texts);
        _info.Object.GetAllInChildren<Toggle>().Single(toggle => toggle.Name == "statsToggle").IsOn = true;
        RunUntil(() => Texts.Contains("1,207"));
        Assert.DoesNotContain("66", Texts);
    }

    /// <summary>Of the features that alone give somebody, one is named. Who can be made has that way too.</summary>
    [Theory]
    [InlineData("", "Joins on voyages")]
    [InlineData("33", "Made from keystones|Joins on voyages")]
    public void ItNamesOneWayBesideTheSynthesis(string synthesis, string expected)
    {
        var crew = Character.Get.FindCrew(33)!;
        if (synthesis != "") synthesis = $"{crew.ArchetypeId}";
        Server.Switches.Faults["crew/sources"] = LocalServer.Fault.Error(200, $$$"""
            [{"action": "ephemeral", "crew_crafting_pool": [{{{synthesis}}}], "feature_exclusive_crew": {
                "voyage": {"crew_list": ["{{{crew.Symbol}}}"]}, "collections": {"crew_list": ["{{{crew.Symbol}}}"] } } }]
            """);
        _info.Bind(crew, enableRoutes: true);
        RunUntil(() => Routes() != "");
        Assert.Equal(expected, Routes());

        string Routes() => string.Join("|", _info.Object.GetAllInChildren<RouteButton>().Select(route => route.Object.GetInChildren<Text>()!.Value));
    }

    [Theory]
    [InlineData(30, "The Lamplighters")]
    [InlineData(37, "In no collection")]
    public void ItTellsOfTheCollections(int id, string text)
    {
        _info.Bind(Character.Get.FindCrew(id)!, enableRoutes: false);
        Assert.DoesNotContain(text, Texts);
        _info.Object.GetAllInChildren<Toggle>().Single(toggle => toggle.Name == "collectionsToggle").IsOn = true;
        Assert.Contains(text, Texts);
    }

    /// <summary>Ilka is in two lists. There is no screen for achievements that a button could lead to.</summary>
    [Fact]
    public void ItTellsOnlyTheFirstWayToSomebodyAndHasNoButtonThatLeadsElsewhere()
    {
        _info.Bind(Character.Get.FindCrew(30)!, enableRoutes: true);
        RunUntil(() => Texts.Contains("For an achievement"));
        var way = Assert.Single(_info.Object.GetAllInChildren<RouteButton>());
        Assert.Null(way.Object.GetInChildren<Button>());
    }

    /// <summary>Somebody who is busy stays. Somebody who can go no further is frozen, and pays nothing.</summary>
    [Theory]
    [InlineData(33, 550, true)]
    [InlineData(30, 0, false)]
    public void DismissalPaysHonour(int id, int honour, bool isDone)
    {
        var (before, rewards) = (Account.Instance.honor, new List<Reward?>());
        var crew = Character.Get.FindCrew(id)!;
        _info.Bind(crew, enableRoutes: false);
        _info.EnableCrewDismiss(crew, rewards.Add);
        var button = _info.Object.GetAllInChildren<Button>().Single(b => b.Name == "dismissBtn");
        button.OnClick.Raise();
        Assert.False(button.Interactable);
        RunUntil(() => button.Interactable);
        Frames(2);
        Assert.Equal((before + honour, isDone, isDone ? 1 : 0), (Account.Instance.honor, crew.inBuyBackState, rewards.Count));
        Assert.Equal(!isDone, UIMgr.Instance.FindPanel<ErrorPanel>() is not null);
    }
}
