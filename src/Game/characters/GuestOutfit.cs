using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Dresses the figure of a guest on a screen in the outfit that the player has chosen for them.</summary>
public sealed class GuestOutfit : Component
{
    [Authored] internal int m_CharacterId;

    protected override void Created()
    {
        var figure = SceneObject.GetComponent<SkeletonGraphic>();
        if (figure != null)
            SkeletonUtils.SetSkin(figure, CharacterDataUtils.GetCurrentLook(m_CharacterId));
    }
}
