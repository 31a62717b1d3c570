/*
 * Drives the popup that asks for an amount, from its builder to its callbacks. Ask shows a
 * question and steps the game until the panel is open, after which the tests press its buttons or
 * move its slider. Each callback of Question writes to _heard, so that list shows which of them
 * ran and in what order.
 */
namespace Tests;

public sealed class QuantityTests : GameTest
{
    private readonly List<string> _heard = [];

    public QuantityTests()
    {
        LoadPanels();
    }

    private static AddMultiplePopupPanel Panel => UIMgr.Instance.FindPanel<AddMultiplePopupPanel>()!;

    [Fact]
    public void TheChosenAmountGoesWithItsTarget()
    {
        Ask(Question().Range(1, 10));
        var slider = Panel.Object.GetInChildren<Slider>()!;
        Assert.Equal(1, Panel.Amount);
        // Twelve presses from 1 would give 13, so the amount has to stop at 10.
        for (var i = 0; i < 12; i++) Press("plus");
        Assert.Equal((10, true), (Panel.Amount, Sees("10")));
        Press("minus");
        slider.Value = 7;
        Assert.True(Sees("7"));
        Press("Confirm");
        Assert.Equal(["fuel 7", "done"], _heard);
    }

    [Fact]
    public void WhoeverAsksNextBeginsAnew()
    {
        Ask(Question().Range(5, 9));
        Frames(30);
        Panel.OnEscapePressed();
        Assert.Equal(["none"], _heard);
        // The new range starts at 0, so neither the old 5 nor a negative amount may show.
        Ask(Question().Range(0, 3).NoItemDisplay());
        Assert.Equal((0, true), (Panel.Amount, Sees("0")));
        Press("minus");
        Assert.Equal(0, Panel.Amount);
    }

    private AddMultiplePopupPanel.Builder Question() => AddMultiplePopupPanel.Build().Title("How many?").Target("fuel")
        .OnConfirm((target, amount) => _heard.Add($"{target} {amount}")).OnCancel(() => _heard.Add("none")).OnFinalize(() => _heard.Add("done"));

    private static void Ask(AddMultiplePopupPanel.Builder question)
    {
        question.Show();
        RunUntil(() => UIMgr.Instance.IsPanelOpen<AddMultiplePopupPanel>());
    }
}
