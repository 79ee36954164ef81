/*
 * Lists the positions per device category from which DeviceLocalPositioner picks one.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

public sealed class DevicePositionMap : DataAsset
{
    [Authored] internal DevicePosition?[] m_Devices = [];
}
