using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Gives entities their scene objects out of pools, and takes them back.</summary>
public static partial class EntityAssetPoolerUtils
{
    private const string InGame = AssetInBundle.kInGameBundle;

    private static AssetPooler Pooler => AssetPooler.Instance;

    private static GameContext Context => Contexts.sharedInstance.game;

    /// <param name="bundleName">One that is going to be needed.</param>
    public static void Setup(string? bundleName = null)
    {
        var bundles = DLCController.Instance;
        bundles.Setup();
        if (!string.IsNullOrEmpty(bundleName))
            bundles.BundleQueue.QueueForOpen(bundleName, BundleQueue.kLoadPriorityNormal, static (_, _, _) => { });
        Pooler.Setup();
        AssetInBundleUtils.Setup(Pooler);
        SupplyUtils.AddSetupVenuePoolsListener();
        PrefabPool.OnClone -= InitializeClone;
        PrefabPool.OnClone += InitializeClone;
    }

    public static SceneObject? View(
        GameEntity entity, AssetPath path, bool notInPool = false, SceneObject? gameObject = null) =>
        View(entity, path.name ?? "", path.bundle ?? "", notInPool, gameObject);

    /// <summary>Shows the entity as a clone of the template, and notes where that goes back to.</summary>
    /// <param name="gameObject">A clone that the caller has already.</param>
    public static SceneObject? View(
        GameEntity entity, string assetName, string bundleName = InGame, bool notInPool = false,
        SceneObject? gameObject = null)
    {
        entity.ReplaceAsset(bundleName, assetName);
        return Load(entity, assetName, isActive: true, bundleName, notInPool, gameObject);
    }

    /// <summary>An entity that has an object keeps it, unless another is given.</summary>
    public static SceneObject? Load(
        GameEntity entity, string assetName, bool isActive = true, string bundleName = InGame, bool notInPool = false,
        SceneObject? gameObject = null)
    {
        if (gameObject == null)
            gameObject = GameEntityLink.GetLinkedGameObject(entity);
        if (gameObject == null)
        {
            gameObject = notInPool
                ? Pooler.AssetLoader.LoadImmediately<SceneObject>(
                    new AssetPath(bundleName, assetName), instantiateIfPrefab: true, failSilently: false)
                : GetFromPool<SceneObject>(bundleName, assetName);
        }
        if (gameObject == null)
            SetupPools(bundleName, assetName);
        Link(entity, gameObject, isActive);
        return gameObject;
    }

    public static void ViewAsync(
        GameEntity entity, string assetName, Action<SceneObject?>? onEntityViewSet, string bundleName = InGame)
    {
        entity.ReplaceAsset(bundleName, assetName);
        LoadAsync(entity, assetName, isActive: true, onEntityViewSet, bundleName);
    }

    /// <summary>At once when the template is at hand, else when its bundle has opened.</summary>
    public static void LoadAsync(
        GameEntity entity, string assetName, bool isActive, Action<SceneObject?>? onLoadComplete,
        string bundleName = InGame)
    {
        var gameObject = GameEntityLink.GetLinkedGameObject(entity);
        if (gameObject == null)
            gameObject = Pooler.GetFromPool<SceneObject>(new(bundleName, assetName), true, silentIfMissing: true);
        if (gameObject != null)
        {
            Finish(gameObject);
            return;
        }
        Pooler.PoolAsync(new AssetPooler.PoolRequest(bundleName, assetName, 1, (_, hasArrived) =>
            Finish(hasArrived && entity.isEnabled ? GetFromPool<SceneObject>(bundleName, assetName) : null)));

        void Finish(SceneObject? view)
        {
            Link(entity, view, isActive);
            onLoadComplete?.Invoke(view);
        }
    }

    public static void Link(GameEntity entity, bool isActive) =>
        Link(entity, GameEntityLink.GetLinkedGameObject(entity), isActive);

    /// <summary>The views on the object and below it bring their components before this returns.</summary>
    public static void Link(GameEntity entity, SceneObject? gameObject, bool isActive = true)
    {
        if (gameObject == null)
            return;
        gameObject.IsActive = isActive;
        if (GameEntityLink.GetLinkedGameObject(entity) == gameObject)
            return;
        GameEntityLink.LinkEntity(gameObject, entity);
        AComponentViewBase.SetupRecursively(gameObject);
    }

    /// <summary>
    /// Ends the entity and all below it. Their objects go back to their pools; its own is hidden without one.
    /// </summary>
    /// <returns>The object that it had.</returns>
    public static SceneObject? Remove(GameEntity? entity, bool destroyObjectIfNotInPool = true)
    {
        if (entity is null)
            return null;
        var gameObject = GameEntityLink.GetLinkedGameObject(entity);
        var isPooled = gameObject != null && entity.hasAsset && Pooler.Prefabs.Pools.ContainsKey(PathOf(entity));
        // From below: a full pool ends the clone that it is given, and would take those along that still hang on it.
        GameNodeUtils.VisitBottomUp(entity, Context, RemoveOne);
        if (gameObject == null || isPooled)
            return gameObject;
        gameObject.IsActive = false;
        if (destroyObjectIfNotInPool)
            gameObject.Destroy();
        return gameObject;
    }

    /// <returns>Whether a pool took the entity's object.</returns>
    public static bool PutInPool(GameEntity entity)
    {
        var gameObject = GameEntityLink.GetLinkedGameObject(entity);
        return gameObject != null && entity.hasAsset && Pooler.Prefabs.Put(PathOf(entity), gameObject);
    }

    public static void SetupPools(string bundleName, string assetName)
    {
        Setup(bundleName);
        Pooler.PoolAsync(bundleName, assetName, 1);
    }

    public static void Preload(string assetName, int minClones = 1)
    {
        Setup();
        Pooler.PoolAsync(InGame, assetName, minClones);
    }

    public static void TryPoolAsync(AssetPath path, int minClones)
    {
        if (path.IsValid)
            Pooler.PoolAsync(path, minClones);
    }

    public static T? GetFromPool<T>(string? bundleName, string? assetName) where T : EngineObject =>
        Pooler.GetFromPool<T>(bundleName, assetName, loadImmediateFallback: true);

    /// <summary>
    /// Ends every entity of the level and empties the pools. What goes wrong with one spares no other.
    /// </summary>
    public static void TearDown()
    {
        Pooler.MaxRequestsPerTick = AssetPooler.kDefaultMaxRequestsPerTick;
        foreach (var entity in Context.GetEntities())
            InvokeUtils.ProtectedInvoke(EntityGameObjectUtils.TearDown, entity);
        InvokeUtils.ProtectedInvoke(Context.DestroyAllEntities);
        GameEntityLink.UnlinkAll();
        Pooler.TearDown();
    }

    /// <summary>What a clone is drawn with is looked up when it is made, not in the middle of the shift.</summary>
    private static void InitializeClone(SceneObject clone)
    {
        foreach (var renderer in clone.FindAllBelow<FlashAnimRenderer>())
            renderer.Init(forceUpdate: false);
    }

    private static AssetPath PathOf(GameEntity entity) => new(entity.asset.bundleName, entity.asset.assetName);

    private static void RemoveOne(GameEntity entity)
    {
        PutInPool(entity);
        EntityGameObjectUtils.Release(entity);
    }
}
