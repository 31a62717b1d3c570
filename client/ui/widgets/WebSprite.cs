using System.Collections;

/// <summary>A picture of the game's data. It comes out of a bundle, which is let go when the picture changes or is hidden.</summary>
public sealed class WebSprite : Image
{
    private const double FadeTime = 0.25;

    private static int throttle;

    private ImageRef? _ref;
    private string? _file;
    private string? _loadingBundleName;
    private Routine? _load;
    private Tween? _fade;

    /// <summary>How many pictures of low priority load at a time; 0 for any number, less for none.</summary>
    public static int throttleMax { get; set; } = 1;

    /// <summary>The picture shown while the right one loads.</summary>
    public Sprite? loadingImage { get; set; }

    /// <summary>The picture shown when the right one does not exist.</summary>
    public Sprite? errorImage { get; set; }

    /// <summary>The picture waits for its turn, so that a long list does not start dozens of downloads at once.</summary>
    public bool lowPriority { get; set; }

    /// <summary>Whether the first picture appears slowly. What moves in by itself needs no more.</summary>
    public bool fadesIn { get; set; } = true;

    /// <summary>For pictures that never change: the path of one.</summary>
    public string File { set => ImageRef = new(value); }

    /// <summary>What is drawn, for those that tint it.</summary>
    public Image ImageCom => this;

    public ImageRef? ImageRef
    {
        get => _ref;
        set
        {
            // The server's changes go into the same record, so the file tells whether it has changed.
            if (_ref is null && value is null || ImageRef.Equivalent(_ref, value) && _file == value!.file) return;
            (_ref, _file) = (value, value?.file);
            LoadImage();
        }
    }

    protected override void OnCreated()
    {
        if (loadingImage is null) Alpha = 0;
    }

    protected override void OnEnabled() => LoadImage();

    protected override void OnDisabled()
    {
        _load?.Stop();
        UnloadAsset();
    }

    public void LoadImage()
    {
        _load?.Stop();
        UnloadAsset();
        var isWanted = IsRunning && !string.IsNullOrEmpty(_file);
        if (isWanted && ShowAtOnce(_ref!)) return;
        SetSprite(loadingImage);
        if (isWanted) _load = StartRoutine(Load(_ref!));
    }

    /// <summary>Lets go of the bundle in the next frame, unless somebody else shows the same picture.</summary>
    public void UnloadAsset()
    {
        if (_loadingBundleName is not null && AssetBundleManager.exists) AssetBundleManager.instance.UnloadAssetBundleDelayed(_loadingBundleName);
        _loadingBundleName = null;
    }

    /// <summary>Hides the picture and frees its memory before another large one is loaded.</summary>
    public void UnloadAssetNow()
    {
        SetSprite(null);
        if (_loadingBundleName is not null && AssetBundleManager.exists) AssetBundleManager.instance.UnloadAssetBundle(_loadingBundleName);
        _loadingBundleName = null;
    }

    /// <summary>When somebody else shows the picture, or this one did until now, there is nothing to wait for.</summary>
    private bool ShowAtOnce(ImageRef image)
    {
        if (!AssetBundleManager.CanLoad) return false;
        image.GetAssetBundleNames(out var asset, out var bundle);
        if (AssetBundleManager.instance.TakeLoadedAsset(bundle, asset) is not { } loaded) return false;
        _loadingBundleName = bundle;
        if (Find(loaded, image, out _) is { } sprite)
        {
            _fade?.Kill();
            (Sprite, Alpha) = (sprite, 1);
            return true;
        }
        // The routine says what is wrong with it.
        UnloadAsset();
        return false;
    }

    private IEnumerator Load(ImageRef image)
    {
        var manager = AssetBundleManager.instance;
        while (!manager.isReady || lowPriority && throttleMax != 0 && throttle >= throttleMax) yield return null;
        var slot = lowPriority ? 1 : 0;
        throttle += slot;
        try
        {
            image.GetAssetBundleNames(out var asset, out var bundle);
            _loadingBundleName = bundle;
            var load = manager.LoadAssetAsync(bundle, asset);
            while (!load.IsDone) yield return null;
            var sprite = Find(load.GetAsset(), image, out var problem);
            if (sprite is null)
            {
                Log.Error($"{problem} {asset} in {bundle}");
                UnloadAsset();
            }
            SetSprite(sprite ?? errorImage);
            yield return null;
        }
        finally { throttle -= slot; }
    }

    private static Sprite? Find(object? asset, ImageRef image, out string problem)
    {
        problem = "Could not find";
        if (string.IsNullOrEmpty(image.spriteAtlasInfo)) return AssetBundleManager.ConvertObject<Sprite>(asset);
        if (AssetBundleManager.ConvertObject<SpriteAtlasInfo>(asset) is { } atlas) return atlas.Find(image.file!);
        problem = "SpriteAtlasInfo not found trying to find";
        return null;
    }

    private void SetSprite(Sprite? sprite)
    {
        if (sprite is not null && sprite == Sprite) return;
        _fade?.Kill();
        var isFirst = Sprite is not { IsLoaded: true };
        Sprite = sprite;
        if (sprite is null) Alpha = 0;
        else if (isFirst && fadesIn && Clock.Scale > 0) _fade = Tween.To(this, static s => s.Alpha, static (s, alpha) => s.Alpha = alpha, 1f, FadeTime);
        else Alpha = 1;
    }
}
