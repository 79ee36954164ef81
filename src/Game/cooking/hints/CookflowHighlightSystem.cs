/*
 * Counts down the time without input and calls TriggerHighlight at zero, then watches the running
 * hint until something ends it. Each Execute takes one of these two paths, depending on whether
 * m_CurHighlightAnim is set. EndHighlight is the way back to waiting: it clears the hint and the
 * remembered party and starts the full countdown again.
 */
using Marrowick.Engine;
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>
/// After a while without input, highlights the next cooking step for the angriest guest. This file holds the timing.
/// </summary>
public sealed partial class CookflowHighlightSystem(Contexts contexts) : IExecuteSystem, ITearDownSystem
{
    private const float IdleSeconds = 6;

    private readonly GameContext m_Context = contexts.game;
    private readonly Group<GameEntity> m_ModStations = contexts.game.GetGroup(GameMatcher.ModStation);
    private float m_TimeUntilHighlight = IdleSeconds;
    private CookflowHighlightAnimComponent? m_CurHighlightAnim;
    private int m_HintCustPartyEntityId = -1;
    /// <summary>
    /// Kept beside the entity id because an entity can be found by its id and yet hold a different
    /// party.
    /// </summary>
    private int m_HintCustPartyInstanceId = -1;

    private bool MustWait => TutorialManager.Instance.InTutorialMode
        || Array.Exists(m_ModStations.GetEntities(), static station => station.modStation.allCookflowHighlightsDisabled);

    public bool IsDoingAHighlight() => m_CurHighlightAnim is not null;

    public void Execute()
    {
        if (IsDoingAHighlight())
            UpdateActiveHighlight();
        else
            WaitAndTriggerHighlight();
    }

    public void TearDown() => EndHighlight();

    public void EndHighlight()
    {
        // Must come before the field is cleared, because Show reaches the animator through
        // m_CurHighlightAnim.
        Show(false);
        m_CurHighlightAnim = null;
        m_TimeUntilHighlight = IdleSeconds;
        m_HintCustPartyEntityId = m_HintCustPartyInstanceId = -1;
    }

    private static bool IsTouched(bool includesRelease)
    {
        foreach (var touch in Runtime.Input.Touches)
        {
            if (touch.IsDown || includesRelease && touch.Phase == TouchPhase.Ended)
                return true;
        }
        return false;
    }

    private void Show(bool isShown)
    {
        if (m_CurHighlightAnim?.animator is var animator && animator != null)
            animator.SetFlag("ShowCookflowHighlight", isShown);
    }

    private void WaitAndTriggerHighlight()
    {
        // A pause, a held touch or MustWait restarts the full 6 seconds, so the idle time has to
        // be unbroken.
        if (m_Context.isPaused || IsTouched(includesRelease: false) || MustWait)
        {
            m_TimeUntilHighlight = IdleSeconds;
            return;
        }
        m_TimeUntilHighlight -= Runtime.Clock.FrameTime;
        if (m_TimeUntilHighlight <= 0)
            TriggerHighlight();
    }

    private void UpdateActiveHighlight()
    {
        // While the game is paused nothing here ends the hint. A touch that ended in this frame
        // counts too, unlike in the countdown.
        if (!m_Context.isPaused && (IsTouched(includesRelease: true) || MustWait || HasHintedPartyLeft()))
            EndHighlight();
    }

    private bool HasHintedPartyLeft() =>
        m_Context.GetEntityWithId(m_HintCustPartyEntityId) is not { hasCustomerParty: true } customer
        || customer.customerParty.instanceId != m_HintCustPartyInstanceId
        || CustomerUtils.GetCustomerState(customer)
            is CustomerState.None or CustomerState.Leaving or CustomerState.Left;
}
