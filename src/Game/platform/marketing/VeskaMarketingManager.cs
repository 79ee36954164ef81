using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Holds the marketing module.</summary>
public sealed class VeskaMarketingManager : Component
{
    public static VeskaMarketingManager Instance => Survivor.Get<VeskaMarketingManager>();

    internal static bool s_VeskaMarketingDisabled => false;

    internal IMarketing? m_Marketing { get; private set; }

    /// <summary>The module on this machine has nothing to be configured.</summary>
    public static string GetSdkConfig() => "{}";

    /// <summary>Once, when the modules are there.</summary>
    public void Initialize(Transform parent)
    {
        SceneObject.SetParent(parent.SceneObject);
        m_Marketing = VudUDI.Instance.VeskaMarketing;
    }
}
