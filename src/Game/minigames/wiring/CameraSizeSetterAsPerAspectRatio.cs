/*
 * Gives a camera the size configured for its aspect ratio. Started finds the camera, then
 * ApplyCameraSettings uses the first matching setting and changes nothing if none matches.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

public sealed class CameraSizeSetterAsPerAspectRatio : Component
{
    [Authored] internal CameraSizeSettingsObject m_SettingsObject;
    [Authored] internal Camera? m_TargetCamera;

    public void ApplyCameraSettings()
    {
        if (m_TargetCamera == null)
            return;
        var aspect = AspectRatio.Of(m_TargetCamera);
        foreach (var setting in m_SettingsObject.m_Settings)
        {
            // Both sides are rounded to two decimals, so a camera at 1.7778 matches a setting of
            // 1.78.
            if (AspectRatio.Round(setting.aspectRatio) != aspect)
                continue;
            m_TargetCamera.HalfHeight = setting.cameraSize;
            Transform.LocalPosition += setting.localPositionOffset;
            return;
        }
    }

    protected override void Started()
    {
        m_TargetCamera = AspectRatio.FindCamera(m_TargetCamera, this);
        ApplyCameraSettings();
    }
}
