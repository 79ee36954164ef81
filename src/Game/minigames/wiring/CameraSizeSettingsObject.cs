using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>How much a camera shows in windows of certain shapes.</summary>
public sealed class CameraSizeSettingsObject : DataAsset
{
    public CameraSizeSetting[] m_Settings = [];
}
