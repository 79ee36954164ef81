using Marrowick.Engine;

namespace Marrowick.Game;

public sealed class MoveToTapComponentView : AComponentView<MoveToTapComponent>
{
    /// <summary>Whoever follows the taps also waits on the guests.</summary>
    [Authored] internal bool m_IsReplaceMoverAndView = true;

    protected override void Started()
    {
        base.Started();
        if (!m_IsReplaceMoverAndView)
            return;
        Entity.isAttendant = true;
        Entity.ReplaceChainable(ChainBonusState.None, 0);
    }
}
