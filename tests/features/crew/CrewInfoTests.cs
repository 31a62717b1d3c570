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
        Bind(33);
        Assert.Contains("66", Texts);
        _info.Object.GetAllInChildren<Toggle>().Single(toggle => toggle.Name == "statsToggle").IsOn = true;
        RunUntil(() => Texts.Contains("1,207"));
        Assert.DoesNotContain("66", Texts);
    }

    [Theory]
    [InlineData(30, "The Lamplighters")]
    [InlineData(37, "In no collection")]
    public void ItTellsOfTheCollections(int id, string text)
    {
        Bind(id);
        Assert.DoesNotContain(text, Texts);
        _info.Object.GetAllInChildren<Toggle>().Single(toggle => toggle.Name == "collectionsToggle").IsOn = true;
        Assert.Contains(text, Texts);
    }

    /// <summary>Ilka is in two lists.</summary>
    [Fact]
    public void ItTellsOnlyTheFirstWayToSomebodyAndLeadsThere()
    {
        // No event has her for a prize.
        Character.Get.Events.Clear();
        Bind(30, enableRoutes: true);
        RunUntil(() => Texts.Contains("From a collection"));
        var way = Assert.Single(_info.Object.GetAllInChildren<RouteButton>());
        LoadPanels();
        Press(way.Object.GetInChildren<Button>()!);
        Shown<StasisVaultPanel>();
    }

    /// <summary>Somebody who is busy stays. Somebody who can go no further is frozen, and pays nothing.</summary>
    [Theory]
    [InlineData(33, 550, true)]
    [InlineData(30, 0, false)]
    public void DismissalPaysHonour(int id, int honour, bool isDone)
    {
        LoadPanels();
        var (before, rewards) = (Account.Instance.honor, new List<Reward?>());
        var crew = Character.Get.FindCrew(id)!;
        Bind(id);
        _info.EnableCrewDismiss(crew, rewards.Add);
        _info.Object.GetAllInChildren<Button>().Single(b => b.Name == "dismissBtn").OnClick.Raise();
        Shown<ConfirmationPopupPanel>();
        Press("confirmBtn");
        Rest();
        Assert.Equal((before + honour, isDone, isDone ? 1 : 0), (Account.Instance.honor, crew.inBuyBackState, rewards.Count));
        Assert.Equal(!isDone, UIMgr.Instance.FindPanel<ErrorPanel>() is not null);
    }

    private void Bind(int id, bool enableRoutes = false)
    {
        // From the first frame on, what is awaited comes back to the loop. The test runner would wait for it, and no frame would come.
        Frames();
        _info.Bind(Character.Get.FindCrew(id)!, enableRoutes);
    }
}
