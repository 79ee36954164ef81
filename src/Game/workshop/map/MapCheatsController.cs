/*
 * Maps keys to public methods that can also be called directly. The component has no Frame method,
 * so keys are checked only when a caller runs InvokeCheatFromKeyboard. Two flags keep the boost
 * and the server error from being triggered again, while the other shortcuts can be repeated
 * freely.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Developer shortcuts in town: Alt and a letter open windows that players only see after errors.</summary>
public sealed partial class MapCheatsController : Component
{
    private const int TotemBoosts = 3;

    public const Key RandomTotemBoostKeyCode = Key.T;
    public const Key DailyDeliveryKeyCode = Key.D;
    public const Key ServerErrorKeyCode = Key.S;
    public const Key ConnectionDialogKeyCode = Key.C;
    public const Key ShowConnectEmailKeyCode = Key.E;
    public const Key CollectInstallReward = Key.I;

    private bool m_RandomTotemBoostPending;
    /// <summary>
    /// True from the moment the error popup is requested until its button is pressed.
    /// </summary>
    private bool m_ServerErrorActive;

    public void InvokeCheatFromKeyboard()
    {
        var input = Runtime.Input;
        if (!input.IsHeld(Key.Alt))
            return;
        // The checks are independent, so two letters that go down together with Alt held run both
        // shortcuts, in this order.
        if (input.WentDown(RandomTotemBoostKeyCode))
            DoRandomTotemBoost();
        if (input.WentDown(DailyDeliveryKeyCode))
            DoDebugDailyDeliveryScreen();
        if (input.WentDown(ServerErrorKeyCode))
            DoServerErrorDialog();
        if (input.WentDown(ConnectionDialogKeyCode))
            DoConnectionDialog();
        if (input.WentDown(ShowConnectEmailKeyCode))
            DoConnectEmail();
        if (input.WentDown(CollectInstallReward))
            TestCollectInstallReward();
    }

    /// <summary>Draws a boost without using it. Works only once.</summary>
    public void DoRandomTotemBoost()
    {
        if (m_RandomTotemBoostPending)
            return;
        m_RandomTotemBoostPending = true;
        Runtime.Random.Range(0, TotemBoosts);
    }

    public void DoDebugDailyDeliveryScreen() { }

    /// <summary>Shows the error message that restarts the game.</summary>
    public void DoServerErrorDialog()
    {
        if (m_ServerErrorActive)
            return;
        // Set before the popup is requested, so a second key press cannot stack another popup on
        // top of it.
        m_ServerErrorActive = true;
        var texts = StringManager.Instance;
        SceneUtils.DisplaySystemGenericMessagePopup(
            texts.GetString("ServiceUnavailable:Title"),
            texts.GetString("ServiceUnavailable:Body"),
            texts.GetString("ServiceUnavailable:ButtonTitle"),
            () =>
            {
                // Runs only when the player presses the button. The flag is cleared after the
                // restart call returns, so an exception there would leave the shortcut blocked.
                SessionManager.Instance.ForceRestartGame();
                m_ServerErrorActive = false;
            });
    }

    public void DoConnectionDialog()
    {
        // Stored before the modal is requested, so that the text is already in place when the
        // dialog opens.
        SessionManager.Instance.DebugServerErrorMessage = "This is was popped up from MapCheatsController.";
        ConnectionErrorDialog.TryToShowConnectionLostModal(maintenanceModal: false, description: "");
    }

    public void DoConnectEmail() => SceneManager.Instance.PushScene(ScenePaths.kConnectEmail);
}
