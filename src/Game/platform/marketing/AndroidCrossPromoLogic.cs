/*
 * Reports impressions and clicks through one utility object, passing the placement's own object as
 * first argument, while DynamicLink calls the placement's object directly. Initialize must run
 * before these, as it stores that object; it also creates the utility early, so the first report
 * does not have to.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Forwards calls to the device's object for one placement.</summary>
public sealed class AndroidCrossPromoLogic : Component, ICrossPromoLogic
{
    private DeviceObject? m_JavaCrossPromo;

    /// <summary>Shared by all placements and created on first use.</summary>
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
