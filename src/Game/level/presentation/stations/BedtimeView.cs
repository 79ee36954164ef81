using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Turns off the light as soon as the guests of a room have everything, so that nobody waits for another order before they
/// fall asleep. From then on, the cleaning can be ordered ahead, which the cook mentions once in each run of the game.
/// </summary>
public sealed class BedtimeView : Component
{
    public const string kLitState = "lit", kAsleepState = "asleep";

    private const string Tip = "HelperCleanAhead";

    [Authored] internal Animator m_Animator = null!;

    protected override void LateFrame()
    {
        if (m_Animator.CurrentState()?.Name != kLitState)
            return;
        var room = GameNodeUtils.FindLinkedSceneParent(SceneObject, static entity => entity.isRoomStyleStation);
        if (!GameNodeUtils.FoundAny(room, Contexts.sharedInstance.game, IsGoingToSleep))
            return;
        m_Animator.Play(kAsleepState);
        if (room!.isEarlyTap)
            SpeechBubbleSystem.TreatAsSaid(Tip);
        else if (!SpeechBubbleSystem.HasBeenSaid(Tip))
            HelperUtils.AddSpeechBubble(Contexts.sharedInstance.game, Tip);
    }

    private static bool IsGoingToSleep(GameEntity entity) => entity.hasCustomerParty
        && CustomerUtils.GetCustomerState(entity) is CustomerState.ThinkingAboutRequest or CustomerState.Consuming
        && ThoughtSign.IsTired(entity);
}
