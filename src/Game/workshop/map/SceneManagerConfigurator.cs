/*
 * Links a toggle to the scene manager's VenueWillWaitForAssetPooling setting. The toggle takes its
 * state from the setting the first time it is enabled, and later changes of the toggle are written
 * back while it is enabled.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Toggle that makes venues wait until their asset pools are full.</summary>
public sealed class SceneManagerConfigurator : Component
{
    [Authored] internal Toggle m_VenueWillWaitForAssetPoolingToggle = null!;

    /// <summary>
    /// Also marks the first run: while it is null, the toggle has not yet been given its initial
    /// state.
    /// </summary>
    private Action<bool>? m_OnVenueWillWaitForAssetPoolingUpdated;

    public void SetVenueWillWaitForAssetPooling(bool willWait) =>
        SceneManager.Instance.VenueWillWaitForAssetPooling = willWait;

    protected override void Enabled()
    {
        if (m_OnVenueWillWaitForAssetPoolingUpdated is null)
        {
            m_OnVenueWillWaitForAssetPoolingUpdated = SetVenueWillWaitForAssetPooling;
            // Set before the listener is added, so this assignment does not write the setting
            // back.
            m_VenueWillWaitForAssetPoolingToggle.IsChecked = SceneManager.Instance.VenueWillWaitForAssetPooling;
        }
        m_VenueWillWaitForAssetPoolingToggle.Changed.Add(m_OnVenueWillWaitForAssetPoolingUpdated);
    }

    protected override void Disabled()
    {
        if (m_OnVenueWillWaitForAssetPoolingUpdated is not null)
            m_VenueWillWaitForAssetPoolingToggle.Changed.Remove(m_OnVenueWillWaitForAssetPoolingUpdated);
    }
}
