namespace Marrowick.Game;

/// <summary>The popups and modals that all screens share, and the search for their views.</summary>
public static partial class SceneUtils
{
    public delegate void MessagePopupClosedDelegate();

    /// <param name="isConfirmed">The player has said yes.</param>
    public delegate void ConfirmationPopupClosedDelegate(bool isConfirmed);
}
