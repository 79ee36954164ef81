using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// A spot in town where somebody can stop and do something. Below a <see cref="SpawnRegion"/> it belongs to that;
/// others belong to the regions that they lie in.
/// </summary>
public sealed class MapHardpoint : Component
{
    /// <summary>Its chance among others.</summary>
    [Authored] internal float weight = 1;

    /// <summary>At which those who can fly sit here.</summary>
    [Authored] internal float elevation;

    /// <summary>Who may come: see <see cref="TagsEval"/>.</summary>
    [Authored] internal string characterTagExpression = "";

    /// <summary>After somebody has left.</summary>
    [Authored] internal int cooldownTimeSeconds = 300;

    /// <summary>After it has appeared.</summary>
    [Authored] internal int initialCooldownTimeSeconds;

    /// <summary>Whoever comes here walks on at this speed. 0: at his own.</summary>
    [Authored] internal float speedOverride;

    /// <summary>Whoever is here moves with it.</summary>
    [Authored] internal bool reparentToThis;

    /// <summary>Also after he has left.</summary>
    [Authored] internal bool reparentToThisIsPermanent;

    /// <summary>What is done here.</summary>
    [Authored] internal MapCutsceneContainer cutscene = new();

    /// <summary><see cref="characterTagExpression"/>, compiled by the build.</summary>
    [Authored] internal string[] cachedRpnTags = [];

    private TagsEval.ParsedTagExpression? m_ParsedTagExpression;
    private long m_LastUsedTimeMS;
    private bool m_IsRegisteredWithManager;
    private bool m_OnOpenedCallbackSet;

    /// <summary>By which the save knows it.</summary>
    public string saveKey => field ??= GetSaveKey(SceneObject);

    public float Weight => weight;

    private static long ServerTimeMS => ServerTimeController.Instance.GetServerTimeMS();

    private long CooldownEnd => m_LastUsedTimeMS + cooldownTimeSeconds * 1000L;

    public static string GetSaveKey(SceneObject thing)
    {
        var key = thing.Name;
        for (var part = thing; part != null; part = part.Parent)
            key += part.Parent == null ? $".{part.Name}" : $".{part.SiblingIndex}";
        return key;
    }

    public bool IsCooldownActive() => ServerTimeMS < CooldownEnd;

    public float CooldownTimeLeftSeconds() => Math.Max(0, (CooldownEnd - ServerTimeMS) / 1000f);

    /// <summary>Somebody has just come or left.</summary>
    public void BeginCooldown()
    {
        m_LastUsedTimeMS = ServerTimeMS;
        SaveLastUsedTime();
    }

    /// <summary>Whether somebody may come here.</summary>
    public bool IsFor(Func<string, float> getTagValue) => m_ParsedTagExpression?.Evaluate(getTagValue) > 0;

    public void LoadLastUsedTime() =>
        m_LastUsedTimeMS = LocalSaveManager.Instance.GetMapHardpointLastUsedTime(saveKey);

    public void SaveLastUsedTime() =>
        LocalSaveManager.Instance.SetMapHardpointLastUsedTime(saveKey, m_LastUsedTimeMS);

    /// <summary>Nobody comes before what is done here can be played.</summary>
    public void TryToRegisterWithManager()
    {
        if (m_IsRegisteredWithManager)
            return;
        if (cutscene.cutscene == null && !DLCController.Instance.BundleQueue.IsDownloaded(cutscene.cutsceneBundleName))
        {
            RegisterBundleOpenedCallback();
            return;
        }
        MapHardpointManager.Instance.RegisterHardpoint(this);
        m_IsRegisteredWithManager = true;
        UnregisterBundleOpenedCallback();
    }

    protected override void Enabled()
    {
        m_ParsedTagExpression ??= new TagsEval.ParsedTagExpression(cachedRpnTags);
        LoadLastUsedTime();
        if (SceneObject.FindAbove<SpawnRegion>() == null)
            TryToRegisterWithManager();
        if (initialCooldownTimeSeconds >= 1)
        {
            m_LastUsedTimeMS = Math.Max(
                m_LastUsedTimeMS, ServerTimeMS + (initialCooldownTimeSeconds - cooldownTimeSeconds) * 1000L);
        }
    }

    protected override void Disabled()
    {
        UnregisterBundleOpenedCallback();
        if (m_IsRegisteredWithManager)
            MapHardpointManager.InstanceOrNull?.UnregisterHardpoint(this);
        m_IsRegisteredWithManager = false;
    }

    private void RegisterBundleOpenedCallback()
    {
        if (!m_OnOpenedCallbackSet)
            DLCController.Instance.BundleQueue.OnOpened += BundleControllerOnOpened;
        m_OnOpenedCallbackSet = true;
    }

    private void UnregisterBundleOpenedCallback()
    {
        if (m_OnOpenedCallbackSet && DLCController.InstanceOrNull is { } controller)
            controller.BundleQueue.OnOpened -= BundleControllerOnOpened;
        m_OnOpenedCallbackSet = false;
    }

    private void BundleControllerOnOpened(string bundleName) => TryToRegisterWithManager();
}
