using System.Text;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Tells the player that the connection is lost. There is no dialog to see yet; its buttons will call
/// <see cref="HttpUtils.Retry"/> (offered while <see cref="HttpUtils.CanRetry"/>), <see cref="HttpUtils.RestartGame"/>
/// and <see cref="HttpUtils.Ignore"/>.
/// </summary>
public static class ConnectionErrorDialog
{
    /// <param name="maintenanceModal">The server is down on purpose.</param>
    /// <param name="description">The id of a text about that.</param>
    public static void TryToShowConnectionLostModal(bool maintenanceModal, string description)
    {
        if (MaintenanceUtils.ShouldShowMaintenanceModal() && MaintenanceUtils.ShowMaintenanceModalIfNeeded())
            return;
        var text = new StringBuilder("The connection is lost. ");
        SessionManager.Instance.AppendErrorDescription(text);
        Log.Warning(text.ToString());
    }
}
