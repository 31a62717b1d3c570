/*
 * Adds a voice to the story quest display: setting the description and image also plays a random
 * narrative line, and disabling stops the audio.
 */
using Kelm.Scripts.UI.NarrativeInfo;

namespace Kelm.Scripts.UI.Panels;

/// <summary>The same in the continuum, where somebody speaks.</summary>
public sealed class ContinuumDisputePanelStoryQuestStyles : DisputePanelStoryQuestStyles
{
    private readonly NarrativePlayer narrativePlayer = null!;

    public override void Set(string? description, ImageRef? imageRef)
    {
        base.Set(description, imageRef);
        narrativePlayer.PlayRandom();
    }

    protected override void OnDisabled() => narrativePlayer.StopAudio();
}
