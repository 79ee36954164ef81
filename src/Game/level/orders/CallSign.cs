using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Sign that a guest wants to order: waving the menu at a table, telephoning in a room.</summary>
public sealed class CallSign : Component
{
    [Authored] internal SpriteRenderer m_Picture = null!;
    [Authored] internal Sprite m_Phone = null!;

    private Sprite? m_Menu;

    protected override void Enabled()
    {
        if (m_Menu == null)
            m_Menu = m_Picture.Sprite;
        var room = GameNodeUtils.FindLinkedSceneParent(SceneObject, static entity => entity.isRoomStyleStation);
        m_Picture.Sprite = room is null ? m_Menu : m_Phone;
    }
}
