/*
 * Shows one row of keepsakes by switching on as many of its authored displays as it gets mementos,
 * filled from the front. Rows are reused, so Reset must come before each new round of AddMemento
 * calls, or filling goes on behind the earlier contents.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shelf with several keepsakes.</summary>
public sealed class TownHallMementoSlot : Component
{
    [Authored] internal Image? m_Background;
    [Authored] internal Texture? m_BGTextureFirst;
    [Authored] internal Texture? m_BGTextureRest;
    [Authored] internal List<MementoDisplay> m_MementoDisplays = [];

    public int MementoCapacity => m_MementoDisplays.Count;

    /// <summary>Number of occupied places.</summary>
    public int NumMementos { get; private set; }

    public void Reset()
    {
        NumMementos = 0;
        foreach (var display in m_MementoDisplays)
            SceneNodeView.SetActive(display, false);
    }

    public bool CanAcceptMemento() => NumMementos < m_MementoDisplays.Count;

    public void AddMemento(Memento memento)
    {
        if (!CanAcceptMemento())
            return;
        // The count is also the index of the next free display: with 2 places occupied, the third
        // display is filled and the count becomes 3.
        var display = m_MementoDisplays[NumMementos++];
        display.PopulateSpecificMemento(memento);
        SceneNodeView.SetActive(display, true);
    }

    public void SetBackgroundFirst() => SetBackground(m_BGTextureFirst);

    public void SetBackgroundRest() => SetBackground(m_BGTextureRest);

    public void SetBackground(Texture? texture)
    {
        if (m_Background != null && texture != null)
            m_Background.Sprite = SpriteUtils.Create(texture);
    }

    protected override void Created() => Reset();
}
