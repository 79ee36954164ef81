using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Lets a scene bring its own dialog for a lost connection.</summary>
public sealed class ConnectionErrorDialogSetter : Component
{
    [Authored] internal SceneObject? m_ShippedPrefabSource;

    protected override void Created() => ConnectionErrorDialog.ShippedPrefab = m_ShippedPrefabSource;
}
