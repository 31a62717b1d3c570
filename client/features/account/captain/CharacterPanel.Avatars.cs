/*
 * Lets the player pick a portrait and save it. LoadAvatars fetches the manifest when the panel is
 * entered, and PopulateAvatars turns it into the list, again whenever the crew filter changes.
 * Choosing a card only changes _selectedCrewSymbol and the preview; OnAvatarSubmit sends it to the
 * server. The submit button and the question on closing both go by IsUnsavedAvatar.
 */
using Game.Archetype;
using VirtualList;

/// <remarks>The portrait: that of somebody in the crew who has come far enough.</remarks>
public sealed partial class CharacterPanel
{
    private const int LevelInStasis = 100;

    // Those that stand for crew whose portrait is still to come.
    private static readonly string[] _placeholders = ["/crew_icons/cm_empty_icon", "/crew_icons/cm_icon"];

    private VirtualGridList avatarList = null!;
    private AbstractCrewListFilter _crewListFilter = null!;
    private Text instructionsText = null!;
    private Button avatarSubmitBtn = null!;
    private CaptainPortrait currentAvatarDisplay = null!;
    /// <summary>
    /// Null until loading has succeeded, and again after OnExit. PopulateAvatars does nothing while
    /// it is null.
    /// </summary>
    private CharacterMessages.AvatarManifestResponse? _avatarManifest;
    private string? _selectedCrewSymbol;

    public bool IsUnsavedAvatar => !string.IsNullOrEmpty(_selectedCrewSymbol) && Captain.crewAvatar?.symbol != _selectedCrewSymbol;

    private async void LoadAvatars()
    {
        // Held until the method ends, over both waits, which is why the request itself does not
        // lock the UI.
        using var scope = UIMgr.Instance.MakeLockScope(this, true);
        var reply = await CharacterMessages.AvatarManifest().SendAsync(lockUI: false);
        // The player may have left during the wait. Going on would store a manifest that OnExit
        // has already cleared.
        if (ErrorPanel.TryHandleError(reply) || !isEntered) return;
        var manifest = new CharacterMessages.AvatarManifestResponse();
        reply.DeserializeInto("manifest", manifest);
        // The list is built from each avatar's archetype, so the cache must be complete first.
        await ArchetypeCache.Get.WaitForCompleteAsync();
        if (!isEntered) return;
        _avatarManifest = manifest;
        PopulateAvatars();
    }

    /// <summary>First those that everybody may choose, then the player's own, and last those that are not ready yet.</summary>
    private void PopulateAvatars()
    {
        if (_avatarManifest is null) return;
        var least = Account.Instance.MinimumCrewLevelForAvatar();
        // Avatars without an archetype are dropped here, and the later uses of Archetype with "!"
        // rely on that. The sort is stable, so each group keeps the manifest's order.
        avatarList.SetSource(new SimpleSource<AvatarChoice, AvatarChoiceCard>([.. _avatarManifest.Avatars
            .Where(avatar => avatar.Archetype is { } archetype && !_placeholders.Contains(archetype.Icon?.file) && !_crewListFilter.ShouldFilter(archetype))
            .Select(avatar => new AvatarChoice(avatar, avatar.DefaultAvatar || HighestLevel(avatar.Archetype!) >= least, this))
            .OrderBy(choice => choice.Avatar.DefaultAvatar ? 0 : choice.IsOpen ? 1 : 2)]));
        avatarList.CenterOn(0);
    }

    /// <summary>
    /// Members at levels 30 and 70 give 70. One in stasis gives at least 100, and an archetype the
    /// player has never had gives 0.
    /// </summary>
    private static int HighestLevel(CrewArchetype archetype) => Math.Max(
        Captain.FindStoredImmortalQuantityForId(archetype.id) > 0 ? LevelInStasis : 0,
        Captain.crew.Where(member => member.symbol == archetype.Symbol).Select(member => member.level).DefaultIfEmpty().Max());

    private void SetCurrentAvatar(CrewAvatar? avatar)
    {
        _selectedCrewSymbol = avatar?.symbol;
        currentAvatarDisplay.Show(avatar?.fullBody ?? avatar?.portrait, avatar?.background, avatar?.material);
        ShowSelection();
    }

    private void SetCurrentAvatar(CrewAvatarSpec avatar)
    {
        var archetype = avatar.Archetype!;
        _selectedCrewSymbol = archetype.Symbol;
        currentAvatarDisplay.Show(archetype.FullBody ?? archetype.Portrait, avatar.Background, avatar.Material);
        ShowSelection();
    }

    private void ShowSelection()
    {
        avatarSubmitBtn.Object.SetActive(IsUnsavedAvatar);
        // IsChosen is computed from _selectedCrewSymbol, so the cards must be set again to move
        // the mark.
        avatarList.Invalidate();
    }

    private async void OnAvatarSubmit()
    {
        if (!IsUnsavedAvatar) return;
        var reply = await CharacterMessages.UpdateCrewAvatar(_selectedCrewSymbol!).SendAsync(lockUI: true);
        // The preview is set from what the captain now holds, not from the selection. After an
        // error the selection stays, still unsaved.
        if (!ErrorPanel.TryHandleError(reply)) SetCurrentAvatar(Captain.crewAvatar);
    }

    /// <summary>A portrait in the list.</summary>
    /// <param name="IsOpen">Whether the player may choose it.</param>
    public sealed record AvatarChoice(CrewAvatarSpec Avatar, bool IsOpen, CharacterPanel Panel)
    {
        public bool IsChosen => Avatar.Archetype!.Symbol == Panel._selectedCrewSymbol;

        public void Choose() => Panel.SetCurrentAvatar(Avatar);
    }
}
