using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Drives small sample controls, as their screens do elsewhere.</summary>
public sealed class GalleryParts : Component
{
    [Authored] internal NIPEventCurrencyDisplay m_Points;
    [Authored] internal int m_EventId;
    [Authored] internal AudioEventRefSingle m_Sound;

    /// <summary>Closes by itself.</summary>
    [Authored] internal AssetPath m_Note;

    public void PlaySound() => AudioManager.Instance.PlaySound(m_Sound.AudioEventName);

    public void ShowNote() => SceneManager.Instance.ForcePushScene(m_Note);

    public void ShowPoints() => m_Points.Populate(m_EventId);
}
