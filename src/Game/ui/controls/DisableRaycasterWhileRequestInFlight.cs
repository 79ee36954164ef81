/*
 * Turns the status changes reported by the helper into PushDisable and PopDisable calls on the
 * raycaster of the same object. The helper is started only once the raycaster is found.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Blocks input to its canvas during server requests that the player must wait for.</summary>
public sealed class DisableRaycasterWhileRequestInFlight : Component
{
    private readonly RequestInFlightHelper m_RequestInFlightHelper = new();
    private UIRaycaster? m_Raycaster;

    protected override void Started()
    {
        m_Raycaster = GetComponent<UIRaycaster>();
        if (m_Raycaster == null)
            DebugUtils.LogError(
                "UIRaycaster Component not found on DisableRaycasterWhileRequestInFlight", context: this);
        else
            m_RequestInFlightHelper.Init(RequestInFlightStatusChanged);
    }

    protected override void Destroyed() => m_RequestInFlightHelper.Destroy();

    private void RequestInFlightStatusChanged(bool requestInFlight)
    {
        if (m_Raycaster == null)
            return;
        // Pushes and pops must balance, so this relies on the helper reporting true and false in
        // turn.
        if (requestInFlight)
            m_Raycaster.PushDisable();
        else
            m_Raycaster.PopDisable();
    }
}
