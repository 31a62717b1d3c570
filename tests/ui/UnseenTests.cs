/*
 * Checks that what the game can show is really reachable in its layouts. `Layouts` starts from the
 * scenes and from the names found by `Named`, follows template names from layout to layout, and
 * compiles what it reaches. One test builds all of these and looks by reflection for fields that
 * stay empty in every one; the other reports templates that were never reached. The table of
 * exceptions has to match the empty fields exactly, so it changes together with the layouts.
 */
using System.Collections;
using System.Reflection;
using System.Text.RegularExpressions;
using Tests.Server;

namespace Tests;

/// <summary>What the code can show stands in a layout that players see. The gallery and its own templates don't count.</summary>
public sealed partial class UnseenTests : EngineTest
{
    /// <summary>
    /// `Parts` climbs the base types itself. `DeclaredOnly` keeps it from meeting inherited fields
    /// twice, and asking each level is the way to see the private fields of base types.
    /// </summary>
    private const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    /// <summary>
    /// Only types from this assembly have their fields checked; the climb through base types stops
    /// where it ends.
    /// </summary>
    private static readonly Assembly _game = typeof(UIPanel).Assembly;

    /// <summary>What the game's own layouts do without, by the reason for it.</summary>
    private static readonly Dictionary<string, string> _unfilled = new()
    {
        ["The crew's own page shows it, with more room"] = "CrewCard.battleStatDisplay CrewCard.eqpSlots CrewCard.rankBorders CrewCard.xpSlider CrewDisplay.levelLabel CrewDisplay.skills",
        ["The card around it has its own"] =
            "ShipBattleActionDisplay.actionGroup ShipBattleActionDisplay.outlineGroup ShipBattleActionDisplay.selectedGroup ShipBattleActionDisplay.skillDisplayActive ShipBattleActionDisplay.skillGroup "
            + "BuffSpinner.details TopHudBar.playerContainer ToggleImageTabDisplay.AdNotificationBadge ToggleImageTabDisplay.NotificationBadge ItemSlotControl.activeGroup",
        ["Goods on a shelf say in a few words what they are; their popup says the rest"] =
            "StoreContentPrefab.bonusTxt StoreContentPrefab.bonus2Txt StoreContentPrefab.bonus3Txt StoreContentPrefab.bonus4Txt StoreContentPrefab.image1 StoreContentPrefab.image2 StoreContentPrefab.image3 StoreContentPrefab.infoBtn "
            + "StoreContentPrefab.infoTxt StoreContentPrefab.mainBtn StoreContentPrefab.subTitle2Txt StoreContentPrefab.subTitleCanvas StoreContentPrefab.title2Txt StoreContentPrefab.vipText",
        ["A frame that glows, a colour or a bar that moves says it already, and costs less"] =
            "ItemDisplay.outlinePulse LoadingBarPanel.fillPulse ShipActionPreviewPrefab.tintableObjects ShipBattleActionButton.activeParticle ShipBattleActionButton.readyParticle ShipBattleStatusIcon.entranceEffect BuffDetailsButton.iconBling",
        ["It is found, or does as usual, unless a layout says otherwise"] =
            "UIPanel.EscapeButton UIPanel.ParticleCamera UIPulse.Target PositionBetweenTwoObjects.nearTarget RarityDisplay.emptySprite RarityDisplay.fullSprite FeatureUnlockDisplay.canvasGroupToDisable",
        ["A face, an emblem or the ship itself stands for it"] = "CrewAvatarDisplay.background CrewAvatarDisplay.rarityDisplay DisputeFactionItem.factionPortrait PvpOpponentItem.shipImage",
        ["Nothing in this world turns it on"] = "BattleStationSlotDisplay.lockGroup FactionReputationDisplay.maxText FactionReputationDisplay.minText ItemSlotControl.timeBonusToggle TheGameDisc.arrow",
        ["Both levels stand side by side, whichever it is"] = "CaptainsBridgeBuffUpgradePopup.nextLevelElements",
        ["Pictures fade in when they have come"] = "WebSprite.loadingImage",
    };

    /// <summary>
    /// A field passes if at least one layout fills it, if the program fills it, or if it is
    /// excused. Components that stand in no layout are not examined at all. An excuse for a field
    /// that is no longer empty fails the test as well.
    /// </summary>
    [Fact]
    public void WhatTheCodeFillsStandsOnAScreen()
    {
        var (layouts, _) = Layouts();
        var filled = new HashSet<FieldInfo>();
        var shown = new HashSet<FieldInfo>();
        // The parent is inactive, so the layouts are built without becoming active, and the search
        // below has to include inactive objects.
        var parent = new SceneObject("check", active: false, isRect: true);
        foreach (var layout in layouts) layout.Make(parent);
        foreach (var component in parent.GetAllInChildren<Component>(includeInactive: true))
            foreach (var field in Parts(component.GetType()))
            {
                shown.Add(field);
                // An empty array or list counts as unfilled, just like null.
                if (field.GetValue(component) is { } value and not ICollection { Count: 0 }) filled.Add(field);
            }
        parent.DestroyNow();
        shown.ExceptWith(filled);
        shown.ExceptWith(ProgramFields.FilledBy(_game));
        // A field is listed under the type that declares it, so one inherited from `UIPanel`
        // appears once as `UIPanel.` and its name, whichever panel left it empty.
        var unfilled = shown.Select(field => $"{field.DeclaringType!.Name}.{Name(field)}").Order(StringComparer.Ordinal).ToList();
        // Names are split at single blanks. A doubled blank would give an empty name, which
        // matches no field and fails the last assertion.
        var excused = _unfilled.Values.SelectMany(names => names.Split(' ')).ToList();
        Assert.True(!unfilled.Except(excused).Any(), "No layout has " + string.Join("\n", unfilled.Except(excused)));
        // What has found its place needs no reason any more.
        Assert.Equal([], excused.Except(unfilled));
    }

    [Fact]
    public void EveryTemplateIsUsedByTheGame()
    {
        var (_, unused) = Layouts();
        Assert.True(unused.Count == 0, string.Join("\n", unused));
    }

    /// <summary>All scenes and templates that can appear in the game, made ready, and the names of the templates that can't.</summary>
    private static (List<ScenePlan> Layouts, List<string> Unused) Layouts()
    {
        // Naming the type loads its assembly before any layout is compiled.
        Assert.NotNull(typeof(App.Gallery).Assembly);
        var content = SceneCheckTests.FindContent();
        var scenes = Files("scenes");
        // The key is the bare file name, whatever the folder, so two templates of the same name
        // make `ToDictionary` throw.
        var templates = Files("templates").ToDictionary(file => Path.GetFileNameWithoutExtension(file)!, File.ReadAllText);
        var (names, beginnings) = Named();
        // The search starts with templates that are named in full or begin with a text that the
        // code completes. A beginning "Crew", for instance, would admit `CrewCard`.
        var wanted = new Queue<string>(templates.Keys.Where(name => names.Contains(name) || beginnings.Any(beginning => name.StartsWith(beginning, StringComparison.Ordinal))));
        foreach (var scene in scenes) Want(File.ReadAllText(scene));
        var used = new HashSet<string>();
        while (wanted.TryDequeue(out var name))
            if (used.Add(name)) Want(templates[name]);

        Scenes.Watch(content);
        try
        {
            // The collection expressions run all compiling here, inside the `try`. A lazy query
            // would only run after `finally` had ended the watch.
            return ([.. scenes.Select(file => SceneCompiler.Compile(Markup.Read(File.ReadAllText(file), file))), .. used.Select(name => SceneCompiler.Compile(Markup.Read(templates[name], name), name))],
                [.. templates.Keys.Except(used).Order(StringComparer.Ordinal)]);
        }
        finally { Scenes.Watch(null); }

        // Only the folder directly around a file is compared with `gallery_parts`.
        IEnumerable<string> Files(string kind) => Directory.EnumerateFiles(Path.Combine(content, kind), "*.xml", SearchOption.AllDirectories)
            .Where(file => !Path.GetFileName(file).StartsWith("Gallery", StringComparison.Ordinal) && Path.GetFileName(Path.GetDirectoryName(file)) != "gallery_parts");

        void Want(string layout)
        {
            // The layout is searched as plain text, so a name counts in a tag or an attribute
            // alike, but not inside a comment.
            foreach (Match word in Word().Matches(Comment().Replace(layout, "")))
                if (templates.ContainsKey(word.Value)) wanted.Enqueue(word.Value);
        }
    }

    /// <summary>What code and server call by name, and the beginnings of names that the code puts together.</summary>
    private static (HashSet<string> Names, List<string> Beginnings) Named()
    {
        var texts = ProgramTexts.Of(_game);
        var names = texts.Select(text => text.Value).ToHashSet();
        // A part of the home screen names its template in an attribute.
        names.UnionWith(_game.GetTypes().SelectMany(type => type.CustomAttributes).SelectMany(attribute => attribute.ConstructorArguments).Select(argument => argument.Value).OfType<string>());
        // Home parts also count by the name of their type.
        names.UnionWith(_game.GetTypes().Where(type => type.GetCustomAttribute<HomePartAttribute>() is not null).Select(type => type.Name));
        var world = Path.Combine(SceneCheckTests.FindContent(), "..", "server", "world");
        // Keys and values are both taken, since any quoted word may name a template.
        foreach (var file in Directory.EnumerateFiles(world, "*.json", SearchOption.AllDirectories))
            foreach (Match word in Quoted().Matches(File.ReadAllText(file))) names.Add(word.Groups[1].Value);
        // Parts of up to three characters are dropped, because such short beginnings would match
        // templates by chance and hide unused ones.
        return (names, [.. texts.Where(text => text.IsPart && text.Value.Length > 3).Select(text => text.Value).Distinct()]);
    }

    /// <summary>
    /// `&lt;EscapeButton&gt;k__BackingField` becomes `EscapeButton`, and `_label` would become
    /// `label`. These are the names that the table of exceptions uses.
    /// </summary>
    private static string Name(FieldInfo field) => field.Name.Replace(">k__BackingField", "").TrimStart('_', '<');

    /// <summary>The fields of a game component that a layout can fill or set with something to see or hear.</summary>
    private static IEnumerable<FieldInfo> Parts(Type type)
    {
        // Backing fields of properties without an ordinary setter are left out, but a readonly
        // field written by hand still counts. Sprites, sounds and materials must have exactly that
        // type.
        for (var level = type; level is not null && level.Assembly == _game; level = level.BaseType)
            foreach (var field in level.GetFields(Own))
                if (!(field.IsInitOnly && field.Name.StartsWith('<')) && (Part.CanBe(field.FieldType) || field.FieldType == typeof(Sprite) || field.FieldType == typeof(Sound) || field.FieldType == typeof(Material))) yield return field;
    }

    /// <summary>
    /// The lazy match ends at the first closing mark; a greedy one would swallow the markup between
    /// two comments. `Singleline` lets a comment span several lines.
    /// </summary>
    [GeneratedRegex("<!--.*?-->", RegexOptions.Singleline)]
    private static partial Regex Comment();

    [GeneratedRegex(@"\w+")]
    private static partial Regex Word();

    /// <summary>
    /// Only strings made wholly of word characters match, so one with a blank or a hyphen is passed
    /// over.
    /// </summary>
    [GeneratedRegex(@"""(\w+)""")]
    private static partial Regex Quoted();
}
