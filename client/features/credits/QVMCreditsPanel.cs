using Excursion;

namespace Game.Credits;

/// <summary>Who made the game, and under which licences.</summary>
public sealed class QVMCreditsPanel : UIPanel
{
    private const string Bundle = "credits";
    private const double _bobFrequency = 0.5;

    private Text _copyrightText = null!;
    private SceneObject _root = null!;
    private SceneObject _footer = null!;
    private (char From, char To) _bobChars = ('ï', 'Ï');
    private double _bobTimer = _bobFrequency;
    private Task? _filling;

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.PopupInner;

    public static async Task OpenAsync()
    {
        await PrepareAsync();
        UIMgr.Instance.FindPanel<QVMCreditsPanel>()?.Open();
    }

    /// <summary>Ends once everybody is named, so that nobody opens an empty sheet.</summary>
    public static async Task PrepareAsync() => await (await UIMgr.Instance.EnsurePanelAsync<QVMCreditsPanel>()).FillOnce();

    protected override void OnEnter()
    {
        _copyrightText.Value = LanguageManager.Get("Copyright", Clock.UtcNow.Year);
        FillOnce().Forget();
    }

    private Task FillOnce() => _filling ??= Fill();

    // Until there are bundles, the credits are those that ship with the program.
    private static async Task<string> LoadCredits()
    {
        object? text = null;
        if (AssetBundleManager.CanLoad)
        {
            text = await AssetBundleManager.instance.LoadAssetAsync(Bundle, Bundle);
            AssetBundleManager.instance.UnloadAssetBundle(Bundle);
        }
        return text as string ?? Resources.Text(Bundle) ?? "";
    }

    /// <summary>Makes a section of every two lines: a header in brackets, then the names.</summary>
    private async Task Fill()
    {
        var credits = await LoadCredits();
        if (IsDestroyed) return;
        var lines = credits.Split(['\r', '\n'], StringSplitOptions.RemoveEmptyEntries);
        for (var i = 0; i + 1 < lines.Length; i += 2)
            Templates.Create<Section>("CreditsSection", _root).Bind(lines[i][1..^1], lines[i + 1]);
        _footer.SiblingIndex = int.MaxValue;
    }

    /// <summary>For those who press where there is nothing to press.</summary>
    private void StartWarp()
    {
        UIMgr.Instance.ReturnToHUD();
        WarpEngineInitiator.Init();
    }

    /// <summary>A little joke: in the names, one letter winks.</summary>
    protected override void OnFrame()
    {
        _bobTimer -= Clock.Delta;
        if (!isEntered || _bobTimer > 0) return;
        _bobTimer = _bobFrequency;
        _bobChars = (_bobChars.To, _bobChars.From);
        foreach (var section in Object.GetAllInChildren<Section>())
            section.Names.Value = section.Names.Value.Replace(_bobChars.From, _bobChars.To);
    }
}
