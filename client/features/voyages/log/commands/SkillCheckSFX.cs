using System.Collections;
using ServerState.Voyage;

namespace Voyages;

/// <summary>Lights up the skill that is tested.</summary>
public sealed class SkillCheckSFX(VoyageDetailsPanel panel, SkillCheck skillCheck) : UICommand
{
    public IEnumerator Execute()
    {
        panel.Skills.EffectOf(skillCheck.skill)?.DoEffect();
        yield return Wait.Seconds(2);
    }
}
