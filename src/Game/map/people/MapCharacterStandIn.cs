using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Looks like somebody who lives in town. While it is there, he himself is not to be seen.</summary>
public sealed class MapCharacterStandIn : Component
{
    /// <summary>That of his template.</summary>
    [Authored] internal string characterName = "";

    private MapCharacter? m_Hidden;

    protected override void Enabled()
    {
        if (!MapCharacterManager.InstanceExists)
            return;
        m_Hidden = MapCharacterManager.Instance!.FindCharacter(characterName);
        if (m_Hidden != null)
            m_Hidden.BeginCutsceneHide();
    }

    protected override void Disabled()
    {
        if (m_Hidden != null)
            m_Hidden.EndCutsceneHide();
        m_Hidden = null;
    }
}
