using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Camera sizes for certain aspect ratios.</summary>
public sealed class CameraSizeSettingsObject : DataAsset
{
    public CameraSizeSetting[] m_Settings = [];
}
