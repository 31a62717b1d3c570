/*
 * Compares the success chance that the client shows for a challenge with the range from which the
 * server rolls. The test first notes the shown chance for a band of difficulties, then plays the
 * challenge once and works out the same chances from the result.
 */
using System.Text.Json.Nodes;

namespace Tests.Features.Missions;

/// <summary>The player goes by the chance on the card, and the server rolls.</summary>
public sealed class ConflictChanceTests : GameTest
{
    private const int Beacon = 6102, Shaft = 2;

    [Theory]
    [InlineData(13, true)]
    [InlineData(14, true)]
    [InlineData(15, true)]
    [InlineData(14, false)]
    public void WhatIsShownIsWhatIsRolled(int id, bool isTired)
    {
        LoadConfig();
        SignInAsVeteran(player => player.Character["active_conflict"]!["tired_crew_id"] = isTired ? id : 0);
        var (run, crew) = (Character.Get.activeConflict!, Character.Get.FindCrew(id)!);
        crew.Tired = isTired;
        var challenge = run.FindChallengeById(Shaft)!;
        var (_, low, high) = challenge.CalculationHelper(crew, run.mastery_level);
        var shown = new Dictionary<int, float>();
        // The band goes past both ends of the range, so the clamped values 1 and 0 are compared
        // too.
        for (var difficulty = (int)low - 1; difficulty <= (int)high + 2; difficulty++)
        {
            challenge.difficulty_by_mastery[(int)run.mastery_level] = difficulty;
            shown[difficulty] = challenge.CalculateSuccessChance(crew, run.mastery_level).Success;
        }

        Do(MissionMessages.ChooseChallenge(Beacon, Shaft, id, false));
        var result = run.FindResultById(Shaft)!;
        var sure = result.competency - result.competency_bonus;
        var (least, most) = (sure + result.min_competency_bonus, sure + result.max_competency_bonus);
        // Whole numbers from least to most count alike: with 100 to 140, a difficulty of 120 gives
        // 21/41.
        foreach (var (difficulty, chance) in shown)
            Assert.Equal(Math.Clamp((most - difficulty + 1f) / (most - least + 1), 0, 1), chance, 0.001f);
    }
}
