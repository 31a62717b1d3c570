/*
 * Shows one slot of a crew member, either of ordinary equipment or of the continuum. SetSlot picks
 * the branch, and each branch calls SetStatus first and ShowItem second, because the opacity and
 * the edge colour depend on the _state that SetStatus stores. ShowItem asks the cache for the
 * item's definition, and OnArchetypeFetched fills in icon and name when it arrives. _archetypeId
 * holds the item now wanted, so answers for an earlier one are dropped.
 */
using Game.Archetype;

/// <summary>One equipment slot of a crew member: the item that it holds, or the one that it takes and how the player can get that.</summary>
public sealed class EquipmentSlotPrefab : Component, IArchetypeCallback
{
    private const float MissingAlpha = 0.3f;
    /// <summary>
    /// Lies between missing and held, and is used only where the slot has a word label.
    /// </summary>
    private const float BuildableAlpha = 0.55f;

    public Button? button;

    private WebSprite itemImg = null!;
    private CanvasGroup itemGroup = null!;
    private Box background = null!;
    private SceneObject statusGroup = null!;
    private Image statusImg = null!;
    private SceneObject? readyGlow;
    private SceneObject? selectedOutlineGroup;
    private UnlockSlotEffect? unlockSlotEffect;
    private Text? _relikitTimer;
    private SceneObject? wornGroup;
    private SceneObject? emptyImg;
    private Text? nameTxt;
    private Text? wordTxt;

    private Crew? _crew;
    private int _index;
    private int _archetypeId;
    /// <summary>
    /// Null from the moment another item is wanted until its definition arrives.
    /// </summary>
    private ItemArchetype? _item;
    private EquipState _state;

    public enum EquipState
    {
        EQUIPPED = 0,
        /// <summary>The player holds the item.</summary>
        EQUIP = 1,
        /// <summary>The player can craft it.</summary>
        BUILD = 2,
        /// <summary>
        /// Also stands for an empty continuum slot, and for an empty slot of somebody who isn't
        /// available.
        /// </summary>
        GET = 3,
    }

    public Sprite? addSprite { get; set; }
    public Sprite? buildSprite { get; set; }
    public Sprite? getSprite { get; set; }
    public Sprite? lockSprite { get; set; }

    /// <summary>What a press does; without it the item in the slot is explained.</summary>
    public Action? OnPress { get; set; }

    public bool IsContinuum => _crew is { WearsContinuum: true };

    public void SetSlot(Crew crew, int index)
    {
        (_crew, _index) = (crew, index);
        if (IsContinuum) ShowContinuumSlot(crew);
        else ShowSlot(crew);
        // Follows the passing seconds only for a worn continuum item with a timer label; otherwise
        // the signal is null. It has to come after the slot is shown, since it reads the new
        // _state.
        this.Follow(ShowTimeLeft, _relikitTimer is not null && _state == EquipState.EQUIPPED && IsContinuum ? Seconds.Passed : null);
    }

    public void PlayUnlock() => unlockSlotEffect?.Play();

    public void ToggleSelectedOutline(bool on) => selectedOutlineGroup?.SetActive(on);

    void IArchetypeCallback.OnArchetypeFetched(Archetype? archetype)
    {
        // The slot may have been given to another item while this one was on its way.
        if (IsDestroyed || archetype is not ItemArchetype item || item.id != _archetypeId) return;
        _item = item;
        itemImg.ImageRef = item.Icon;
        nameTxt?.Value = item.name;
        // Only worn ordinary items take the colour of their rarity. Other slots keep the edge that
        // SetStatus or ShowWord gave them.
        if (_state == EquipState.EQUIPPED && !IsContinuum) background.EdgeColor = item.Rarity.ToRarityColor();
    }

    protected override void OnCreated() => button?.OnClick.Add(Press);

    private void Press()
    {
        // A handler from outside takes precedence. Without one, only a worn item whose definition
        // has arrived responds.
        if (OnPress is not null) OnPress();
        else if (_state == EquipState.EQUIPPED && _item is not null) ItemInfoPopup.ShowItem(_item).Forget();
    }

    private void ShowContinuumSlot(Crew crew)
    {
        var worn = crew.relikit[_index];
        // An id of 0 or less means an empty slot, and only an empty one can appear locked.
        SetStatus(worn > 0 ? EquipState.EQUIPPED : EquipState.GET, worn <= 0 && crew.IsRelikitSlotLocked(_index));
        ShowItem(worn, worn > 0 ? 1 : 0);
    }

    private void ShowSlot(Crew crew)
    {
        // What frozen crew members wear nobody tells.
        var worn = crew.equipment[_index];
        // Without an entry for this index there is nothing to offer, so the slot is treated like a
        // worn one even when it holds no item. ElementAtOrDefault gives null for an index beyond
        // the list.
        if (worn > 0 || crew.equipmentSlots?.ElementAtOrDefault(_index) is not { } slot)
        {
            SetStatus(EquipState.EQUIPPED, isLocked: false);
            ShowItem(crew.IsFrozen ? 0 : worn, 1);
            return;
        }
        // Nobody can put anything on those who have left, or are about to.
        SetStatus(crew.Available ? slot.EquipState : EquipState.GET, crew.level < slot.level);
        // Without a word label, or below the level of the slot, the item is always faint. At level
        // 10 a slot for level 20 shows it at 0.3; once that level is reached, a held item gets 1
        // and a buildable one 0.55.
        ShowItem(slot.archetypeId, wordTxt is null || crew.level < slot.level ? MissingAlpha : _state switch { EquipState.EQUIP => 1, EquipState.BUILD => BuildableAlpha, _ => MissingAlpha });
    }

    private void ShowItem(int archetypeId, float alpha)
    {
        itemGroup.Alpha = alpha;
        emptyImg?.SetActive(archetypeId <= 0);
        // The definition is here already, so nothing is fetched. It still goes through the
        // callback, because SetStatus has just reset the edge colour.
        if (archetypeId == _archetypeId && _item is not null)
        {
            ((IArchetypeCallback)this).OnArchetypeFetched(_item);
            return;
        }
        (_archetypeId, _item, itemImg.ImageRef) = (archetypeId, null, null);
        // Takes away the former name until the new one arrives.
        nameTxt?.Key = archetypeId == 0 && IsContinuum ? "EquipmentContinuum" : "";
        // _archetypeId is set before the request, since the callback compares the item with it.
        // Ids of 0 or less stand for no item and aren't asked for.
        if (archetypeId > 0) ArchetypeCache.Get.FetchById(archetypeId, this);
    }

    private void SetStatus(EquipState state, bool isLocked)
    {
        // Stored first, as ShowWord reads it below.
        _state = state;
        statusGroup.SetActive(state != EquipState.EQUIPPED);
        readyGlow?.SetActive(state == EquipState.EQUIP && !isLocked);
        (statusImg.Sprite, statusImg.Color) = (state, isLocked) switch
        {
            (_, true) => (lockSprite, IsContinuum ? UIConfig.UIColor.White : UIConfig.UIColor.RarityColors[0]),
            (EquipState.EQUIP, _) => (addSprite, UIConfig.UIColor.Orange),
            (EquipState.BUILD, _) => (buildSprite, UIConfig.UIColor.Orange),
            _ => (getSprite, IsContinuum ? UIConfig.UIColor.White : UIConfig.UIColor.BlueHighlight),
        };
        // A worn ordinary item gets the muted edge only until its definition brings the rarity.
        background.EdgeColor = (state, IsContinuum) switch
        {
            (EquipState.EQUIPPED, true) => UIConfig.UIColor.ContinuumItemBgEquipped,
            (_, true) => UIConfig.UIColor.ContinuumItemBgGet,
            _ => Theme.Color("edge-muted"),
        };
        _relikitTimer?.Object.SetActive(state == EquipState.EQUIPPED && IsContinuum);
        wornGroup?.SetActive(state == EquipState.EQUIPPED);
        // Comes last because it may replace the edge colour set above.
        if (wordTxt is not null) ShowWord(wordTxt, isLocked);
    }

    private void ShowWord(Text word, bool isLocked)
    {
        // The crew member and slot can't be null here: an ordinary slot is locked only in
        // ShowSlot, after its entry has been found.
        if (isLocked && !IsContinuum) word.SetTextLocalized("EquipmentLocked", _crew!.equipmentSlots![_index].level);
        else if (isLocked) word.SetTextLocalized("ContinuumSlotAt", Continuum.ContinuumInfo.Get().ZentritCostForSlot(_index));
        else if (IsContinuum && _state == EquipState.GET) word.Key = "ContinuumSlotFree";
        else word.Key = _state switch
        {
            EquipState.EQUIPPED => "EquipmentWorn",
            EquipState.EQUIP => "EquipmentReady",
            EquipState.BUILD => "EquipmentBuild",
            _ => "EquipmentMissing",
        };
        // A lock overrides the colour of the state.
        word.Color = Theme.Color(isLocked ? "muted" : _state switch
        {
            EquipState.EQUIPPED => "good",
            EquipState.EQUIP => "warning",
            EquipState.BUILD => "accent",
            _ => "muted",
        });
        // Where there is a word, an unworn slot has its edge in the same colour.
        if (_state != EquipState.EQUIPPED) background.EdgeColor = word.Color;
    }

    private void ShowTimeLeft()
    {
        // SetStatus shows the timer only for a worn continuum item, so its visibility tells
        // whether there is a time to read.
        if (_relikitTimer is { Object.ActiveSelf: true }) _relikitTimer.Value = _crew!.relikitExpiration[_index].FormatSecondsFromNowShort();
    }
}
