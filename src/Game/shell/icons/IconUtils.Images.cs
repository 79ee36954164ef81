using Marrowick.Engine;

namespace Marrowick.Game;

public static partial class IconUtils
{
    private static Dictionary<Image, Request> Waiting => GameState.Of<Requests>();

    public static Sprite? LoadSprite(AssetPath path) =>
        path.IsValid ? AssetPooler.Instance.GetSprite(path.bundle ?? "", path.name!) : null;

    public static Sprite? LoadSprite(AssetInfo assetInfo) => LoadSprite(assetInfo.Path);

    /// <summary>Calls back at once when the bundle is open, and otherwise once it has opened.</summary>
    public static void LoadSpriteAsync(AssetInfo assetInfo, Action<Sprite?> onComplete) =>
        DLCController.Instance.BundleQueue.QueueForOpen(
            assetInfo.bundle, BundleQueue.kLoadPriorityNormal, (_, result, _) =>
                onComplete(result == OpenResult.Succeeded ? LoadSprite(assetInfo) : null));

    /// <summary>Loads synchronously. Hides the image when the path is invalid.</summary>
    public static Sprite? LoadImage(Image image, AssetPath path)
    {
        Waiting.Remove(image);
        image.IsEnabled = path.IsValid;
        var sprite = LoadSprite(path);
        if (path.IsValid)
            Show(image, sprite);
        return sprite;
    }

    public static void LoadImage(Image image, AssetInfo? assetInfo)
    {
        if (assetInfo is { atlas.Length: > 0 })
            LoadImageFromAtlas(image, assetInfo, null);
        else
            LoadImage(image, assetInfo?.Path ?? default);
    }

    /// <summary>
    /// Loads at once when the bundle is open. The callback receives whether there is a picture. It is dropped when
    /// another picture is requested for the image first.
    /// </summary>
    public static void LoadImageAsync(Image image, AssetInfo? assetInfo, Action<Image, bool>? onComplete)
    {
        image.IsEnabled = assetInfo is not null;
        if (assetInfo is { atlas.Length: > 0 })
        {
            LoadImageFromAtlas(image, assetInfo, onComplete);
            return;
        }
        var path = assetInfo is null ? default : new AssetPath(assetInfo.bundle, WithoutEnding(assetInfo.name));
        var request = Waiting[image] = new Request(image, path, onComplete);
        var loader = DLCController.Instance.AssetLoader;
        if (assetInfo is null)
            request.Finish(null);
        else if (DLCController.Instance.BundleQueue.IsOpened(path.bundle))
            request.Finish(SpriteOf(
                loader.LoadImmediately<EngineObject>(path, instantiateIfPrefab: false, failSilently: true)));
        else if (GameState.Of<Loading>().Add(path))
            loader.LoadAsync<EngineObject>(path, (_, asset) => PopulateIcon(path, asset));
    }

    /// <summary>Hides the image until its picture has loaded.</summary>
    public static void ShowWhenLoaded(Image image, AssetInfo? assetInfo)
    {
        var isLoaded = false;
        LoadImageAsync(image, assetInfo, (_, hasPicture) =>
        {
            isLoaded = hasPicture;
            if (image != null)
                image.IsEnabled = hasPicture;
        });
        image.IsEnabled = isLoaded;
    }

    /// <summary>Assigns a loaded picture to all images that wait for it.</summary>
    /// <param name="picture">Texture or sprite; null after a failure.</param>
    public static void PopulateIcon(AssetPath path, EngineObject? picture)
    {
        GameState.Of<Loading>().Remove(path);
        var sprite = SpriteOf(picture);
        foreach (var request in Waiting.Values.Where(request => request.Path == path).ToArray())
            request.Finish(sprite);
    }

    public static void LoadImageFromAtlas(Image image, AssetInfo assetInfo, Action<Image, bool>? onComplete)
    {
        var (pooler, atlas) = (AssetPooler.Instance, AssetInBundle.QualitySpecificAtlas(assetInfo.atlas));
        var path = new AssetPath(assetInfo.bundle, atlas);
        var request = Waiting[image] = new Request(image, default, onComplete);
        if (pooler.Atlases.Get(path) != null)
            Finish();
        else
            pooler.PoolAsync(new AssetPooler.PoolRequest(path.bundle, path.name, 1, (_, _) => Finish()));

        void Finish() => request.Finish(pooler.Atlases.GetSprite(assetInfo.bundle, atlas, assetInfo.name));
    }

    public static void SetImageFromLoadedAtlas(SpriteAtlas atlas, string imageName, Image iconRefToSet)
    {
        var sprite = atlas.Find(imageName);
        if (sprite != null)
            Show(iconRefToSet, sprite);
    }

    private static string WithoutEnding(string name) =>
        name.EndsWith(".png", StringComparison.Ordinal) ? name.Replace(".png", "") : name;

    private static Sprite? SpriteOf(EngineObject? asset)
    {
        var texture = asset as Texture;
        return texture != null ? SpriteUtils.Create(texture) : asset as Sprite;
    }

    private static void Show(Image image, Sprite? sprite) => (image.Sprite, image.KeepsAspect) = (sprite, true);

    /// <summary>Latest request per image.</summary>
    private sealed class Requests : Dictionary<Image, Request>;

    /// <summary>Pictures that are being loaded.</summary>
    private sealed class Loading : HashSet<AssetPath>;

    /// <param name="path">Null for a picture from an atlas.</param>
    private sealed class Request(Image image, AssetPath path, Action<Image, bool>? onComplete)
    {
        public AssetPath Path => path;

        public void Finish(Sprite? sprite)
        {
            if (Waiting.GetValueOrDefault(image) != this)
                return;
            Waiting.Remove(image);
            if (sprite != null && image != null)
                Show(image, sprite);
            InvokeUtils.ProtectedInvoke(onComplete, image!, sprite != null);
        }
    }
}
