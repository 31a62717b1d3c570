/*
 * Follows single reveals in the special reward popup: how long they last, how they are cut short,
 * and when they report their end. The constructor opens the popup, skips what it shows at first
 * and only then adds the counter, so _ends starts at zero for each test. The tests step a fixed
 * number of frames and compare that count with isEntered, because an end reported twice or too
 * early would break a chain of rewards.
 */
namespace Tests;

public sealed class SpecialRewardTests : GameTest
{
    private static readonly Reward _coils = new() { type = Reward.Type.item, name = "Coils", rarity = 2, quantity = 250, icon = new("items/copper_coil") };

    private readonly SpecialRewardPopup _popup;
    private int _ends;

    public SpecialRewardTests()
    {
        _popup = Open<SpecialRewardPopup>();
        _popup.RequestSkip();
        RunUntil(() => !_popup.isEntered);
        _popup.PopupAnimationsComplete.Add(() => _ends++);
    }

    /// <summary>
    /// Active children of the rarity display are the stars; without a display the count is 0.
    /// </summary>
    private int Stars => _popup.Object.GetInChildren<RarityDisplay>()?.Object.Children.Count(star => star.IsActive) ?? 0;

    public override void Dispose()
    {
        // Chance is static, and one test puts a fixed number in its place.
        SpecialRewardPopup.Chance = Random.Shared.NextSingle;
        base.Dispose();
    }

    [Fact]
    public void AScreenShowsOneAfterTheOther()
    {
        var left = 2;
        // The next reveal is started from within the end of the last one. With left at 2, the
        // first end brings it to 1 and shows another card; the second brings it to 0 and lets the
        // popup close.
        _popup.PopupAnimationsComplete.Add(() =>
        {
            if (--left > 0) _popup.ShowReward(_coils, displayTime: 1);
        });
        _popup.ShowReward(_coils, displayTime: 1);
        Frames(60);
        Assert.Equal((0, true, 2), (_ends, _popup.isEntered, Stars));
        Assert.Contains("250", _popup.Object.GetAllInChildren<Text>().Select(text => text.Value));
        Frames(100);
        // One reveal has ended, yet the popup is still entered: it must not close between two
        // cards of a chain.
        Assert.Equal((1, true), (_ends, _popup.isEntered));
        Frames(160);
        Assert.Equal((2, false), (_ends, _popup.isEntered));
    }

    [Fact]
    public void AClickEndsItSoonAndOnce()
    {
        _popup.ShowReward(_coils, displayTime: 5);
        Frames(50);
        UIMgr.Instance.OnEscapeKeyPressed();
        Frames(5);
        // A second press while the card is leaving must not count as another end.
        UIMgr.Instance.OnEscapeKeyPressed();
        Frames(20);
        Assert.Equal((1, false), (_ends, _popup.isEntered));
    }

    [Fact]
    public void TheBackKeyAsksNothingWhileTheCardLeaves()
    {
        // With no display time the card is already on its way out after 50 frames, though the
        // popup is still entered. The back key must then not fall through to a question or an
        // error.
        _popup.ShowReward(_coils, displayTime: 0);
        Frames(50);
        Assert.True(_popup.isEntered);
        UIMgr.Instance.OnEscapeKeyPressed();
        RunUntil(() => !_popup.isEntered);
        Assert.DoesNotContain(UIMgr.Instance.AllPanels, panel => panel.isEntered && panel is ConfirmationPopupPanel or ErrorPanel);
    }

    [Fact]
    public void AQuantityBelongsToOneReveal()
    {
        _popup.ShowReward(_coils, displayTime: 5);
        Frames(20);
        Assert.True(Sees("250"));
        // Takes over while the coins' card is still up, so their 250 has to vanish with it.
        _popup.ShowCrew(Character.Get.crew[0]);
        Frames(20);
        Assert.False(Sees("250"));
        _popup.RequestSkip();
        RunUntil(() => !_popup.isEntered);
        // Set before the reveal begins, the quantity belongs to the next one shown.
        _popup.SetQuantity(3);
        _popup.ShowImage(_coils.icon);
        Frames(20);
        Assert.True(Sees("3"));
    }

    [Fact]
    public void NothingToRevealIsOverAtOnce()
    {
        // An empty picture and a null reward each report their end within the call. No frame runs
        // before the check, and a caller's chain would stop if either stayed silent.
        _popup.ShowImage(new());
        _popup.ShowReward(null);
        Assert.Equal((2, false), (_ends, _popup.isEntered));
    }

    /// <summary>The chain of rewards goes on when the question that came between has been answered.</summary>
    [Fact]
    public void AQuestionInBetweenBreaksNoChain()
    {
        _popup.ShowReward(_coils, displayTime: 1);
        Frames(20);
        var question = Open<ConfirmationPopupPanel>();
        // Far longer than the reveal would take. The question has pushed the popup away, but its
        // end is held back until the question closes.
        Frames(300);
        Assert.Equal((0, false), (_ends, _popup.isEntered));
        question.Close();
        Frames(5);
        Assert.Equal(1, _ends);
    }

    [Theory]
    [InlineData(5, 0.1f, 3)]
    [InlineData(5, 0.3f, 5)]
    [InlineData(3, 0.1f, 3)]
    public void AGreatOneMayLookHumbleAtFirst(int rarity, float chance, int starsAtFirst)
    {
        // A fixed chance makes the surprise certain: at 0.1 a rarity of 5 first shows 3 stars and
        // later 5, at 0.3 it shows 5 from the start. A rarity of 3 has nothing to hide.
        SpecialRewardPopup.Chance = () => chance;
        _popup.ShowCrew(Character.Get.crew.Find(crew => crew.maxRarity == rarity), displayTime: 100, enableSurpriseRarity: true);
        Frames(45);
        Assert.Equal(starsAtFirst, Stars);
        Frames(60);
        Assert.Equal(rarity, Stars);
    }

    [Fact]
    public void ACardStaysOnTheScreen()
    {
        // The place asked for is far beyond the upper left, so the card must end up exactly in
        // that corner.
        _popup.ShowReward(_coils, new(-5000, 5000, 0), displayTime: 100);
        Frames(60);
        var (card, screen) = (_popup.Object.GetInChildren<RarityDisplay>()!.Object.Parent!.Parent!.Rect.WorldRect, _popup.Rect.WorldRect);
        Assert.Equal((screen.Left, screen.Top), (card.Left, card.Top));
    }
}
