using Marrowick.Engine;
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Animates a table or station when it is tapped, and can make it hop to attract attention.</summary>
public sealed class PlaceMotion : Component
{
    public const string kTappedState = "tapped";
    public const string kBeckoningState = "beckoning";

    [Authored] internal Animator m_Animator = null!;

    private static Group<GameEntity> Tapped => Contexts.sharedInstance.game.GetGroup(GameMatcher.Tapped);

    /// <summary>Makes the place hop. Does nothing for entities without this view.</summary>
    public static void Beckon(GameEntity? place)
    {
        if (Of(place) is var looks && looks != null)
            looks.m_Animator.Play(kBeckoningState);
    }

    protected override void Enabled() => Tapped.Entered += GiveWay;

    protected override void Disabled() => Tapped.Entered -= GiveWay;

    private static PlaceMotion? Of(GameEntity? place) =>
        GameEntityLink.GetLinkedGameObject(place) is var shown && shown != null ? shown.FindBelow<PlaceMotion>() : null;

    private void GiveWay(Group<GameEntity> tapped, GameEntity place, int index, IComponent component)
    {
        if (Of(place) == this)
            m_Animator.Play(kTappedState);
    }
}
