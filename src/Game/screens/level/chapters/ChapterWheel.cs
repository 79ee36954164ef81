using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Wheel that turns to the number of the visible chapter.</summary>
public sealed class ChapterWheel : Component
{
    [Authored] internal SceneObject? m_SpinWheel;
    [Authored] internal float anglePerNumber = 90;
    [Authored] internal Colour colorActive;
    [Authored] internal Colour colorInactive;
    [Authored] internal Label[] m_chapterWheelNumbers = [];
    [Authored] internal float wheelSpinTime = 0.6f;

    /// <summary>Text with a place for the number; empty to show only the number.</summary>
    [Authored] internal string m_TextKey = "";

    /// <summary>Arrows to the neighbouring chapters, hidden at either end.</summary>
    [Authored] internal ButtonAdv m_Previous;

    /// <inheritdoc cref="m_Previous"/>
    [Authored] internal ButtonAdv m_Next;

    /// <summary>Number shown, or being turned to.</summary>
    private int m_WheelNumber = 1;

    private int m_Chapters = 1;
    private bool m_IsSpinning;

    public void TryUpdateWheel(int number)
    {
        if (number != m_WheelNumber && !m_IsSpinning)
            SpinWheel(number);
    }

    public void SpinWheel(int spinToNumber)
    {
        m_WheelNumber = spinToNumber;
        m_IsSpinning = true;
        if (m_SpinWheel == null)
            OnWheelSpinFinish();
        else
            m_SpinWheel.Transform
                .TweenAngles(new Vector3(0, 0, anglePerNumber * (spinToNumber - 1)), wheelSpinTime)
                .WithEase(Ease.InOutBack)
                .OnEnd(OnWheelSpinFinish);
    }

    public void UpdateNumberColor(int activeNumber)
    {
        foreach (var (i, label) in m_chapterWheelNumbers.Index())
        {
            label.Colour = i == activeNumber - 1 ? colorActive : colorInactive;
            SceneNodeView.SetActive(label, i < m_Chapters && label.Colour.A > 0);
        }
    }

    public void OnWheelSpinFinish()
    {
        m_IsSpinning = false;
        UpdateNumberColor(m_WheelNumber);
        ShowArrows();
    }

    /// <summary>Numbers the chapters, which are counted across all venues.</summary>
    protected override void Created()
    {
        var venue = LevelSelectionController.Instance.SelectedVenue;
        var first = venue is null ? 1 : StaticConfigController.Instance.GetCumulativeStartingChapterNumber(venue.id);
        var count = venue is null ? 1 : ChapterMenuScroller.GetChaptersInDisplayOrder(venue).Count;
        foreach (var (i, label) in m_chapterWheelNumbers.Index())
        {
            var number = (first + i).ToString();
            label.Text = m_TextKey.Length > 0 ? StringManager.Instance.GetString(m_TextKey, [number]) : number;
        }
        m_Chapters = count;
        UpdateNumberColor(m_WheelNumber);
        ShowArrows();
    }

    protected override void Started()
    {
        if (m_chapterWheelNumbers.Length == 0)
            DebugUtils.LogError("Chapter Wheel numbers not specified");
        else
            UpdateNumberColor(1);
    }

    private void ShowArrows()
    {
        SceneNodeView.SetActive(m_Previous, m_WheelNumber > 1);
        SceneNodeView.SetActive(m_Next, m_WheelNumber < m_Chapters);
    }
}
