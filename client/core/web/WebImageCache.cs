/// <summary>Pictures from the web, shared by all who show them and let go with the last.</summary>
public sealed class WebImageCache : SceneSingleton<WebImageCache, CreateOnRequest>
{
    /// <summary>
    /// Keyed by the normalized path alone, without the version, so while a handle is held, a
    /// request with another version gets the same picture.
    /// </summary>
    private readonly Dictionary<string, Handle> _handles = [];

    protected override void OnDisabled()
    {
        // Pictures are freed whatever their count, so a handle that a caller still holds stays
        // usable but has no Sprite.
        foreach (var handle in _handles.Values) handle.Free();
        _handles.Clear();
    }

    /// <summary>The picture, held for the caller, who gives it back with <see cref="Handle.RemoveReference"/>.</summary>
    public Handle GetImage(string path, string? version = null)
    {
        path = NormalizePath(path);
        if (_handles.TryGetValue(path, out var handle)) handle.AddReference();
        else
        {
            _handles[path] = handle = new(this, path);
            // The reference is counted before the load starts, because OnRequestComplete drops a
            // picture that nobody holds. If the load fails, the handle stays listed without a
            // Sprite until its last holder lets go.
            handle.AddReference();
            WebCache.LoadTexture(this, path, handle.OnRequestComplete, version);
        }
        return handle;
    }

    /// <summary>
    /// For example, "/ships/a" becomes "ships/a", then "images/ships/a", then "images/ships/a.png".
    /// </summary>
    internal static string NormalizePath(string path)
    {
        if (path.StartsWith('/')) path = path[1..];
        if (!path.Contains("http")) path = "images/" + path;
        if (!path.EndsWith(".png") && !path.EndsWith(".jpg")) path += ".png";
        return path.Replace('"', '/');
    }

    /// <summary>One picture, there once it has been downloaded.</summary>
    public sealed class Handle
    {
        private readonly WebImageCache _cache;
        private readonly string _path;
        private int _refCount;

        internal Handle(WebImageCache cache, string path) => (_cache, _path) = (cache, path);

        public Sprite? Sprite { get; private set; }
        public bool Loaded => Sprite is not null;

        public void AddReference() => _refCount++;

        public void RemoveReference()
        {
            if (--_refCount <= 0) Destroy();
        }

        internal void OnRequestComplete(Picture picture)
        {
            // With no holder left, nobody would free the atlas entry again, so a late picture
            // isn't added.
            if (_refCount > 0) Sprite = Atlas.Add(picture.Width, picture.Height, picture.Pixels, _path, this);
        }

        internal void Free()
        {
            Atlas.Free(this);
            Sprite = null;
        }

        private void Destroy()
        {
            Free();
            // After OnDisabled the path may belong to a newer handle, which an old one must not
            // remove.
            if (_cache._handles.GetValueOrDefault(_path) == this) _cache._handles.Remove(_path);
        }
    }
}
