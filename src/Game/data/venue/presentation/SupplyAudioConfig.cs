/*
 * Holds the authored sound bindings that SupplyAudioConfigLoader searches by supply id.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

public sealed class SupplyAudioConfig : DataAsset
{
    [Authored] internal SupplyAudioBinding[] m_AudioBindings = [];
}
