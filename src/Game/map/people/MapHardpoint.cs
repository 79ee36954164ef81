using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Spot (hardpoint) in town where a character can stop and do something. It belongs to the <see cref="SpawnRegion"/>
/// above it, or otherwise to the regions that contain it.
/// </summary>
public sealed class MapHardpoint : Component
{
    /// <summary>Weight in the random choice.</summary>
    [Authored] internal float weight = 1;

    /// <summary>Elevation at which flying characters sit.</summary>
    [Authored] internal float elevation;

    /// <summary>Condition for characters that can use the hardpoint. See <see cref="TagsEval"/>.</summary>
    [Authored] internal string characterTagExpression = "";

    /// <summary>Cooldown after a character has left.</summary>
    [Authored] internal int cooldownTimeSeconds = 300;

    /// <summary>Cooldown after the hardpoint has appeared.</summary>
    [Authored] internal int initialCooldownTimeSeconds;

    /// <summary>Speed of characters after leaving the hardpoint; 0 for their own speed.</summary>
    [Authored] internal float speedOverride;

    /// <summary>Attaches the character while it is here.</summary>
    [Authored] internal bool reparentToThis;

    /// <summary>Keeps the character attached afterwards.</summary>
    [Authored] internal bool reparentToThisIsPermanent;

    /// <summary>Cutscene that characters play here.</summary>
    [Authored] internal MapCutsceneContainer cutscene = new();

    /// <summary><see cref="characterTagExpression"/> in postfix order, compiled by the content build.</summary>
    [Authored] internal string[] cachedRpnTags = [];

    private TagsEval.ParsedTagExpression? m_ParsedTagExpression;
    private long m_LastUsedTimeMS;
    private bool m_IsRegisteredWithManager;
    private bool m_OnOpenedCallbackSet;

    /// <summary>Key under which the cooldown is saved.</summary>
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

    public void BeginCooldown()
    {
        m_LastUsedTimeMS = ServerTimeMS;
        SaveLastUsedTime();
    }

    /// <summary>Returns whether a character with these tags can use the hardpoint.</summary>
    public bool IsFor(Func<string, float> getTagValue) => m_ParsedTagExpression?.Evaluate(getTagValue) > 0;

    public void LoadLastUsedTime() =>
        m_LastUsedTimeMS = LocalSaveManager.Instance.GetMapHardpointLastUsedTime(saveKey);

    public void SaveLastUsedTime() =>
        LocalSaveManager.Instance.SetMapHardpointLastUsedTime(saveKey, m_LastUsedTimeMS);

    /// <summary>Registers the hardpoint once its cutscene can be played.</summary>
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
