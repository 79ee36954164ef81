using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Hands each call on to the device's object for one place.</summary>
public sealed class AndroidCrossPromoLogic : Component, ICrossPromoLogic
{
    private DeviceObject? m_JavaCrossPromo;

    /// <summary>All places share it; the first one looks it up.</summary>
    private static DeviceObject JavaUtil =>
        GameState.Of<Shared>().JavaUtil ??= DeviceBridge.Instance.Create(AndroidMarketing.UtilityClass);

    public void Initialize(DeviceObject javaCrossPromo)
    {
        m_JavaCrossPromo = javaCrossPromo;
        _ = JavaUtil;
    }

    public void Dispose() => Destroy();

    public void LogImpression() => JavaUtil.Call("logImpression", m_JavaCrossPromo);

    public void HandleClick(string? userData) => JavaUtil.Call("handleClick", m_JavaCrossPromo, userData ?? "");

    public string? DynamicLink(string? userData) => (string?)m_JavaCrossPromo!.Call("dynamicLink", userData ?? "");

    private sealed class Shared
    {
        public DeviceObject? JavaUtil;
    }
}
