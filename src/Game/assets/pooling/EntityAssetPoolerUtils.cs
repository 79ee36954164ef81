using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Provides pooled scene objects for entities, and returns them to their pools.</summary>
public static partial class EntityAssetPoolerUtils
{
    private const string InGame = AssetInBundle.kInGameBundle;

    private static AssetPooler Pooler => AssetPooler.Instance;

    private static GameContext Context => Contexts.sharedInstance.game;

    /// <param name="bundleName">Bundle that will be needed.</param>
    public static void Setup(string? bundleName = null)
    {
        var bundles = DLCController.Instance;
        bundles.Setup();
        if (!string.IsNullOrEmpty(bundleName))
            bundles.BundleQueue.QueueForOpen(bundleName, BundleQueue.kLoadPriorityNormal, static (_, _, _) => { });
        Pooler.Setup();
        AssetInBundleUtils.Setup(Pooler);
        PrefabPool.OnClone -= InitializeClone;
        PrefabPool.OnClone += InitializeClone;
    }

    public static SceneObject? View(
        GameEntity entity, AssetPath path, bool notInPool = false, SceneObject? gameObject = null) =>
        View(entity, path.name ?? "", path.bundle ?? "", notInPool, gameObject);

    /// <summary>Displays the entity by a clone of the template, and stores the pool to which it belongs.</summary>
    /// <param name="gameObject">Existing clone to use.</param>
    public static SceneObject? View(
        GameEntity entity, string assetName, string bundleName = InGame, bool notInPool = false,
        SceneObject? gameObject = null)
    {
        entity.ReplaceAsset(bundleName, assetName);
        return Load(entity, assetName, isActive: true, bundleName, notInPool, gameObject);
    }

    /// <summary>Keeps the entity's current object unless another one is given.</summary>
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

    /// <summary>Loads immediately when the template is available, otherwise once its bundle is open.</summary>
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

    /// <summary>Synchronously adds the components of all views on the object and its descendants.</summary>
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
    /// Destroys the entity and its descendants, and returns their objects to their pools. If the entity's own object
    /// has no pool, it is hidden.
    /// </summary>
    /// <returns>The entity's former object.</returns>
    public static SceneObject? Remove(GameEntity? entity, bool destroyObjectIfNotInPool = true)
    {
        if (entity is null)
            return null;
        var gameObject = GameEntityLink.GetLinkedGameObject(entity);
        var isPooled = gameObject != null && entity.hasAsset && Pooler.Prefabs.Pools.ContainsKey(PathOf(entity));
        // Children first: a full pool destroys the returned clone together with everything still attached to it.
        GameNodeUtils.VisitBottomUp(entity, Context, RemoveOne);
        if (gameObject == null || isPooled)
            return gameObject;
        gameObject.IsActive = false;
        if (destroyObjectIfNotInPool)
            gameObject.Destroy();
        return gameObject;
    }

    /// <returns>Whether the object was returned to a pool.</returns>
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
    /// Destroys all entities of the level and clears the pools. An exception for one does not stop the others.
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

    /// <summary>Looks up rendering resources when a clone is created, to avoid delays during the shift.</summary>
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
