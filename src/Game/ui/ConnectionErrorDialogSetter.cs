using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Brings the template of the dialog along.</summary>
public sealed class ConnectionErrorDialogSetter : Component
{
    [Authored] internal SceneObject? m_ShippedPrefabSource;

    protected override void Created() => ConnectionErrorDialog.ShippedPrefab = m_ShippedPrefabSource;
}
