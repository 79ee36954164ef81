using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Holds the marketing module.</summary>
public sealed class VeskaMarketingManager : Component
{
    public static VeskaMarketingManager Instance => Survivor.Get<VeskaMarketingManager>();

    internal static bool s_VeskaMarketingDisabled => false;

    internal IMarketing? m_Marketing { get; private set; }

    /// <summary>Empty object, as the local module needs no configuration.</summary>
    public static string GetSdkConfig() => "{}";

    /// <summary>Called once after the modules have started.</summary>
    public void Initialize(Transform parent)
    {
        SceneObject.SetParent(parent.SceneObject);
        m_Marketing = VudUDI.Instance.VeskaMarketing;
    }
}
