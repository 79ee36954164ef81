using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Replaces the dialog for a lost connection in a scene.</summary>
public sealed class ConnectionErrorDialogSetter : Component
{
    [Authored] internal SceneObject m_ShippedPrefabSource;

    protected override void Created() => ConnectionErrorDialog.ShippedPrefab = m_ShippedPrefabSource;
}
