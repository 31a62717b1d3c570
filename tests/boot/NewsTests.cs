using CorvaneEngine;
using static Tests.Boot.StartTests;

namespace Tests.Boot;

/// <summary>What a captain hears after the game was closed, and what is left of one who is gone.</summary>
public sealed class NewsTests : GameTest
{
    private readonly List<string> _heard = [];

    private void BeginAsVeteran() => BeginWith(Server.NewVeteran());

    private static void BeginWith(string signIn)
    {
        Core.Config.ConfigDatabase.Init();
        var token = new AccessToken(signIn, "none", (long)TimeSpan.FromDays(14).TotalMilliseconds);
        AccessToken.SaveInstance(token);
        AccessToken.SaveForPlatformService(token);
        Scenes.Load("Start");
    }

    private void ComeHome()
    {
        RunUntil(() => SignIn is { loadingComplete: true });
        Notification.instance.OnToast.Add(_heard.Add);
        ReachHome();
    }

    private void Pass(TimeSpan time)
    {
        Time.Leap(time);
        Frames(200);
    }

    /// <summary>The ship comes home after the next start, or before it.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhoClosesTheGameHearsThatTheShipIsHome(bool isLongAway)
    {
        BeginAsVeteran();
        ComeHome();
        var voyage = Voyages.VoyageService.Instance.GetActiveVoyage()!;
        Do(VoyageMessages.Recall(voyage.id, voyage.logIndex, voyage.hp));
        if (isLongAway) Time.Leap(TimeSpan.FromHours(3));
        Restart();
        ComeHome();
        if (!isLongAway) Pass(TimeSpan.FromHours(3));
        RunUntil(() => _heard.Contains($"The {voyage.shipName} is home."));
    }

    [Fact]
    public void ANewCaptainHearsNothingOfTheOneBefore()
    {
        // At noon there is free energy.
        Time.LeapToHour(10);
        BeginAsVeteran();
        ComeHome();
        var voyage = Voyages.VoyageService.Instance.GetActiveVoyage()!;
        Do(VoyageMessages.Recall(voyage.id, voyage.logIndex, voyage.hp));
        Run(new Game.Auth.LoginService().Reset());
        Restart();
        _heard.Clear();
        ComeHome();
        Pass(TimeSpan.FromHours(1));
        Pass(TimeSpan.FromHours(2));
        Assert.Equal(["Free energy is served in the galley."], _heard.Distinct());
    }

    /// <summary>Each call has its day, and whoever was away hears only the last of them.</summary>
    [Theory]
    [InlineData(1, null)]
    [InlineData(4, "Your fleet talks of an adventure, and somebody is missing in it.")]
    public void AMemberWhoWasAwayIsWelcomed(int days, string? welcome)
    {
        BeginAsVeteran();
        ComeHome();
        _heard.Clear();
        Time.Leap(TimeSpan.FromDays(days));
        Restart();
        ComeHome();
        RunUntil(() => _heard.Contains("There is mail for you, Captain."));
        Assert.Equal(welcome is null ? [] : [welcome], _heard.Where(text => text.StartsWith("Your fleet")));
    }

    /// <summary>Whoever wanted to play had to close four or five screens first. What is not told at the start waits in the menu, or until he comes home later.</summary>
    [Fact]
    public void AnEveningBeginsWithOneScreenAtMost()
    {
        LoadConfig();
        SignInAsRisen(12);
        List<string> told = [];
        for (var evening = 0; evening < 3; evening++, Time.Leap(TimeSpan.FromDays(1)))
        {
            if (evening == 0) BeginWith(Server.SignIn());
            else Restart();
            ReachHome();
            List<string> opened = [];
            for (var i = 0; i < 400; i++)
            {
                Frames(1);
                if (UIMgr.Instance.AllPanels.FirstOrDefault(panel => panel is { isEntered: true, Layer: UIMgr.LayerNames.Panel or UIMgr.LayerNames.Fullscreen }) is not { } screen) continue;
                opened.Add(screen.GetType().Name);
                screen.Close();
            }
            Assert.True(opened.Count <= 1, string.Join(", ", opened));
            told.AddRange(opened);
        }
        Assert.Equal(["SeasonalEventShopIntroPanel", "EventsIntroPanel"], told.Distinct());
        Assert.Equal(1, GamePlaces.Get<NewsPlace>().Count);
        Open<MOTDPanel>();
        Assert.Equal(0, GamePlaces.Get<NewsPlace>().Count);
    }

    [Fact]
    public void ADeletedCaptainMakesRoomForANewOne()
    {
        Begin();
        ComeHome();
        var before = Account.Instance;
        var (id, kelmid) = (before.id, before.kelmid);
        UIMgr.Instance.GotoPanel<SettingsPanel>();
        Shown<SettingsPanel>();
        Answer("Delete account");
        Answer("Cancel");
        Answer("Delete account");
        Answer("Yes, delete it");
        RunUntil(() => Sees("Nothing of your captain is left. A new one begins now."));
        // The game still asks for this and that, and nothing may take the place of this message.
        Pass(TimeSpan.FromMinutes(5));
        Assert.True(Sees("Nothing of your captain is left. A new one begins now."));
        Press("okBtn");
        RunUntil(() => SignIn is { loadingComplete: false });
        ComeHome();
        Assert.NotEqual(kelmid, Account.Instance.kelmid);
        Assert.Contains("false", Reply(LoginMessages.CheckPlayerExists(id)).RequestText);
    }
}
