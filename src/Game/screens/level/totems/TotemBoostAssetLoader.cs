using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows a decoration over part of the screen while a totem of certain types is active.</summary>
public sealed class TotemBoostAssetLoader : Component
{
    [Authored] internal TotemBoostType[] m_TypesThatLoad = [];
    [Authored] internal AssetPath m_PrefabPath;

    /// <summary>Objects that are hidden while the decoration is shown.</summary>
    [Authored] internal SceneObject[] m_HiddenRoots = [];

    private SceneObject? m_LoadedChild;
    private bool m_LoadingOrLoaded;

    public void LoadOrDestroy(TotemBoostType[]? activeTypes)
    {
        var wouldLoad = activeTypes is not null
            && m_TypesThatLoad.Except(HudDeferredCurrency.Totems).Any(activeTypes.Contains);
        if (wouldLoad == m_LoadingOrLoaded)
            return;
        m_LoadingOrLoaded = wouldLoad;
        foreach (var root in m_HiddenRoots)
            SceneNodeView.SetActive(root, !wouldLoad);
        if (wouldLoad)
            DLCController.Instance.AssetLoader.LoadAsync<SceneObject>(m_PrefabPath, ParentTheChild);
        else if (m_LoadedChild != null)
            m_LoadedChild.Destroy();
    }

    protected override void Started()
    {
        TotemBoostManager.Instance.OnTotemsUpdate += LoadOrDestroy;
        HudDeferredCurrency.OnDeferredCurrencyChanged += Refresh;
    }

    protected override void Destroyed()
    {
        HudDeferredCurrency.OnDeferredCurrencyChanged -= Refresh;
        if (TotemBoostManager.InstanceOrNull is { } totems)
            totems.OnTotemsUpdate -= LoadOrDestroy;
    }

    private void Refresh() => LoadOrDestroy(TotemBoostManager.Instance.GetActiveTypes());

    /// <summary>
    /// Adds the loaded decoration, unless the totem has ended or another one has been loaded already.
    /// </summary>
    private void ParentTheChild(AssetPath path, SceneObject? template)
    {
        if (this == null || template == null || !m_LoadingOrLoaded || m_LoadedChild != null)
            return;
        m_LoadedChild = template.CopyUnder(SceneObject);
    }
}
