using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>What developers set on their own machine.</summary>
public sealed class LocalDevSettingsController : ASingleton<LocalDevSettingsController>
{
    /// <summary>Whether log lines may carry colours.</summary>
    public bool GetAllowLogColors() => Runtime.Preferences.GetInteger("kAllowLogColors") != 0;
}
