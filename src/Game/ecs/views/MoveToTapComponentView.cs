/*
 * Sets up the component and, if the flag is on, also makes the entity an attendant.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

public sealed class MoveToTapComponentView : AComponentView<MoveToTapComponent>
{
    /// <summary>Whether the character that follows taps also serves guests.</summary>
    [Authored] internal bool m_IsReplaceMoverAndView = true;

    protected override void Started()
    {
        base.Started();
        if (!m_IsReplaceMoverAndView)
            return;
        // Follows the base call, so the entity is already set up.
        Entity.isAttendant = true;
        Entity.ReplaceChainable(ChainBonusState.None, 0);
    }
}
