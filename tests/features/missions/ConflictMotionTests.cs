/*
 * Moves the parts of the conflict panel frame by frame and checks where they come to rest and how
 * often they report it. The roll with its slider, the stages of the result card, the flying crew
 * card and the queued modifiers are each tried alone. Conditions given to RunUntil also press
 * buttons or make assertions, because they run again until they hold.
 */
using Conflict;

namespace Tests.Features.Missions;

/// <summary>What moves in a conflict hands on once, however often the player hurries it.</summary>
public class ConflictMotionTests : GameTest
{
    [Theory]
    [InlineData(5)]
    [InlineData(190)]
    [InlineData(215)]
    [InlineData(400)]
    public void ARollIsOverOnceWheneverItIsSkipped(int frames)
    {
        var card = Open<ConflictPanel>().Object.GetInChildren<ConflictChallengeResult>(includeInactive: true)!;
        card.Object.SetActive(true);
        var (roll, slider) = (card.Object.GetInChildren<ConflictChallengeRoll>(includeInactive: true)!, card.Object.GetInChildren<AnimatedSlider>(includeInactive: true)!);
        var ends = 0;
        slider.SetValue(0.25f);
        // The roll adds 0.5 to the slider's 0.25, so 0.75 is the only right end, however early the
        // skip comes. The 300 frames after it leave time for a second callback, which would make
        // ends 2.
        roll.Show(3, 9, 7, slider, 0.5f, () => ends++);
        for (var i = 0; i < frames; i++) Frames();
        roll.Skip();
        for (var i = 0; i < 300; i++) Frames();
        Assert.Equal((1, 0.75f), (ends, slider.value));
    }

    /// <summary>The bar ends just above the difficulty, but not what somebody brings. Both pass the mark for a success together.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TheWholeSumIsShownHoweverFarItGoesBeyondTheBar(bool isHurried)
    {
        var panel = Open<ConflictPanel>();
        var card = panel.Object.GetInChildren<ConflictChallengeResult>(includeInactive: true)!;
        // The parts make up the whole: 480 and 20 from the bonuses and 123 from the roll are 623.
        var result = Read<ChallengeResult>("{'id': 2, 'crew': 14, 'success': true, 'competency': 623, 'competency_bonus': 123, 'min_competency_bonus': 100, 'max_competency_bonus': 140, 'bonuses_applied': [{'type': 'Skill', 'name': 'Engineering', 'value': 480}, {'type': 'Trait', 'name': 'Veteran', 'value': 20}]}");
        result.parent = Character.Get.activeConflict;
        var steps = new List<ConflictChallengeResult.State>();
        card.Show(panel, result, () => { }, steps.Add);
        var bar = card.Object.GetInChildren<AnimatedSlider>()!.Get<ProgressBar>()!;
        var mark = card.Object.GetAllInChildren<Box>().First(box => box.Name == "successRect").Rect;
        var most = "";
        RunUntil(() =>
        {
            if (isHurried && card.state == ConflictChallengeResult.State.Bonuses) Press("nextBtn");
            var shown = card.Object.GetAllInChildren<Text>(includeInactive: true).First(text => text.Name == "totalTxt").Value;
            // Keeps the last total seen before the verdict, since the text changes to another form
            // at the end.
            if (card.state < ConflictChallengeResult.State.FinalResults) most = shown;
            // Checked at each pass, not only at the end: a total above 80 with the bar still short
            // of the mark would tell of a success too early.
            Assert.False(int.Parse(shown, System.Globalization.CultureInfo.InvariantCulture) > 80 && bar.Value < mark.AnchorMin.X);
            return card.state == ConflictChallengeResult.State.FinalResults;
        });
        Assert.Equal("623", most);
        Assert.Equal([ConflictChallengeResult.State.Bonuses, ConflictChallengeResult.State.Roll, ConflictChallengeResult.State.FinalResults], steps);
        Assert.True(Sees("623 against 80"));
    }

    [Fact]
    public void ACardFliesAfterItsTargetAndIsReadyForTheNextFlight()
    {
        var root = new SceneObject("root", isRect: true);
        var (target, card) = (new SceneObject("target", root), new SceneObject("card", root).Add<ChallengeCrewCard>());
        card.AnimateTo(target);
        Frames();
        // The target moves after the flight has begun, so a card that had only noted the first
        // position would land in the wrong place.
        target.Transform.Position = new(300, 40, 0);
        RunUntil(() => card.animationState == ChallengeCrewCard.AnimationState.SHRINKING);
        Assert.Equal(new(300, 40, 0), card.Transform.Position);
        RunUntil(() => card.animationState == ChallengeCrewCard.AnimationState.IDLE);
        Assert.Equal((false, Vector3.Zero, Vector3.One), (card.Object.ActiveSelf, card.Transform.Position, card.Transform.LocalScale));
    }

    /// <summary>The run tells the sum of what outcomes have added; the player wants to know what the last one did.</summary>
    [Fact]
    public void ADefeatMakesWhatFollowsHarder()
    {
        var panel = Open<ConflictPanel>();
        // The raised value is a running sum. Both expectations fit a sum that stood at -10: going
        // to -2 adds 8, and being back at -10 adds 0.
        Character.Get.activeConflict!.OnModifierAdded.Raise((4, -2));
        Assert.Equal(8, panel.GetQueuedModifiers()[4]);
        Character.Get.activeConflict!.OnModifierAdded.Raise((4, -10));
        Assert.Equal(0, panel.GetQueuedModifiers()[4]);
    }

    [Theory]
    [InlineData("Started", true)]
    [InlineData("Failed", false)]
    public void WhatFollowsIsHarderOnlyWhenSomethingFollows(string status, bool isTold)
    {
        var panel = Open<ConflictPanel>();
        var (run, card) = (Character.Get.activeConflict!, panel.Object.GetInChildren<ConflictChallengeResult>(includeInactive: true)!);
        Merge(run, $"{{'status': '{status}', 'difficulty_modifiers': {{'4': 7}}}}");
        var result = Read<ChallengeResult>("{'id': 2, 'crew': 14}");
        result.parent = run;
        card.Show(panel, result, () => { });
        // Hurry returns false, so only the state ends the wait. It stands behind the ||, so the
        // button isn't pressed any more once the verdict is there.
        RunUntil(() => card.state == ConflictChallengeResult.State.FinalResults || Hurry());
        Assert.Equal(isTold, Sees("What follows becomes harder by"));

        static bool Hurry()
        {
            Press("nextBtn");
            return false;
        }
    }
}
