using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Dresses the figure of a guest on a screen in the outfit that the player has chosen for them.</summary>
public sealed class GuestOutfit : Component
{
    [Authored] internal int m_CharacterId;

    protected override void Created()
    {
        GameEventManager.AddObserver<CharacterDataUpdateEvent>(OnCharacterUpdated);
        Dress();
    }

    protected override void Destroyed() =>
        GameEventManager.RemoveObserver<CharacterDataUpdateEvent>(OnCharacterUpdated);

    /// <summary>The guest may change clothes in a window above this screen.</summary>
    private void OnCharacterUpdated(GameEvent e)
    {
        if (((CharacterDataUpdateEvent)e).newCharacterData?.id == m_CharacterId)
            Dress();
    }

    private void Dress()
    {
        var figure = SceneObject.GetComponent<SkeletonGraphic>();
        if (figure != null)
            SkeletonUtils.SetSkin(figure, CharacterDataUtils.GetCurrentLook(m_CharacterId));
    }
}
