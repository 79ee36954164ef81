using Marrowick.Engine;
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>The looks of a table or a station give way under a finger, and can hop to catch the eye.</summary>
public sealed class PlaceMotion : Component
{
    public const string kTappedState = "tapped";
    public const string kBeckoningState = "beckoning";

    [Authored] internal Animator m_Animator = null!;

    private static Group<GameEntity> Tapped => Contexts.sharedInstance.game.GetGroup(GameMatcher.Tapped);

    public void Beckon() => m_Animator.Play(kBeckoningState);

    protected override void Enabled() => Tapped.Entered += GiveWay;

    protected override void Disabled() => Tapped.Entered -= GiveWay;

    private void GiveWay(Group<GameEntity> tapped, GameEntity place, int index, IComponent component)
    {
        if (place.hasTappable && GameEntityLink.GetLinkedGameObject(place)!.FindBelow<PlaceMotion>() == this)
            m_Animator.Play(kTappedState);
    }
}
