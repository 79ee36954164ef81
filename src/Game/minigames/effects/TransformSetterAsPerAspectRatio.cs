/*
 * Looks up the settings for the camera's aspect ratio and writes their positions and angles to the
 * listed objects. This happens once at the start; after a later change of aspect ratio,
 * ApplyCameraSettings must be called again.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Moves objects to other positions at certain aspect ratios.</summary>
public sealed class TransformSetterAsPerAspectRatio : Component
{
    [Authored] internal AspectWiseTransformSetting[] m_SettingsObjects = [];
    [Authored] internal Camera? m_TargetCamera;

    public void ApplyCameraSettings()
    {
        if (m_TargetCamera == null)
            return;
        var aspect = AspectRatio.Of(m_TargetCamera);
        // The first matching entry wins. Without a match the loop runs over an empty list, and the
        // objects stay where they are.
        var fitting = Array.Find(m_SettingsObjects, entry => AspectRatio.Round(entry.aspectRatio) == aspect);
        foreach (var setting in fitting?.settings ?? [])
        {
            if (setting.changeLocalPosition)
                setting.targetTransform.LocalPosition = setting.localPosition;
            if (setting.changeLocalRotation)
                setting.targetTransform.LocalAngles = setting.localRotation;
        }
    }

    protected override void Started()
    {
        m_TargetCamera = AspectRatio.FindCamera(m_TargetCamera, this);
        ApplyCameraSettings();
    }
}
