using Marrowick.Engine;

namespace Marrowick.Game;

public static partial class IconUtils
{
    private static Dictionary<Image, Request> Waiting => GameState.Of<Requests>();

    public static Sprite? LoadSprite(AssetPath path) =>
        path.IsValid ? AssetPooler.Instance.GetSprite(path.bundle ?? "", path.name!) : null;

    public static Sprite? LoadSprite(AssetInfo assetInfo) => LoadSprite(assetInfo.Path);

    /// <summary>At once. An invalid path switches the image off.</summary>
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
    /// At once when the bundle is open. The callback hears whether there is a picture, unless the image is asked for
    /// another one before.
    /// </summary>
    public static void LoadImageAsync(Image image, AssetInfo? assetInfo, Action<Image, bool>? onComplete)
    {
        image.IsEnabled = assetInfo is not null;
        if (assetInfo is { atlas.Length: > 0 })
        {
            LoadImageFromAtlas(image, assetInfo, onComplete);
            return;
        }
        var request = Waiting[image] = new Request(image, onComplete);
        if (assetInfo is null)
        {
            request.Finish(null);
            return;
        }
        var loader = DLCController.Instance.AssetLoader;
        var path = new AssetPath(assetInfo.bundle, WithoutEnding(assetInfo.name));
        if (DLCController.Instance.BundleQueue.IsOpened(path.bundle))
            request.Finish(SpriteOf(
                loader.LoadImmediately<EngineObject>(path, instantiateIfPrefab: false, failSilently: true)));
        else
            loader.LoadAsync<EngineObject>(path, (_, asset) => request.Finish(SpriteOf(asset)));
    }

    public static void LoadImageFromAtlas(Image image, AssetInfo assetInfo, Action<Image, bool>? onComplete)
    {
        var (pooler, path) = (AssetPooler.Instance, new AssetPath(assetInfo.bundle, assetInfo.atlas));
        var request = Waiting[image] = new Request(image, onComplete);
        if (pooler.Atlases.Get(path) != null)
            Finish();
        else
            pooler.PoolAsync(new AssetPooler.PoolRequest(path.bundle, path.name, 1, (_, _) => Finish()));

        void Finish() => request.Finish(pooler.Atlases.GetSprite(assetInfo.bundle, assetInfo.atlas, assetInfo.name));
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

    /// <summary>The latest one of each image.</summary>
    private sealed class Requests : Dictionary<Image, Request>;

    private sealed class Request(Image image, Action<Image, bool>? onComplete)
    {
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
