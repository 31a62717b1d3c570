namespace App;

/// <summary>The bar over a list of crew that is no picker.</summary>
internal sealed class CrewFilterBarSample : Sample
{
    protected override void Show()
    {
        var bar = Add<CrewListFilter>("CrewFilterBar");
        bar.Build().DefaultCrewComparison(Crew.CompareByRarity).Show();
        bar.SetToggle(Skill.science_skill);
    }
}
