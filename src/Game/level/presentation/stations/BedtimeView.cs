using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Turns off the light as soon as the guests of a room have everything, so that nobody waits for another order before they
/// fall asleep.
/// </summary>
public sealed class BedtimeView : Component
{
    public const string kLitState = "lit", kAsleepState = "asleep";

    [Authored] internal Animator m_Animator = null!;

    protected override void LateFrame()
    {
        if (m_Animator.CurrentState()?.Name != kLitState)
            return;
        var room = GameNodeUtils.FindLinkedSceneParent(SceneObject, static entity => entity.isRoomStyleStation);
        if (GameNodeUtils.FoundAny(room, Contexts.sharedInstance.game, IsGoingToSleep))
            m_Animator.Play(kAsleepState);
    }

    private static bool IsGoingToSleep(GameEntity entity) => entity.hasCustomerParty
        && CustomerUtils.GetCustomerState(entity) is CustomerState.ThinkingAboutRequest or CustomerState.Consuming
        && ThoughtSign.IsTired(entity);
}
