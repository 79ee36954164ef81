/*
 * Lists the edge offsets per device category from which DeviceRectOffsetter picks.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

public sealed class DeviceRectOffsetMap : DataAsset
{
    [Authored] internal DeviceRectOffset?[] m_Devices = [];
}
