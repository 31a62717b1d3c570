/*
 * Plays the arrival scene after a call has succeeded. OpenWith stores who comes and who else could
 * have, loads their pictures, hands over the screenshot and only then opens the panel. OnEnter
 * closes the crafting panel, fills the labels and starts AnimateScene, which flashes up the others
 * one by one and ends with AnimateInCraftedCrew and the overlay. OnExit stops that routine and
 * gives back the pictures, the screenshot and the rendering mode. The player leaves through
 * OnContinue or OnCrewQuartersOpen.
 */
using System.Collections;
using Game.Archetype;

namespace Game.CrewCrafting;

/// <summary>
/// A call goes out into the dark. Those who could answer flash up in the sky, and then somebody steps out of the gate.
/// </summary>
public sealed partial class CrewCraftingRewardMoment : UIPanel
{
    private const double SCALE_DURATION = 0.25;
    private const double RANDOM_CREW_DURATION = 0.5;
    private const double OverlayTime = 0.5;

    private SceneObject uiOverlay = null!;
    private CanvasGroup overlayGroup = null!;
    private ArrivingFigure crewImg = null!;
    private ShaderPicture gate = null!;
    private ShaderPicture flareImg = null!;
    private Text crewNameLabel = null!;
    private RarityDisplay crewRarity = null!;
    private SceneObject answered = null!;
    private Button crewQuartersBtn = null!;
    private CapturedScreen panelScreen = null!;
    private CrewCraftingRewardMomentRig craftRigScript = null!;
    private IReadOnlyList<CrewArchetype> otherCrew = [];
    private Crew? crew;
    private int numRandCrew;
    /// <summary>
    /// Kept so that OnExit can stop a scene that is still running.
    /// </summary>
    private Routine? _scene;

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Store;
    public override bool IsOnce => true;

    /// <summary>How many people have arrived since the panel was made.</summary>
    public int NumCompletions { get; set; }

    /// <param name="reply">Says who comes.</param>
    /// <param name="otherCrew">Who else could have come.</param>
    /// <param name="panelScreenshot">What was seen when the call was made. It is freed when the panel closes.</param>
    /// <param name="numRandCrew">How often somebody flashes up.</param>
    public static async Task OpenWith(CrewCraftingMessages.CraftResponse reply, IReadOnlyList<CrewArchetype> otherCrew, Texture? panelScreenshot, int numRandCrew)
    {
        var panel = await UIMgr.Instance.EnsurePanelAsync<CrewCraftingRewardMoment>();
        (panel.crew, panel.otherCrew, panel.numRandCrew) = (reply.FindCrew(), otherCrew, numRandCrew);
        // LoadPictures reads crew and otherCrew, so they are set before it.
        await panel.LoadPictures();
        panel.panelScreen.Texture = panelScreenshot;
        panel.Open();
    }

    public override void OpenSample() =>
        OpenWith(new() { crewId = Character.Get.crew.MaxBy(member => member.maxRarity)!.id }, [.. ArchetypeCache.Get.AllArchetypes.OfType<CrewArchetype>().Take(10)], null, 10).Forget();

    protected override void OnEnter()
    {
        uiOverlay.SetActive(false);
        UIMgr.Instance.ClosePanel<CrewCraftingPanel>();
        // Popped again in OnExit; the two have to stay paired.
        RenderingStack.Push(RenderingStack.Mode.Whatever);
        crewImg.ImageRef = crew?.full_body;
        answered.SetActive(crew is not null);
        crewQuartersBtn.Object.SetActive(crew is not null);
        if (crew is not null)
        {
            crewNameLabel.Value = crew.name;
            crewRarity.SetRarity(1, crew.maxRarity);
        }
        FindPlaces();
        _scene = StartRoutine(AnimateScene());
    }

    protected override void OnExit()
    {
        _scene?.Stop();
        crewImg.ImageRef = null;
        randCrewImg.ImageRef = null;
        ReleasePictures();
        craftRigScript.Reset();
        // The setter disposes the texture it held, so this frees the screenshot.
        panelScreen.Texture = null;
        (crew, otherCrew) = (null, []);
        RenderingStack.Pop(RenderingStack.Mode.Whatever);
    }

    private IEnumerator AnimateScene()
    {
        crewImg.Object.SetActive(false);
        flareImg.Object.SetActive(false);
        gate.Alpha = Waiting;
        craftRigScript.PanUp();
        randCrewGroup.SetActive(true);
        // Counts down through otherCrew, so that a short list leaves its gaps at the start. With
        // 10 flashes and 3 people, the indexes 9 to 3 show nobody, and 2, 1 and 0 show the three.
        // Ten flashes of 0.5 seconds take 5 seconds.
        for (var i = 0; i < numRandCrew; i++)
        {
            var index = numRandCrew - 1 - i;
            ShowRandomCrew(index < otherCrew.Count ? otherCrew[index] : null);
            yield return Wait.Seconds(RANDOM_CREW_DURATION);
            ScaleRandomCrewOut();
        }
        // Lets the last face finish shrinking before its group is switched off.
        yield return Wait.Seconds(SCALE_DURATION);
        randCrewGroup.SetActive(false);
        AnimateInCraftedCrew();
        uiOverlay.SetActive(true);
        overlayGroup.Alpha = 0;
        overlayGroup.TweenAlpha(1, OverlayTime).Ease(Ease.Linear);
        yield return Wait.Seconds(OverlayTime);
        // Reached only when the overlay's fade time is over; a scene that is stopped earlier isn't
        // counted.
        NumCompletions++;
    }

    /// <summary>The gate flares up, somebody stands in it who is nothing but light, and takes on her colours.</summary>
    private void AnimateInCraftedCrew()
    {
        UISoundMgr.PlayClip(Sounds.Get("arrival_answer"));
        crewImg.Object.SetActive(crew is not null);
        flareImg.Object.SetActive(true);
        (crewImg.White, crewImg.Alpha, flareImg.Alpha) = (1, 0, 0);
        flareImg.Transform.LocalScale = Vector3.Zero;
        Tween.To(gate, static g => g.Alpha, static (g, alpha) => g.Alpha = alpha, 1f, SCALE_DURATION);
        flareImg.Transform.TweenScale(1, SCALE_DURATION);
        // The flare brightens, dims to 0.4 and shrinks away, 0.25 seconds each. The figure's
        // sequence runs beside it: she fades in as pure light while the flare brightens, and gets
        // her colours while it dims.
        new Sequence()
            .Append(Tween.To(flareImg, static f => f.Alpha, static (f, alpha) => f.Alpha = alpha, 1f, SCALE_DURATION))
            .Append(Tween.To(flareImg, static f => f.Alpha, static (f, alpha) => f.Alpha = alpha, 0.4f, SCALE_DURATION))
            .Append(flareImg.Transform.TweenScale(0, SCALE_DURATION));
        new Sequence()
            .Append(Tween.To(crewImg, static c => c.Alpha, static (c, alpha) => c.Alpha = alpha, 1f, SCALE_DURATION))
            .Append(Tween.To(crewImg, static c => c.White, static (c, white) => c.White = white, 0f, SCALE_DURATION));
    }

    /// <summary>The crafting screen comes first, or the home screen would flash up between.</summary>
    private async void OnContinue()
    {
        await CrewCraftingPanel.OpenWith();
        Close();
    }

    private void OnCrewQuartersOpen()
    {
        // OnExit sets crew to null, so it is copied before the panel closes.
        var arrived = crew;
        Close();
        CrewDetailsPanel.Open(arrived, clearLastSelectedCrew: true, selectOverflowCrew: false);
    }
}
